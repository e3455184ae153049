#pragma once

#include "Game/Services/Cloud/IPurchaseNotices.h"

namespace Game {

/// NOT BUILT YET. Tells the cloud save, which lies below the store, of its purchases.
class PurchaseNotices final : public IPurchaseNotices {
public:
    void NotifyOfPurchases(BaseDisposable&, std::function<void()>) override {}
};

} // namespace Game
