#include "Game/Story/Steps/ToolSteps.h"

#include "Engine/Canvas/Button.h"
#include "Game/Data/Map/GasStationConfig.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Tools/BoosterHudPresenters.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/Prison/Tools/FlamethrowerPickupEntity.h"
#include "Game/Prison/Tools/GasStationEntity.h"
#include "Game/Prison/Tools/ToolButtonHuds.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/OpenQuest.h"
#include "Game/Story/Steps/KeepFinger.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/ObjectsHelper.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/FlamethrowerBoosterService.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Gear/ToolBoosterPopup.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

namespace {

class PickUpFlamethrowerStepProcessor final : public StepProcessor<PickUpFlamethrowerStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (_booster->IsForeverBoosterPurchased() || _features->IsFeatureEnabled(FeatureType::Flamethrower))
            co_return;
        const auto& pickup = _entities->GetSingleEntity<FlamethrowerPickupEntity>(TargetType::FlamethrowerPickup);
        if (!pickup.HasView())
            co_return;

        co_await Until([this] { return _camera->CameraState() == CameraState::FollowPlayer; });
        _camera->Focus(FocusCameraCommand(pickup.Position()));
        const Guard arrow = _arrows->ShowArrowWhileHeld("PickUpFlamethrowerStep", pickup.Position());
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(pickup.Position());

        co_await Until([&] { return pickup.IsPickedUp(); });
        _gas->UpdateGasAmount(_gas->GasMaxAmount());
        quest->ForceComplete();
    }

private:
    Inject<EntitySearchService> _entities;
    Inject<LevelCameraService> _camera;
    Inject<TutorialArrowsService> _arrows;
    Inject<FeaturesService> _features;
    Inject<FlamethrowerBoosterService> _booster;
    /// The prison lacks it, and this step may be skipped there.
    LateInject<ExpeditionGasService> _gas;
};

class FillUpFlamethrowerStepProcessor final : public StepProcessor<FillUpFlamethrowerStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (_booster->IsForeverBoosterPurchased())
            co_return;

        _gas->UpdateGasAmount(0);
        const Vector3 ring =
            _entities->GetSingleEntity<GasStationEntity>(TargetType::GasStation).Config().ActionPointConfig.Position;
        _camera->Focus(FocusCameraCommand(ring));
        const Guard arrow = _arrows->ShowArrowWhileHeld("FillUpFlamethrowerStep", ring);
        const auto quest = co_await OpenQuestAsync(_step, _lineId, token);
        quest->SetTargetPosition(ring);

        const float portion = std::min(_content->FlamethrowerContent.GasFillPerFill, _gas->GasMaxAmount());
        co_await Until([&] { return _gas->GasAmount() >= portion; });
        quest->ForceComplete();
    }

private:
    Inject<EntitySearchService> _entities;
    Inject<LevelCameraService> _camera;
    Inject<TutorialArrowsService> _arrows;
    Inject<const ToolsContent> _content;
    Inject<FlamethrowerBoosterService> _booster;
    /// The prison lacks it, and this step may be skipped there.
    LateInject<ExpeditionGasService> _gas;
};

class ShowToolBoosterButtonStepProcessor final : public StepProcessor<ShowToolBoosterButtonStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (!IsWorthARun())
            co_return;
        _ui->WhitelistPopup(UIScreenType::ToolBoosterPopup);
        const FingerLesson lesson{.isDone = [this] { return !IsFreeRunOnOffer(); },
                                  .buttonOrNull = [this] { return TargetNow().FingerPivot.Get(); },
                                  .pointAt = [this](SceneObject&) { return _overlay->ShowWhileHeld(TargetNow()); }};
        co_await KeepFingerAsync(lesson, token);
    }

private:
    /// He may have broken most of it before he was asked to.
    bool IsWorthARun() const
    {
        constexpr int FewestPieces = 5;
        const auto rubble = ObjectsHelper::GetObjectsWithPrefix(*_entities, _step.ObjectIdPrefix);
        return std::ranges::count_if(rubble, ObjectsHelper::IsAlive) >= FewestPieces;
    }

    bool IsFreeRunOnOffer() const
    {
        return _booster->IsFeatureEnabled() && !_booster->IsForeverBoosterPurchased() && !_booster->IsBoosterActive() &&
               _booster->CanUseFreeBooster() && _presenter->HudHammerButton();
    }

    /// Empty while there is nothing to tap.
    UiTutorialOverlayInfo TargetNow() const
    {
        const auto* popup = dynamic_cast<const ToolBoosterPopup*>(_ui->GetTopOpenedScreen().first);
        if (popup && !popup->Closed() && popup->FreeButton().Object().IsActiveInHierarchy())
            return {popup->FreeButton().Object(), popup->FreeButton().Object(), false, true};
        if (_ui->IsShowingScreens() || _hud->IsHudAnimationInProgress())
            return {};
        const HammerButtonHudBoosterGet& button = *_presenter->HudHammerButton();
        return {button.Object(), button.TutorialRoot(), true, true};
    }

    Inject<EntitySearchService> _entities;
    Inject<HammerBoosterService> _booster;
    Inject<HammerBoosterHudPresenter> _presenter;
    Inject<UiTutorialOverlayService> _overlay;
    Inject<InGameButtonsHudUIService> _hud;
    Inject<UIService> _ui;
};

template <class Step, void (BoosterPlaceEntity::*Ask)()>
class BoosterPlaceStepProcessor final : public StepProcessor<Step> {
public:
    using StepProcessor<Step>::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        (_entities->template GetEntity<BoosterPlaceEntity>(this->_step.Target).*Ask)();
        co_return;
    }

private:
    Inject<EntitySearchService> _entities;
};

} // namespace

void RegisterToolSteps()
{
    RegisterStep<PickUpFlamethrowerStep, PickUpFlamethrowerStepProcessor>();
    RegisterStep<FillUpFlamethrowerStep, FillUpFlamethrowerStepProcessor>();
    RegisterStep<ShowToolBoosterButtonStep, ShowToolBoosterButtonStepProcessor>();
    RegisterStep<ShowBoosterPlaceStep, BoosterPlaceStepProcessor<ShowBoosterPlaceStep, &BoosterPlaceEntity::Show>>();
    RegisterStep<HideBoosterPlaceStep, BoosterPlaceStepProcessor<HideBoosterPlaceStep, &BoosterPlaceEntity::Hide>>();
}

} // namespace Game
