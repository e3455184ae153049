#pragma once

#include "Game/Data/Values/Price.h"
#include "Game/Data/Values/UpgradeCondition.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

/// The section "General".
struct GeneralContent {
    /// Each is given once, when a save does not know the item yet.
    std::vector<Price> InitialMoneyAmount;
    /// Seconds between two payments of the resting prisoners into the safe.
    int PrisonerRestPaymentGap = 0;
    /// The segment of the main line after which pay spots tell what is lacking. Empty for never.
    std::string NotEnoughTooltipVisibleAfter;
    /// Seconds after which the screen that covers a purchase hides itself.
    float PurchaseLoadingScreenActiveTime = 0;
    /// Bounds how many of the first prisoners are of the type `Tutorial`: one fewer than this.
    int FirstTutorialPrisonersCount = 0;
    /// The player is asked to rate the game once the object `ID` has reached the stage `Level`.
    UpgradeCondition RateUsShowCondition;
};
BOOST_DESCRIBE_STRUCT(GeneralContent, (),
                      (InitialMoneyAmount, PrisonerRestPaymentGap, NotEnoughTooltipVisibleAfter,
                       PurchaseLoadingScreenActiveTime, FirstTutorialPrisonersCount, RateUsShowCondition))

} // namespace Game
