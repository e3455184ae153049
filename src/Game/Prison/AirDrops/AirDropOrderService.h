#pragma once

#include "Game/Base/ILevelStateFixer.h"
#include "Game/Data/Saved/AirDropOrderStateSave.h"
#include "Game/Data/Sections/AirDropContent.h"
#include "Game/Prison/AirDrops/AirDropOrderAnalytics.h"
#include "Game/Services/Saves/SaveRecord.h"

namespace Game {

class CostTracker;
class InventoryService;
class TimerService;
struct AdsContent;
struct InventoryContent;

/// Air drops, one after the other: an order is paid in parts, its time runs, also while the game is closed, and the
/// drop waits until it is claimed.
class AirDropOrderService final : public BaseDisposable, public ILevelStateFixer {
public:
    static constexpr const char* TimerId = "AirDropOrderTimer";

    AirDropOrderService(CustomPrefs& prefs, TimerService& timers, const AirDropContent& content,
                        InventoryService& inventory, const InventoryContent& items, const AdsContent& ads,
                        AnalyticsContextService& analyticsContext);

    void FixState() override;

    AirdropOrderStateType CurrentOrderState() const { return _save.Read().State; }
    /// In the states `NoOrder` and `CollectingMoney`.
    bool TakesPayment() const;
    const Subject<>& OnOrderStateUpdated() const { return _onOrderStateUpdated; }

    /// Which of the content's orders is the current one. The last is repeated.
    int OrderConfigNumber() const;
    const Cost& GetFullCost() const { return *CurrentOrder().Cost; }
    const std::vector<AirDropRewardContent>& GetAirDropRewards() const { return CurrentOrder().Rewards; }
    /// Empty until the drop has arrived.
    const Cost& OrderFinalReward() const { return _save.Read().Rewards; }
    /// It ends with the claim.
    const std::shared_ptr<Game::CostTracker>& CostTracker() const { return _costTracker; }
    /// Null unless an order waits.
    const std::shared_ptr<GameTimer>& Timer() const { return _timer; }

    // Each of these four does nothing in a state that it does not belong to.
    /// Moves that from the inventory to the order. The caller sees to it that the player has it.
    void SpendResource(const Price& price);
    /// Starts the time, whatever was paid.
    void ForceOrder();
    /// By what a video is worth, or all of it.
    void SkipTime(bool fullSkip);
    void ClaimReward();

    void ResetActiveOrder();

private:
    const AirDropOrderContent& CurrentOrder() const;
    int64_t OrderForAnalytics() const { return int64_t{_save.Read().OrderNumber} + 1; }
    void RepairSave();
    void CreateCostTracker();
    void CreateTimer();
    void SubscribeOnTimer();
    void OnRequestArrived();
    void RemoveTimer();
    void SetOrderState(AirdropOrderStateType state);
    Cost DrawRewards() const;

    TimerService& _timers;
    const AirDropContent& _content;
    InventoryService& _inventory;
    const InventoryContent& _items;
    const AdsContent& _ads;
    AirDropOrderAnalytics _analytics;

    /// Trackers share it, and the record mirrors it.
    std::shared_ptr<Cost> _spent = std::make_shared<Cost>();
    SaveRecord<AirDropOrderStateSave> _save;
    std::shared_ptr<Game::CostTracker> _costTracker;
    std::shared_ptr<GameTimer> _timer;
    Subject<> _onOrderStateUpdated{*this};
};

} // namespace Game
