#pragma once

#include "Game/Data/Sections/IAPShopCardConfig.h"

#include <boost/describe.hpp>

#include <memory>
#include <vector>

namespace Game {

/// The section "Bank": the shop, from top to bottom.
struct BankContent {
    std::vector<std::shared_ptr<IAPShopCardConfigBase>> ShopCards;

    /// A remote text may list null, which no reader expects.
    void AfterRead() { std::erase(ShopCards, nullptr); }
};
BOOST_DESCRIBE_STRUCT(BankContent, (), (ShopCards))

} // namespace Game
