#pragma once

#include "Engine/Core/Task.h"

#include <functional>

namespace Engine {

/// Runs a job in another thread. It is freed on the main thread. See `OnWorker`.
Task<> RunOnWorker(std::function<void()> job);

/// Runs a function in another thread, and brings its result or its error back, in a later frame. The function must own
/// all that it uses, for whoever waits may end before it, and must not touch lifetimes, streams, tasks or the clock.
template <class Function, class Result = std::invoke_result_t<Function>>
Task<Result> OnWorker(Function function)
{
    // Both lie in this coroutine, which nothing ends before the thread has.
    if constexpr (std::is_void_v<Result>) {
        co_await RunOnWorker(std::ref(function));
    } else {
        std::optional<Result> result;
        const Task<> work = RunOnWorker([&] { result.emplace(function()); });
        co_await work;
        co_return std::move(*result);
    }
}

/// For a simulated frame: returns when all results can be handed over.
void WaitForWorkers();

/// For the end of the frame loop: waits for the threads, and cancels their tasks.
void StopWorkers();

} // namespace Engine
