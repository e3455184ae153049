#pragma once

#include <cstdint>

namespace Engine {

/// What a thread has taken from the heap since its start, whether or not it was given back. It stays zero unless the
/// program is built with App/CountHeapUse.cpp.
struct HeapUse {
    int64_t allocations = 0;
    int64_t bytes = 0;
};

inline constinit thread_local HeapUse heapUseOfThisThread;

} // namespace Engine
