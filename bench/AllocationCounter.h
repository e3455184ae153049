#pragma once

#include <cstdint>

namespace benchmark {
class State;
}

/// Counts how often this thread takes memory from the heap: by `new`, or by `malloc` inside a library.
///
///     const AllocationCounter allocations;
///     for (auto _ : state) …
///     allocations.Report(state);
class AllocationCounter {
public:
    AllocationCounter();

    /// Since it was made.
    int64_t Count() const;

    /// As the counter "allocations", for each iteration.
    void Report(benchmark::State& state) const;

private:
    int64_t _start;
};
