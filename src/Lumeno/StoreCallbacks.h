#pragma once

#include "Lumeno/StoreRecords.h"

#include <functional>

// How the store answers. With an error, the lists are empty.

namespace Lumeno {

using BillingError = std::optional<LMBillingError>;

using ProductsCallback = std::function<void(const std::vector<LMProduct>&, const BillingError&)>;
using NonConfirmedCallback = std::function<void(const std::vector<LMPurchasedProduct>&, const BillingError&)>;
using ConfirmCallback = std::function<void(bool success, const BillingError&)>;

using OwnedProductsCallback = std::function<void(const std::vector<std::string>& productIds,
                                                 const std::vector<LMInAppSubscription>& active, const BillingError&)>;

using PurchaseCallback =
    std::function<void(bool success, const std::optional<LMPurchasedProduct>&, const BillingError&)>;

} // namespace Lumeno
