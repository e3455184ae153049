#pragma once

#include "Engine/Records/Decimal.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// The section "ResourcesGet": which popup helps a player who lacks goods.
struct ResourcesGetContent {
    /// The second version also sells the pack of gems below.
    bool UseResourceGetPopupV2 = false;
    /// The third version shows the running offer of expedition goods. It wins over the second.
    bool UseResourceGetPopupV3 = false;
    std::string ProductID;
    /// In percent.
    Decimal Discount;
    /// For how long the pack is hidden after it was bought. Below zero: for good.
    int BuyHardCooldownMinutes = 0;
};
BOOST_DESCRIBE_STRUCT(ResourcesGetContent, (),
                      (UseResourceGetPopupV2, UseResourceGetPopupV3, ProductID, Discount, BuyHardCooldownMinutes))

} // namespace Game
