#pragma once

#include "Lumeno/ILumenoBridge.h"
#include "Lumeno/LMThreadService.h"
#include "Lumeno/StoreCallbacks.h"

#include <map>

namespace Lumeno {

/// Puts the game's questions to the native store, and reads its replies. Each callback is answered at most once, on the
/// main thread; a reply that can't be read, or a question that can't be put, gives it an error.
class LMStore {
public:
    using Text = std::string_view;

    LMStore(ILumenoBridge& bridge, LMThreadService threads) : _bridge(bridge), _threads(std::move(threads)) {}

    void GetAvailableProducts(const std::vector<LMProductInfo>& products, ProductsCallback callback);
    void GetPurchasedProducts(OwnedProductsCallback callback);
    void GetNonConfirmedProducts(NonConfirmedCallback callback);
    void PurchaseProduct(const LMProductInfo& product, PurchaseCallback callback, const LMPurchaseOptions& options,
                         Text offer, Text placement, Text extra);
    void ConfirmPurchase(const LMPurchasedProduct& purchase, const ConfirmCallback& callback);
    void RestorePurchases(OwnedProductsCallback callback, LMRestorePopupDisplayMode mode);

private:
    using Reader = std::function<void(const std::string& json)>;

    void Ask(const std::function<void(ILumenoBridge::Reply)>& question, Reader reader);
    void Answer(int request, const std::string& json);

    ILumenoBridge& _bridge;
    LMThreadService _threads;
    /// The game's callbacks stay here: another thread only ever holds a number.
    std::map<int, Reader> _waiting;
    int _lastRequest = 0;
};

} // namespace Lumeno
