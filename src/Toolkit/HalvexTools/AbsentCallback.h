#pragma once

#include <functional>

namespace HalvexTools {

/// Whether there is nothing to call. The toolkit's events pass over such a callback.
template <class Callback>
bool IsAbsent(const Callback& callback)
{
    if constexpr (std::is_pointer_v<Callback>)
        return callback == nullptr;
    else
        return false;
}

template <class Signature>
bool IsAbsent(const std::function<Signature>& callback)
{
    return !callback;
}

} // namespace HalvexTools
