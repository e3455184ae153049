/*
 * Finds products by their id and the rewards of a product by their type, each in a form that
 * returns null and in one that throws. It also hands out the whole list through the
 * `IPurchaseProduct` interface.
 */
#include "Game/Data/Sections/ProductsContent.h"

#include "Game/Base/Lookup.h"

namespace Game {

const RewardInfo* PurchaseProduct::GetRewardOrNull(Lumeno::LMProductType type) const
{
    return FindEntryOrNull(Rewards, type, &RewardInfo::ProductType);
}

const RewardInfo& PurchaseProduct::GetReward(Lumeno::LMProductType type) const
{
    return GetEntry(Rewards, type, &RewardInfo::ProductType, "The rewards of the product " + ProductID);
}

const PurchaseProduct* ProductsContent::GetProductOrNull(std::string_view productId) const
{
    return FindEntryOrNull(Products, productId, &PurchaseProduct::ProductID);
}

const PurchaseProduct& ProductsContent::GetProduct(std::string_view productId) const
{
    return GetEntry(Products, productId, &PurchaseProduct::ProductID, "Products.Products");
}

std::vector<const IPurchaseProduct*> ProductsContent::PurchaseProducts() const
{
    // The pointers lead into `Products`, in its order. Adding or removing products may leave them
    // dangling, so they should not outlive a change of the content.
    std::vector<const IPurchaseProduct*> products;
    for (const PurchaseProduct& product : Products)
        products.push_back(&product);
    return products;
}

} // namespace Game
