/*
 * Lists the products as interface pointers into Products itself, so they hold only as long as its
 * elements stay where they are.
 */
#include "Game/Shop/ProductsContent.h"

namespace Game {

std::vector<const IPurchaseProduct*> ProductsContent::PurchaseProducts() const
{
    std::vector<const IPurchaseProduct*> products;
    for (const PurchaseProduct& product : Products)
        products.push_back(&product);
    return products;
}

} // namespace Game
