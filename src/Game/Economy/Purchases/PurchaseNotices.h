#pragma once

#include "Game/Economy/Purchases/PurchaseService.h"
#include "Game/Services/Cloud/IPurchaseNotices.h"

namespace Game {

/// Tells the cloud save, which lies below the store, of its purchases.
class PurchaseNotices final : public IPurchaseNotices {
public:
    explicit PurchaseNotices(const PurchaseService& purchases) : _purchases(purchases) {}

    void NotifyOfPurchases(BaseDisposable& owner, std::function<void()> callback) override
    {
        _purchases.OnPurchaseCompleted().Subscribe(owner, [callback](const PurchaseCompletedInfo&) { callback(); });
    }

private:
    const PurchaseService& _purchases;
};

} // namespace Game
