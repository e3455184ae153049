#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

namespace Game {

/// The section "Mine".
struct MineContent {
    /// Seconds until an empty cart comes back full.
    int MineWorkDuration = 0;
    int StonesInCart = 0;
    int MaxStonesInHands = 0;
    AssetLink<Sprite> IconLink;
};
BOOST_DESCRIBE_STRUCT(MineContent, (), (MineWorkDuration, StonesInCart, MaxStonesInHands, IconLink))

} // namespace Game
