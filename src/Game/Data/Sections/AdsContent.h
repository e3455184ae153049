#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The section "Ads".
struct AdsContent {
    /// What one rewarded ad is worth. Gem prices of skips and the rewards of ads follow from it.
    int SkipRewardAdsPriceInGems = 0;
    /// What one rewarded ad takes off a timer.
    int UpgradeTimerAdSkipInSeconds = 0;
    /// Counted in time played.
    int BlockInterstitialsSinceFirstLaunchSeconds = 0;
    /// Before the first interstitial, the player may choose once between ads and buying them off.
    bool EnableADSChoiceWindow = false;
    /// Seconds without a touch after which an interstitial is shown.
    int ShowAdOnInactivityTime = 0;
};
BOOST_DESCRIBE_STRUCT(AdsContent, (),
                      (SkipRewardAdsPriceInGems, UpgradeTimerAdSkipInSeconds, BlockInterstitialsSinceFirstLaunchSeconds,
                       EnableADSChoiceWindow, ShowAdOnInactivityTime))

} // namespace Game
