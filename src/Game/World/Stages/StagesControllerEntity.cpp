#include "Game/World/Stages/StagesControllerEntity.h"

#include "Engine/Core/ScopeExit.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Ads/AdsManagerService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Dispatch/GameEventsDispatcherService.h"
#include "Game/World/LevelUp/LevelUpService.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/CurrencyReceiverEntity.h"
#include "Game/World/Stages/ITutorialSkipping.h"
#include "Game/World/Stages/KeyUpgradeController.h"
#include "Game/World/Stages/UnlockConditionCheckService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

namespace {

constexpr float ReceiverFocusDelay = 0.5f;
constexpr float ReceiverFocusStay = 0.5f;
constexpr float FreeStageFocusStay = 0.3f;

} // namespace

StagesControllerEntity::StagesControllerEntity(std::string id, StagesSetup setup)
    : _setup(std::move(setup)), _index(std::move(id), _setup.stages, _setup.initialStageIndex)
{
    if (!_setup.conditionHelper)
        _setup.conditionHelper = AddDisposable(Make<CurrencyReceiverConditionHelper>());
    _keyUpgrade = Make<KeyUpgradeController>(_index, [this] { return IsUpgradeConditionFulfilled(); });
}

void StagesControllerEntity::Initialize()
{
    _keyUpgrade->OnUpgradeStateChanged().Subscribe(*this, [this](KeyUpgradeStateType state) {
        if (state == KeyUpgradeStateType::NoUpgrade)
            UpgradeStage(true);
    });
    RebuildReachedStages();

    const auto decide = [this](const auto&...) { OnUpgradablesStagesChange(); };
    _upgrades->OnUpgraded().Subscribe(*this, decide);
    _upgrades->OnTutorialStageUnlock().Subscribe(*this, decide);
    _levelUp->OnLevelChanged().Subscribe(*this, decide);
    _destructibles->OnDestroyed().Subscribe(*this, decide);
    OnUpgradablesStagesChange();
}

void StagesControllerEntity::RebuildReachedStages()
{
    for (int passed = 0; passed < _index.CurrentStageIndex(); ++passed) {
        if (_setup.stagePassed)
            _setup.stagePassed(passed);
        if (!_index.StageConfig(passed).DisposeOnUpgrade)
            _setup.createStage(passed);
    }
    _setup.createStage(_index.CurrentStageIndex());
}

std::shared_ptr<CostTracker> StagesControllerEntity::CostTracker() const
{
    return _upgrades->GetCostTracker(_index.Id());
}

const UpgradeCondition& StagesControllerEntity::CurrentCondition() const
{
    return _index.CurrentStage().ConditionForUpgrade;
}

bool StagesControllerEntity::IsUpgradeConditionFulfilled() const
{
    return _conditions->IsConditionFulfilled(CurrentCondition(),
                                             Game::UpgradeStage{_index.Id(), _index.CurrentStageIndex()});
}

void StagesControllerEntity::OnUpgradablesStagesChange()
{
    const bool isBusy = CurrencyReceiverActive() || _isUpgradeInProgress || _isFocusPending || _isChangingStage;
    if (isBusy || _index.IsLastStage())
        return;

    if (_index.UpgradeType() == UpgradeType::Key) {
        _keyUpgrade->UpdateKeyUpgrade();
        return;
    }
    if (!IsUpgradeConditionFulfilled())
        return;

    // An owner that takes over may ask the player something, so even a free stage waits until he steps on the spot.
    if (!CostTracker()->Left().IsZero() || _setup.upgradeReady)
        RevealCurrencyReceiver();
    else
        GiveFreeStage();
}

void StagesControllerEntity::RevealCurrencyReceiver()
{
    using Kind = UpgradeCondition::Type;
    const Kind kind = CurrentCondition().UpgradeType;
    const bool isLoading = _gameMode->LoadingState() == LoadingState::Loading;

    // What a new prison level brings is always shown by the camera. The tutorial shows its own spots.
    if (isLoading || (kind != Kind::PrisonLevel && IsReceiverPositionInsideCameraView()))
        CreateCurrencyReceiver();
    else if (kind != Kind::Tutorial)
        QueueFocus(CurrencyReceiverPosition(), ReceiverFocusStay, ReceiverFocusDelay);
}

void StagesControllerEntity::GiveFreeStage()
{
    if (!_index.CurrentStage().FocusOnUpgrade || _tutorial->IsMainLineSkipping()) {
        UpgradeStage(!CostTracker()->Initial().IsZero());
        return;
    }
    // In this order, for the save makes everybody decide again, and we must not queue a second focus.
    QueueFocus(_index.CurrentStageConfig().Position, FreeStageFocusStay, 0);
    _index.ForceSaveInCaseOfASuddenReboot();
}

void StagesControllerEntity::QueueFocus(Vector3 target, float stay, float delay)
{
    _isFocusPending = true;
    const auto onFocus = [self = Ref(*this), stageIndex = _index.CurrentStageIndex()] {
        if (self)
            self->HandleCameraFocus(stageIndex);
    };
    _dispatcher->EnqueueCameraFocus(FocusCameraCommand(target, stay, onFocus, delay));
}

void StagesControllerEntity::HandleCameraFocus(int stageIndex)
{
    _isFocusPending = false;

    // A skip has moved the object on meanwhile, and nobody has looked at the condition of that stage.
    if (stageIndex != _index.CurrentStageIndex())
        OnUpgradablesStagesChange();
    else if (CostTracker()->Left().IsZero())
        UpgradeStage(!CostTracker()->Initial().IsZero());
    else
        CreateCurrencyReceiver();
}

void StagesControllerEntity::CreateCurrencyReceiver()
{
    if (CurrencyReceiverActive())
        return;
    _currencyReceiver =
        Make<CurrencyReceiverEntity>(_index.Id(), _index.CurrentStage(), CurrencyReceiverPlace(),
                                     *_setup.conditionHelper, [this] { HandleCurrencyReceivingComplete(); });
}

void StagesControllerEntity::HandleCurrencyReceivingComplete()
{
    // Even if the stage fails to build: the spot would report its price as paid again in every frame.
    const ScopeExit takeSpotAway([this] { DisposeCurrencyReceiver(); });
    UpgradeStage(true);
}

void StagesControllerEntity::UpgradeStage(bool isManualUpgrade)
{
    _isUpgradeInProgress = true;
    if (_setup.upgradeReady)
        _setup.upgradeReady(isManualUpgrade);
    else
        FinishUpgrade(isManualUpgrade);
}

void StagesControllerEntity::FinishUpgrade(bool isManualUpgrade)
{
    if (isManualUpgrade)
        _ads->ShowInterstitial(AdsPlacements::INTERSTITIAL_UPGRADE_COMPLETE);
    _isUpgradeInProgress = false;
    SetStageIndex(_index.CurrentStageIndex() + 1);
}

void StagesControllerEntity::GiveStage(int stageIndex)
{
    DisposeCurrencyReceiver();
    SetStageIndex(stageIndex);
}

void StagesControllerEntity::SetStageIndex(int stageIndex)
{
    if (stageIndex < 0 || stageIndex >= _index.StageCount())
        throw std::out_of_range(
            fmt::format("'{}' has no stage {}, only 0 to {}", _index.Id(), stageIndex, _index.StageCount() - 1));

    // Also after a skip, or the next stage would have the price of this one.
    if (stageIndex != _index.CurrentStageIndex())
        _upgrades->ClearSpent(_index.Id());

    {
        // The save makes everybody decide. Our turn comes when this stage stands, or a free one would overtake it.
        _isChangingStage = true;
        const ScopeExit changed([this] { _isChangingStage = false; });

        if (_index.CurrentStageConfig().DisposeOnUpgrade && _setup.disposeStage)
            _setup.disposeStage(_index.CurrentStageIndex());
        _index.Set(stageIndex);
        _index.Save();
        // The save may have brought another object's next stage, in which this one has no place.
        if (Disposed())
            return;
        _setup.createStage(stageIndex);
    }
    OnUpgradablesStagesChange();
}

const CurrencyReceiverPlaceConfig& StagesControllerEntity::CurrencyReceiverPlace() const
{
    if (!_setup.currencyReceiverPlace)
        throw std::runtime_error(
            fmt::format("'{}' needs a pay spot at stage {}, but the level gives it no place for one", _index.Id(),
                        _index.CurrentStageIndex()));
    return *_setup.currencyReceiverPlace;
}

bool StagesControllerEntity::IsReceiverPositionInsideCameraView() const
{
    return !_setup.currencyReceiverPlace ||
           PositionInsideCameraFrustumHelper::IsInsideCamera(_camera->Camera(), CurrencyReceiverPosition());
}

} // namespace Game
