#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

namespace Game {

/// Why the popup of an offer was opened. Saves and analytics hold these numbers.
enum class OfferSource {
    PopupAlert = 1,
    Shop = 2,
    AppStart = 3,
    FirstUnlock = 4,
    NoAdsChoosePopup = 5,
    ToolBoosterPopup = 6,
    WorkersTooltip = 7,
    ProductionWorkerTooltip = 8,
};
BOOST_DESCRIBE_ENUM(OfferSource, PopupAlert, Shop, AppStart, FirstUnlock, NoAdsChoosePopup, ToolBoosterPopup,
                    WorkersTooltip, ProductionWorkerTooltip)

} // namespace Game
