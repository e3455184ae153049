#pragma once

#include "Game/Data/Sections/IProductsContainer.h"
#include "Game/Data/Values/RewardInfo.h"
#include "Lumeno/StoreRecords.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct PurchaseProduct final : IPurchaseProduct {
    std::string ProductID;
    Lumeno::LMProductType ProductType = Lumeno::LMProductType::Consumable;
    /// Restoring a purchase gives only those again that are not consumable.
    std::vector<RewardInfo> Rewards;
    int BlockInterstitialsAfterPurchaseSeconds = 0;

    /// The first of that type.
    const RewardInfo* GetRewardOrNull(Lumeno::LMProductType type) const;
    const RewardInfo& GetReward(Lumeno::LMProductType type) const;

    const std::string& GetProductID() const override { return ProductID; }
    Lumeno::LMProductType GetProductType() const override { return ProductType; }
};
BOOST_DESCRIBE_STRUCT(PurchaseProduct, (), (ProductID, ProductType, Rewards, BlockInterstitialsAfterPurchaseSeconds))

/// The section "Products": all that is sold for real money.
struct ProductsContent final : IProductsContainer {
    std::vector<PurchaseProduct> Products;

    const PurchaseProduct* GetProductOrNull(std::string_view productId) const;
    const PurchaseProduct& GetProduct(std::string_view productId) const;

    std::vector<const IPurchaseProduct*> PurchaseProducts() const override;
};
BOOST_DESCRIBE_STRUCT(ProductsContent, (), (Products))

} // namespace Game
