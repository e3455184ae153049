#pragma once

#include <functional>

namespace Engine {

/// Calls `work` for each index below `count`, in any order, and returns when all are done; then it throws what one of
/// them threw. For every `worthAThread` of them one more core helps, so `work` must keep to what `OnWorker` allows.
void ForEachInParallel(size_t count, size_t worthAThread, const std::function<void(size_t)>& work);

} // namespace Engine
