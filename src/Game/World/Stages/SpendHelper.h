#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Ref.h"
#include "Game/Data/Values/DropRate.h"

#include <functional>
#include <map>
#include <memory>

namespace Engine {
class SceneObject;
}

namespace Game {

class CurrencyGiverService;
class InventoryService;
class PlayerService;
class UIService;

enum class StopReason { NotEnough = 1, Completed, PlayerLeft };

/// Takes a cost from the inventory a little every frame, in whole units, and lets bills fly to the receiver. Its owner
/// calls `Update` in every frame in which `CanUpdate` holds. After a stop, the next `Update` begins anew.
class SpendHelper final : public BaseDisposable {
public:
    /// `cost` is what is left to pay: it shrinks by each withdrawal, after `onCostDecrease` has heard of that.
    SpendHelper(SceneObject& receiver, std::function<void(StopReason)> onStopped,
                std::function<void(const Cost&)> onCostDecrease, std::shared_ptr<Cost> cost, std::string placement,
                std::unique_ptr<IDropRate> dropRate);

    void NotifyPlayerEnter() { _isPlayerEntered = true; }
    void NotifyPlayerLeft();

    /// He is there, stands still, and looks at no screen.
    bool CanUpdate() const;
    void Update();

private:
    void StartRun();
    void DropPaidItems();
    Cost ComposeWithdrawal();
    void Withdraw(const Cost& withdrawal);
    void Stop(StopReason reason);

    Inject<PlayerService> _player;
    Inject<InventoryService> _inventory;
    Inject<CurrencyGiverService> _givers;
    Inject<UIService> _ui;

    Ref<SceneObject> _receiver;
    std::function<void(StopReason)> _onStopped;
    std::function<void(const Cost&)> _onCostDecrease;
    std::shared_ptr<Cost> _cost;
    std::string _placement;
    std::unique_ptr<IDropRate> _dropRate;

    /// What is still wanted, and still there to be taken.
    std::vector<std::string> _activeCurrencies;
    std::map<std::string, float> _accumulatedValueByCurrency;
    bool _wasStarted = false;
    bool _isPlayerEntered = false;
};

} // namespace Game
