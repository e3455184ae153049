#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Game/Base/Prelude.h"

#include <functional>
#include <memory>
#include <string>

namespace Game {

class AnalyticsContextService;
class CostTracker;
class GameTimer;
class InventoryService;
class StagesIndexEntity;
class TimerService;
class UpgradesService;
struct Price;
struct UpgradeV2Stage;

enum class KeyUpgradeStateType {
    NoUpgrade,
    /// Goods are being delivered.
    UpgradeAvailable,
    /// The building time runs.
    UpgradeInProgress,
    /// It is over, and the player has yet to finish the building.
    UpgradeFinished,
};

/// The building of one stage: first its goods are delivered, then its time runs, also while the game is closed.
/// It picks both up from the saves.
class ActiveUpgrade final : public BaseDisposable {
public:
    explicit ActiveUpgrade(const StagesIndexEntity& index);

    const UpgradeV2Stage& Stage() const { return _stage; }
    Game::CostTracker& CostTracker() const { return *_costTracker; }

    /// Null until all is delivered.
    const std::shared_ptr<GameTimer>& Timer() const { return _timer; }

    const ReactiveProperty<bool>& IsUnloadingCompleted() const { return _isUnloadingCompleted; }
    const ReactiveProperty<bool>& IsUpgradingCompleted() const { return _isUpgradingCompleted; }
    const Subject<>& OnTimerElapsed() const { return _onTimerElapsed; }

    /// Moves that from the inventory to the building. The caller sees to it that the player has it.
    void UnloadResource(const Price& resource);

    /// Starts the time without the goods.
    void StartUpgrade() { _isUnloadingCompleted.Set(true); }

    /// Removes the timer.
    void CompleteUpgrade();

    /// Once, when the time is over; false at all later starts, until the player finishes the building. What notes it
    /// is a timer of no duration in place of the one that ran out.
    bool TryNoteEndReported();

private:
    void StartTimer();
    void HandleTimerUpgrade();

    Inject<UpgradesService> _upgrades;
    Inject<InventoryService> _inventory;
    Inject<TimerService> _timers;

    std::string _id;
    const UpgradeV2Stage& _stage;
    std::shared_ptr<Game::CostTracker> _costTracker;
    std::shared_ptr<GameTimer> _timer;
    ReactiveProperty<bool> _isUnloadingCompleted{*this, false};
    ReactiveProperty<bool> _isUpgradingCompleted{*this, false};
    Subject<> _onTimerElapsed{*this};
};

/// The stages of one object that are built, not paid at a pay spot. It tells analytics of each step.
class KeyUpgradeController final : public BaseDisposable {
public:
    KeyUpgradeController(const StagesIndexEntity& index, std::function<bool()> isUpgradeConditionFulfilled);

    /// Begins or resumes the building of the next stage, whether or not its condition holds.
    void UpdateKeyUpgrade();

    /// Ends the building at whatever step it is, and the object gets its next stage. Throws if there is none.
    void CompleteUpgrade();

    const StagesIndexEntity& Index() const { return _index; }
    bool IsKeyUpgradeConditionFulfilled() const { return _isUpgradeConditionFulfilled(); }

    /// Null in the state `NoUpgrade`.
    Game::ActiveUpgrade* ActiveUpgrade() const { return _activeUpgrade.Get(); }

    KeyUpgradeStateType UpgradeState() const { return _upgradeState; }
    const Subject<KeyUpgradeStateType>& OnUpgradeStateChanged() const { return _onUpgradeStateChanged; }

private:
    void HandleUnloadingCompleted();
    void HandleTimerElapsed();
    void TrackEnd(const GameTimer& timer) const;
    void SetState(KeyUpgradeStateType state);
    void Track(std::string_view eventName) const;
    std::string Label() const;

    Inject<AnalyticsContextService> _analyticsContext;

    const StagesIndexEntity& _index;
    std::function<bool()> _isUpgradeConditionFulfilled;
    bool _wasAvailable;
    KeyUpgradeStateType _upgradeState = KeyUpgradeStateType::NoUpgrade;
    Owned<Game::ActiveUpgrade> _activeUpgrade{*this};
    Subject<KeyUpgradeStateType> _onUpgradeStateChanged{*this};
};

} // namespace Game
