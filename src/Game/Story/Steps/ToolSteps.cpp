#include "Game/Story/Steps/ToolSteps.h"

#include "Engine/Canvas/Button.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Tools/BoosterHudPresenters.h"
#include "Game/Prison/Tools/BoosterPlaceEntity.h"
#include "Game/Prison/Tools/ToolButtonHuds.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Gear/HammerBoosterService.h"
#include "Game/World/Gear/ToolBoosterPopup.h"
#include "Game/World/Guide/UiTutorialOverlayService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

namespace {

/// The finger blocks all other input, so it points only at what can be tapped at that moment.
class ShowToolBoosterButtonStepProcessor final : public StepProcessor<ShowToolBoosterButtonStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _ui->WhitelistPopup(UIScreenType::ToolBoosterPopup);
        while (IsFreeRunOnOffer()) {
            const std::optional<UiTutorialOverlayInfo> target = TargetNow();
            const Guard finger = target ? _overlay->ShowWhileHeld(*target) : Guard();
            co_await Until([&] { return !IsFreeRunOnOffer() || PivotOf(TargetNow()) != PivotOf(target); });
        }
    }

private:
    bool IsFreeRunOnOffer() const
    {
        return _booster->IsFeatureEnabled() && !_booster->IsForeverBoosterPurchased() && !_booster->IsBoosterActive() &&
               _booster->CanUseFreeBooster() && _presenter->HudHammerButton();
    }

    std::optional<UiTutorialOverlayInfo> TargetNow() const
    {
        const auto* popup = dynamic_cast<const ToolBoosterPopup*>(_ui->GetTopOpenedScreen().first);
        if (popup && !popup->Closed() && popup->FreeButton().Object().IsActiveInHierarchy())
            return UiTutorialOverlayInfo{popup->FreeButton().Object(), popup->FreeButton().Object(), false, true};
        if (_ui->IsShowingScreens() || _hud->IsHudAnimationInProgress())
            return std::nullopt;
        const HammerButtonHudBoosterGet& button = *_presenter->HudHammerButton();
        return UiTutorialOverlayInfo{button.Object(), button.TutorialRoot(), true, true};
    }

    /// Also tells a target that has ended from none.
    static std::optional<SceneObject*> PivotOf(const std::optional<UiTutorialOverlayInfo>& target)
    {
        return target ? std::optional(target->FingerPivot.Get()) : std::nullopt;
    }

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
    RegisterStep<PickUpFlamethrowerStep>();
    RegisterStep<FillUpFlamethrowerStep>();
    RegisterStep<ShowToolBoosterButtonStep, ShowToolBoosterButtonStepProcessor>();
    RegisterStep<ShowBoosterPlaceStep, BoosterPlaceStepProcessor<ShowBoosterPlaceStep, &BoosterPlaceEntity::Show>>();
    RegisterStep<HideBoosterPlaceStep, BoosterPlaceStepProcessor<HideBoosterPlaceStep, &BoosterPlaceEntity::Hide>>();
}

} // namespace Game
