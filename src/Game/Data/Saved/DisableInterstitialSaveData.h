#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// The pauses of the interstitials. Only seconds in which the game runs count.
struct DisableInterstitialSaveData {
    int TotalSecondsSinceFirstLaunch = 0;
    int TotalSecondsSinceLastInApp = 0;
    /// The pause that the last purchase has earned.
    int SecondsSinceLastInAppRequired = 0;
};
BOOST_DESCRIBE_STRUCT(DisableInterstitialSaveData, (),
                      (TotalSecondsSinceFirstLaunch, TotalSecondsSinceLastInApp, SecondsSinceLastInAppRequired))

} // namespace Game
