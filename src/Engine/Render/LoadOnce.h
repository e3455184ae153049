#pragma once

#include <map>
#include <mutex>
#include <string>
#include <string_view>

namespace Engine {

/// What `load` gives for a name, kept for the rest of the run. A failure is not kept. Threads may load side by side.
template <class Load>
const auto& LoadOnce(std::string_view name, Load load)
{
    // Each caller's lambda has its own.
    static std::map<std::string, decltype(load()), std::less<>> loaded;
    static std::mutex mutex;

    std::unique_lock lock(mutex);
    if (const auto found = loaded.find(name); found != loaded.end())
        return found->second;
    lock.unlock();
    auto fresh = load();
    lock.lock();
    return loaded.emplace(name, std::move(fresh)).first->second;
}

} // namespace Engine
