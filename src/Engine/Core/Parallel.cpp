/*
 * Spreads the indices over the calling thread and some helpers, which all draw from one shared
 * counter, so a slow item holds up no thread but its own.
 */
#include "Engine/Core/Parallel.h"

#include <algorithm>
#include <atomic>
#include <future>
#include <thread>
#include <vector>

namespace Engine {

void ForEachInParallel(size_t count, size_t worthAThread, const std::function<void(size_t)>& work)
{
    std::atomic<size_t> next = 0;
    const auto workOff = [&] {
        for (size_t index = next++; index < count; index = next++)
            work(index);
    };

    static const size_t cores = std::thread::hardware_concurrency();
    std::vector<std::future<void>> helpers; // each waits for its thread before it goes
    // The caller is a worker too: 100 items at 30 each allow three, so two helpers start if the
    // cores suffice.
    while (helpers.size() + 1 < std::min(count / worthAThread, cores))
        helpers.push_back(std::async(std::launch::async, workOff));
    workOff();
    for (std::future<void>& helper : helpers)
        helper.get();
}

} // namespace Engine
