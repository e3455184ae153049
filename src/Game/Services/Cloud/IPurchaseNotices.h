#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// What the cloud save needs to know of the store.
class IPurchaseNotices {
public:
    virtual ~IPurchaseNotices() = default;

    /// Calls back for every completed purchase, restored ones too, as long as `owner` lives.
    virtual void NotifyOfPurchases(BaseDisposable& owner, std::function<void()> callback) = 0;
};

} // namespace Game
