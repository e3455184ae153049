#include "Game/Story/Steps/ExpeditionSteps.h"

#include "Engine/Core/Timers.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Economy/Widgets/Tooltips.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Keys/LevelIds.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/Prison/Zones/ItemPickupEntity.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Steps/HireGuide.h"
#include "Game/Story/Steps/KeepFinger.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Guide/NavigationService.h"
#include "Game/World/Guide/TutorialArrowsService.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

namespace {

/// The finger holds the warden, so it goes at once if he glides out of the tooltip's reach.
class InteractWithExpeditionStepProcessor final : public StepProcessor<InteractWithExpeditionStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        constexpr double PathCheckSeconds = 1;
        const auto& car = _entities->GetEntity<ExpeditionCarEntity>(_step.Target);
        _blockers->Unblock(Blocker::Tutorial, _lineId);
        _ui->WhitelistPopup(UIScreenType::ExpeditionEnterPopup);
        // No card leads him: his quest can only be done on the trip.
        const Vector3 truck = car.View().Object().Position();
        const Guard arrow = _arrows->ShowArrowWhileHeld("InteractWithExpeditionStep", truck);
        _navigation->Navigate(truck);
        Every(*this, PathCheckSeconds, [this, truck] {
            if (!_navigation->IsNavigationInProgress()) // it goes after a while
                _navigation->Navigate(truck);
        });
        // The drive ends this mode, and the lesson with it.
        const FingerLesson lesson{.isDone = [] { return false; },
                                  .buttonOrNull = [&] { return TargetNow(car).FingerPivot.Get(); },
                                  .pointAt = [&](SceneObject&) { return PointAt(car); }};
        co_await KeepFingerAsync(lesson, token);
    }

private:
    Guard PointAt(const ExpeditionCarEntity& car)
    {
        Guard held = Make<BaseDisposable>();
        held->AddDisposable(_camera->FollowWhileHeld(std::make_shared<FollowCameraCommand>(car.View().Object())));
        held->AddDisposable(_overlay->ShowWhileHeld(TargetNow(car)));
        return held;
    }

    /// Empty while there is nothing to tap.
    UiTutorialOverlayInfo TargetNow(const ExpeditionCarEntity& car) const
    {
        const auto* popup = dynamic_cast<const ExpeditionsEnterPopup*>(_ui->GetTopOpenedScreen().first);
        if (popup && popup->PivotFreeButton().IsActive())
            return {popup->Object(), popup->PivotFreeButton(), false, true};
        if (const auto& tooltip = car.GoTooltip(); tooltip.GetAnimationState() == AnimationState::Shown)
            return {tooltip.Object(), tooltip.PivotButton(), false, true};
        return {};
    }

    Inject<EntitySearchService> _entities;
    Inject<UiTutorialOverlayService> _overlay;
    Inject<UIService> _ui;
    Inject<LevelCameraService> _camera;
    Inject<BlockerService> _blockers;
    Inject<TutorialArrowsService> _arrows;
    Inject<NavigationService> _navigation;
};

class SetCurrentExpeditionItemStepProcessor final : public StepProcessor<SetCurrentExpeditionItemStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _upgrades->SetCurrentExpeditionItem(_step.ItemId);
        // He may have driven off before this step had its turn.
        for (const auto& pickup : _entities->GetEntities<ItemPickupEntity>(TargetType::ItemPickup))
            pickup->ShowWantedItem();
        co_return;
    }
    void Skip(TutorialSkipReason) override { _upgrades->SetCurrentExpeditionItem(_step.ItemId); }

    void Restore() override
    {
        if (!_upgrades->GetCurrentExpeditionItem())
            _upgrades->SetCurrentExpeditionItem(_step.ItemId);
    }

private:
    Inject<UpgradesService> _upgrades;
    Inject<EntitySearchService> _entities;
};

class ShowFullBoxExpeditionStepProcessor final : public StepProcessor<ShowFullBoxExpeditionStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        constexpr const char* TriggerId = "ShowFullBoxExpeditionStepProcessor";
        const auto& box = _entities->GetSingleEntity<ExpeditionWorkersBoxEntity>(TargetType::ExpeditionWorkersBox);
        _blockers->Unblock(Blocker::Tutorial, _lineId);
        co_await Until([&] { return box.IsBoxFilled() && !_ui->IsShowingScreens(); });

        _blockers->Block(Blocker::Tutorial, _lineId);
        co_await Until([this] { return _camera->CameraState() == CameraState::FollowPlayer; });
        const Guard camera = _camera->FollowWhileHeld(std::make_shared<FollowCameraCommand>(box.View()->Object()));
        TooltipTrigger& trigger = box.KeyUpgradeTooltipTrigger();
        trigger.AddPopupTrigger(TriggerId);
        co_await Seconds(_step.ShowDuration);
        trigger.RemovePopupTrigger(TriggerId);
        _blockers->Unblock(Blocker::Tutorial, _lineId);
    }

private:
    Inject<EntitySearchService> _entities;
    Inject<LevelCameraService> _camera;
    Inject<UIService> _ui;
    Inject<BlockerService> _blockers;
};

class StartDemoExpeditionWorkerStepProcessor final : public StepProcessor<StartDemoExpeditionWorkerStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        if (_crews->Resolve(GroupWorkerIds::Expedition).FirstTryState().Value() != FirstTryState::Available)
            co_return;
        const auto* stand = GroupWorkersStandEntity::FindOrNull(*_entities, GroupWorkerIds::Expedition);
        if (!stand)
            throw std::runtime_error("This level has no stand of the expedition crew");

        // Who owns the whole crew has no tooltip.
        const Ref<TooltipWithButtonAndMarker> tooltip = stand->HireTooltip();
        co_await Until([&] {
            return !tooltip || (tooltip->GetAnimationState() == AnimationState::Shown &&
                                _camera->CameraState() == CameraState::FollowPlayer);
        });
        if (tooltip) {
            const Task<> leading = _guide.LeadToFreeTryAsync(tooltip, token);
            // The camera holds the warden, so it goes if he has glided out of the tooltip's reach.
            Guard camera = _camera->FollowWhileHeld(std::make_shared<FollowCameraCommand>(stand->View()->Object()));
            co_await Until([&] { return leading.IsDone() || !tooltip || IsHidden(tooltip->GetAnimationState()); });
            camera.Reset();
            co_await leading;
        }
        _blockers->Unblock(Blocker::Tutorial, _lineId);
    }

private:
    Inject<EntitySearchService> _entities;
    Inject<LevelCameraService> _camera;
    Inject<GroupWorkersServiceLocator> _crews;
    Inject<BlockerService> _blockers;
    HireGuide _guide;
};

class WaitForRealExpeditionStepProcessor final : public StepProcessor<WaitForRealExpeditionStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _blockers->Unblock(Blocker::Tutorial, _lineId);
        if (_level->Id == LevelIds::EXPEDITION_1)
            co_await Forever();
    }

private:
    Inject<const LevelConfig> _level;
    Inject<BlockerService> _blockers;
};

} // namespace

void RegisterExpeditionSteps()
{
    RegisterStep<InteractWithExpeditionStep, InteractWithExpeditionStepProcessor>();
    RegisterStep<SetCurrentExpeditionItemStep, SetCurrentExpeditionItemStepProcessor>();
    RegisterStep<ShowFullBoxExpeditionStep, ShowFullBoxExpeditionStepProcessor>();
    RegisterStep<StartDemoExpeditionWorkerStep, StartDemoExpeditionWorkerStepProcessor>();
    RegisterStep<WaitForRealExpeditionStep, WaitForRealExpeditionStepProcessor>();
}

} // namespace Game
