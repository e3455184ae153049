#include "Game/World/Stages/CurrencyReceiverEntity.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Sections/GeneralContent.h"
#include "Game/Data/Sections/UpgradesV2Content.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/CostHistoryService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/Sounds.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/ResourceMap/Prison_Templates_Level/CurrencyReceiver.h"
#include "Game/ResourceMap/Shared_UI/NotEnoughTooltip.h"
#include "Game/ResourceMap/Shared_UI/UpgradeLockedTooltip.h"
#include "Game/ResourceMap/Shared_VFX/PricePaidVFX.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Saves/TutorialSaveService.h"
#include "Game/Services/Screens/SetShown.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/Services/Settings/IVibrationService.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"
#include "Game/World/Stages/CurrencyReceiverTooltips.h"
#include "Game/World/Stages/CurrencyReceiverView.h"
#include "Game/World/Stages/StageSign.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

namespace {

// South of the spot, where they cover neither the player nor the price.
const Vector3 TooltipOffset = -2.f * Axis::Forward;

} // namespace

CurrencyReceiverEntity::CurrencyReceiverEntity(const std::string& id, const UpgradeV2Stage& stage,
                                               const CurrencyReceiverPlaceConfig& place,
                                               CurrencyReceiverConditionHelper& condition,
                                               std::function<void()> onComplete)
    : _costTracker(_upgrades->GetCostTracker(id)),
      _stage(stage),
      _condition(condition),
      _onComplete(std::move(onComplete))
{
    if (!condition.ReceivingBlocked().Value())
        _costHistory->UpdateMaxCosts(_costTracker->Initial());
    CreateViews(place);

    const Cost& left = _costTracker->Left();
    _spendHelper = Make<SpendHelper>(
        _view->Object(), [this](StopReason reason) { HandleStop(reason); },
        [this](const Cost& amount) { HandleCostDecrease(amount); }, std::make_shared<Cost>(left), GetPlacement(),
        std::make_unique<AcceleratorDropRate>(left));

    condition.ReceivingBlocked().Changes().Subscribe(*this,
                                                     [this](bool blocked) { ReceivingBlockedStateChanged(blocked); });
    EveryFrame(*this, [this] { EveryUpdate(); });
    CountAsAvailable(true);
}

const std::string& CurrencyReceiverEntity::GetPlacement() const
{
    return _stage.CurrencyReceiverAnalyticsPlacement;
}

void CurrencyReceiverEntity::CreateViews(const CurrencyReceiverPlaceConfig& place)
{
    _view = Instantiate<CurrencyReceiverView>(*this, ResourceMap::Prison_Templates_Level::CurrencyReceiver,
                                              Pose{place.Position, place.Rotation});
    _view->BuildView(_costTracker, _stage, *_condition);
    _view->OnPlayerEntered().Subscribe(*this, [this] { _spendHelper->NotifyPlayerEnter(); });
    _view->OnPlayerLeft().Subscribe(*this, [this] {
        // He also leaves a spot that ends under his feet.
        if (!Disposed())
            _spendHelper->NotifyPlayerLeft();
    });

    SceneObject& tooltips = _uiRoots->IngameTooltipObjectsRoot();
    const FollowPositionData anchor{place.Position + TooltipOffset};
    _notEnoughTooltip = Instantiate<NotEnoughTooltip>(*this, ResourceMap::Shared_UI::NotEnoughTooltip, tooltips);
    _notEnoughTooltip->BuildView({_costTracker, &_costTracker->Left()}, anchor);
    _lockedTooltip = Instantiate<UpgradeLockedTooltip>(*this, ResourceMap::Shared_UI::UpgradeLockedTooltip, tooltips);
    _lockedTooltip->BuildView(_condition->UnlockCondition(), anchor);
}

void CurrencyReceiverEntity::EveryUpdate()
{
    if (!_spendHelper->CanUpdate())
        return;
    if (_condition->ReceivingBlocked().Value())
        ExplainLock();
    else
        _spendHelper->Update();
}

void CurrencyReceiverEntity::ExplainLock()
{
    // Once a visit: the tooltip stays until he leaves.
    if (IsShown(_lockedTooltip->GetAnimationState()))
        return;
    _lockedTooltip->OnShow();
    if (_condition->UnlockCondition().Value().ConditionType == ReceiverLockCondition::DestructibleObjects)
        _condition->ShowRoomAndObjects();
}

void CurrencyReceiverEntity::HandleCostDecrease(const Cost& amount)
{
    _audio->PlaySound(Sounds::MoneyWithdraw);
    _costTracker->Spent().Add(amount);
    _vibration->PlayVibration(HapticKind::LightImpact);
}

void CurrencyReceiverEntity::HandleStop(StopReason reason)
{
    switch (reason) {
    case StopReason::NotEnough: SetShown(_notEnoughTooltip, MayShowNotEnoughTooltip()); break;
    case StopReason::PlayerLeft:
        SetShown(_notEnoughTooltip, false);
        SetShown(_lockedTooltip, false);
        break;
    case StopReason::Completed: Complete(); break;
    }
    _audio->StopAllSounds(Sounds::MoneyWithdraw);
}

void CurrencyReceiverEntity::Complete()
{
    const Ref<DisposableFX> effect =
        _effects->ShowFX(ResourceMap::Shared_VFX::PricePaidVFX, _view->Object().Position());
    effect->Object().GetComponentInChildren<StageSign>(Search::IncludeInactive).BuildView(_stage);
    _onComplete();
    _audio->PlaySound(Sounds::CashRegister);
}

bool CurrencyReceiverEntity::MayShowNotEnoughTooltip() const
{
    const std::string& segment = _general->NotEnoughTooltipVisibleAfter;
    if (segment.empty() || !_tutorial->IsTutorialSegmentCompleted(TutorialLines::Main, segment))
        return false;
    return std::ranges::any_of(_costTracker->Left().Price, [this](const Price& price) {
        return price.value > 0 && _inventory->IsConvertable(price.id);
    });
}

void CurrencyReceiverEntity::ReceivingBlockedStateChanged(bool blocked)
{
    CountAsAvailable(!blocked);
    if (blocked)
        return;
    SetShown(_lockedTooltip, false);
    _costHistory->UpdateMaxCosts(_costTracker->Initial());
}

void CurrencyReceiverEntity::CountAsAvailable(bool available)
{
    if (std::exchange(_isCounted, available) == available)
        return;
    if (available)
        _analyticsContext->IncreaseUpgradeNumber();
    else
        _analyticsContext->DecreaseUpgradeNumber();
}

} // namespace Game
