#include "Engine/Core/HeapUse.h"

#include <cstddef>

// Part of the programs that measure, and of no library: the linker would take `malloc` from there for every program.
namespace {

void Count(size_t size)
{
    ++Engine::heapUseOfThisThread.allocations;
    Engine::heapUseOfThisThread.bytes += static_cast<int64_t>(size);
}

} // namespace

extern "C" {

#if defined(__SANITIZE_ADDRESS__) || defined(__SANITIZE_THREAD__)

// The sanitizer has taken the heap over, and tells of it.
void __sanitizer_malloc_hook(const volatile void*, size_t size)
{
    Count(size);
}

#else

// A program's own definitions take the place of glibc's, in the libraries that it loads too.
void* __libc_malloc(size_t size);
void* __libc_calloc(size_t count, size_t size);
void* __libc_realloc(void* memory, size_t size);
void* __libc_memalign(size_t alignment, size_t size);

void* malloc(size_t size) noexcept
{
    Count(size);
    return __libc_malloc(size);
}

void* calloc(size_t count, size_t size) noexcept
{
    Count(count * size);
    return __libc_calloc(count, size);
}

void* realloc(void* memory, size_t size) noexcept
{
    Count(size);
    return __libc_realloc(memory, size);
}

void* aligned_alloc(size_t alignment, size_t size) noexcept
{
    Count(size);
    return __libc_memalign(alignment, size);
}

#endif

} // extern "C"
