#pragma once

#include "Game/Base/Prelude.h"
#include "Lumeno/StoreRecords.h"

#include <string>
#include <vector>

namespace Game {

/// What the store must be told of a product.
class IPurchaseProduct {
public:
    virtual ~IPurchaseProduct() = default;

    virtual const std::string& GetProductID() const = 0;
    virtual Lumeno::LMProductType GetProductType() const = 0;
};

class IProductsContainer {
public:
    virtual ~IProductsContainer() = default;

    /// They last as long as the container.
    virtual std::vector<const IPurchaseProduct*> PurchaseProducts() const = 0;
};

} // namespace Game
