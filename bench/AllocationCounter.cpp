#include "AllocationCounter.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

namespace {

thread_local int64_t allocations = 0;

} // namespace

// A program's own definitions take the place of glibc's, in the libraries that it loads too.
extern "C" {

void* __libc_malloc(size_t size);
void* __libc_calloc(size_t count, size_t size);
void* __libc_realloc(void* memory, size_t size);
void* __libc_memalign(size_t alignment, size_t size);

void* malloc(size_t size) noexcept
{
    ++allocations;
    return __libc_malloc(size);
}

void* calloc(size_t count, size_t size) noexcept
{
    ++allocations;
    return __libc_calloc(count, size);
}

void* realloc(void* memory, size_t size) noexcept
{
    ++allocations;
    return __libc_realloc(memory, size);
}

void* aligned_alloc(size_t alignment, size_t size) noexcept
{
    ++allocations;
    return __libc_memalign(alignment, size);
}

} // extern "C"

AllocationCounter::AllocationCounter() : _start(allocations) {}

int64_t AllocationCounter::Count() const
{
    return allocations - _start;
}

void AllocationCounter::Report(benchmark::State& state) const
{
    const auto count = static_cast<double>(Count());
    state.counters["allocations"] = {count, benchmark::Counter::kAvgIterations};
}
