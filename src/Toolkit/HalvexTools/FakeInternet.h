/*
 * Answers with a plain field, online at first, which can be switched between calls.
 */
#pragma once

#include "Toolkit/HalvexTools/IInternetReachableProvider.h"

namespace HalvexTools {

struct FakeInternet final : IInternetReachableProvider {
    bool IsOnline() const override { return online; }

    bool online = true;
};

} // namespace HalvexTools
