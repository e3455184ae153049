#pragma once

#include "Engine/Core/Task.h"
#include "Game/Economy/Ads/RewardedRequest.h"

namespace Game {

/// NOT BUILT YET. Shows ads.
class AdsManagerService final {
public:
    void ShowInterstitial(std::string_view /*placement*/) {}
    /// Whether it was watched up to its reward.
    Task<bool> ShowRewardedAsync(RewardedRequest, CancellationToken) { co_return false; }
};

} // namespace Game
