/*
 * Lets callers ask about the connection without knowing its source.
 */
#pragma once

namespace HalvexTools {

class IInternetReachableProvider {
public:
    virtual ~IInternetReachableProvider() = default;

    virtual bool IsOnline() const = 0;
};

} // namespace HalvexTools
