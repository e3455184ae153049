#pragma once

#include "Engine/Core/Owned.h"
#include "Game/World/Stages/StagesIndexEntity.h"

#include <memory>

namespace Game {

class AdsManagerService;
class CostTracker;
class CurrencyReceiverEntity;
class DestructibleObjectsTrackerService;
class GameEventsDispatcherService;
class GameModeService;
class KeyUpgradeController;
class LevelCameraService;
class LevelUpService;
class ITutorialSkipping;
class UnlockConditionCheckService;
struct UpgradeCondition;

/// Takes one object through its stages. Whenever something happens that a condition may depend on, it decides whether
/// the next stage can be had, and then lays out a pay spot, starts a key upgrade, or gives the stage for free.
/// `UpgradableEntity::CreateStagesController` makes it.
class StagesControllerEntity final : public BaseDisposable {
public:
    StagesControllerEntity(std::string id, StagesSetup setup);

    /// Builds the stages that the object has reached, and decides for the first time.
    void Initialize();

    const StagesIndexEntity& Index() const { return _index; }
    KeyUpgradeController& KeyUpgrade() const { return *_keyUpgrade; }
    /// Null for an object whose pay spot is never locked.
    const CurrencyReceiverConditionHelper* ConditionHelperOrNull() const { return _setup.conditionHelper.Get(); }

    /// These three are about leaving the current stage.
    std::shared_ptr<Game::CostTracker> CostTracker() const;
    const UpgradeCondition& CurrentCondition() const;
    bool IsUpgradeConditionFulfilled() const;

    /// The decision. After a stage that was paid at a pay spot, it waits for the next occasion: the tutorial counts on
    /// that to show the following spot itself.
    void OnUpgradablesStagesChange();

    /// Manual means that the player has paid. An owner with `upgradeReady` gets its turn between these two.
    void UpgradeStage(bool isManualUpgrade);
    void FinishUpgrade(bool isManualUpgrade);

    /// Goes there at no cost, builds only that stage, and forgets what was paid. Take a pay spot away first.
    /// Throws if there is no such stage.
    void SetStageIndex(int stageIndex);
    /// The same, and its pay spot goes.
    void GiveStage(int stageIndex);

    /// Whatever the condition says. Does nothing if the pay spot is there already.
    void CreateCurrencyReceiver();
    void DisposeCurrencyReceiver() { _currencyReceiver.Reset(); }
    bool CurrencyReceiverActive() const { return static_cast<bool>(_currencyReceiver); }

    /// Throws for an object that has no place for a pay spot.
    Vector3 CurrencyReceiverPosition() const { return CurrencyReceiverPlace().Position; }

    /// True for such an object.
    bool IsReceiverPositionInsideCameraView() const;

private:
    const CurrencyReceiverPlaceConfig& CurrencyReceiverPlace() const;
    void RebuildReachedStages();
    void RevealCurrencyReceiver();
    void GiveFreeStage();
    void QueueFocus(Vector3 target, float stay, float delay);
    void HandleCameraFocus(int stageIndex);
    void HandleCurrencyReceivingComplete();

    Inject<UpgradesService> _upgrades;
    Inject<LevelUpService> _levelUp;
    Inject<DestructibleObjectsTrackerService> _destructibles;
    Inject<UnlockConditionCheckService> _conditions;
    Inject<GameModeService> _gameMode;
    Inject<AdsManagerService> _ads;
    Inject<LevelCameraService> _camera;
    Inject<GameEventsDispatcherService> _dispatcher;
    Inject<ITutorialSkipping> _tutorial;

    StagesSetup _setup;
    StagesIndexEntity _index;
    Owned<KeyUpgradeController> _keyUpgrade{*this};
    Owned<CurrencyReceiverEntity> _currencyReceiver{*this};
    bool _isUpgradeInProgress = false;
    bool _isFocusPending = false;
    bool _isChangingStage = false;
};

} // namespace Game
