#pragma once

#include "Engine/Core/Clock.h"

#include <gtest/gtest.h>

#include <map>
#include <string>
#include <utility>

namespace Game {

/// Fails the test if something is seen at every look for too long.
class StuckWatch {
public:
    /// Forgets what the last look has not seen.
    void BeginLook() { _before = std::exchange(_seenSince, {}); }

    void ExpectNotStuck(const std::string& what, double atMost)
    {
        const double now = Engine::Clock::GameTime();
        const double since = _before.contains(what) ? _before.at(what) : now;
        EXPECT_LT(now - since, atMost) << what << " is stuck";
        _seenSince[what] = since;
    }

private:
    std::map<std::string, double> _before;
    std::map<std::string, double> _seenSince;
};

} // namespace Game
