#pragma once

#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

/// One rewarded ad.
struct RewardedRequest {
    /// What the SDK shows.
    std::string Placement;
    /// These two are reported when the reward is earned.
    std::string AnalyticsPlacement;
    int RewardValue = 0;
};

} // namespace Game
