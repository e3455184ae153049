#include "Game/Data/Sections/ProductsContent.h"

namespace Game {

std::vector<const IPurchaseProduct*> ProductsContent::PurchaseProducts() const
{
    std::vector<const IPurchaseProduct*> products;
    for (const PurchaseProduct& product : Products)
        products.push_back(&product);
    return products;
}

} // namespace Game
