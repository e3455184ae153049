#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/DispatchSources.h"

namespace Game {

/// NOT BUILT YET. Leads a purchase from the tap to the reward.
class PurchaseFlowService final : public IInitializable, public IPurchaseQueue {
public:
    void Initialize() override {}
    void RestorePurchases() {}
    void NotifyLevelStarted() {}
    void NotifyLevelExit() {}
    bool HasCompletedInQueue() const override { return false; }
    void ProcessCompletedQueue() override {}
};

} // namespace Game
