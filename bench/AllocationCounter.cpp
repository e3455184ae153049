/*
 * Takes the thread's running total of allocations when made and subtracts it later, so it must be
 * read on the thread that made it.
 */
#include "AllocationCounter.h"

#include "Engine/Core/HeapUse.h"

#include <benchmark/benchmark.h>

AllocationCounter::AllocationCounter() : _start(Engine::heapUseOfThisThread.allocations) {}

int64_t AllocationCounter::Count() const
{
    return Engine::heapUseOfThisThread.allocations - _start;
}

void AllocationCounter::Report(benchmark::State& state) const
{
    const auto count = static_cast<double>(Count());
    state.counters["allocations"] = {count, benchmark::Counter::kAvgIterations};
}
