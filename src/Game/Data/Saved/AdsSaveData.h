#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

struct AdsSaveData {
    int InterstitialsWatched = 0;
    bool WasAdsChoosePopupShown = false;
};
BOOST_DESCRIBE_STRUCT(AdsSaveData, (), (InterstitialsWatched, WasAdsChoosePopupShown))

} // namespace Game
