#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

struct ExpeditionResourceOfferSaveData {
    /// In the chain.
    int CurrentOfferIndex = 0;
    /// Its time has begun to run. Without a timer, that means it ran out while the game was closed.
    bool LifetimeActive = false;
};
BOOST_DESCRIBE_STRUCT(ExpeditionResourceOfferSaveData, (), (CurrentOfferIndex, LifetimeActive))

} // namespace Game
