#include "Game/Story/Steps/PopupSteps.h"

#include "Game/Prison/Tools/ToolUpgradePopup.h"
#include "Game/ResourceMap/Shared_UI/PrisonerSendTutorialPopup.h"
#include "Game/ResourceMap/Shared_UI/RegularFundingTutorialPopup.h"
#include "Game/ResourceMap/Shared_UI/SupplyTutorialPopup.h"
#include "Game/ResourceMap/Shared_UI/SupplyWorkersTutorialPopup.h"
#include "Game/ResourceMap/Shared_UI/ToolUpgradePopup.h"
#include "Game/Story/Steps/PopupStepProcessor.h"
#include "Game/Story/Tutorial/LessonPopups.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/Story/Tutorial/TutorialMovementPopupService.h"
#include "Game/World/Gear/HammerService.h"

namespace Game {

namespace {

class ShowHammerUpgradePopupStepProcessor final : public PopupStepProcessor<ShowHammerUpgradePopupStep> {
public:
    using PopupStepProcessor::PopupStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        return ShowAsync<ToolUpgradePopup>(
            {.type = UIScreenType::ToolUpgradePopup,
             .look = ResourceMap::Shared_UI::ToolUpgradePopup,
             .duplicate = DuplicateScreenStrategy::Show},
            [this](ToolUpgradePopup& popup) { popup.BuildView(_hammer->Level()); }, token);
    }

private:
    Inject<HammerService> _hammer;
};

/// Shows one of the popups that need nothing but their template.
template <class Step, class Popup, UIScreenType Type, const AssetLink<Template>& Look>
class LessonStepProcessor final : public PopupStepProcessor<Step> {
public:
    using PopupStepProcessor<Step>::PopupStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        return this->template ShowAsync<Popup>({Type, Look}, &Popup::BuildView, token);
    }
};

template <class Step, class Popup, UIScreenType Type, const AssetLink<Template>& Look>
void RegisterLesson()
{
    RegisterStep<Step, LessonStepProcessor<Step, Popup, Type, Look>>();
}

class ShowTutorialMovementStepProcessor final : public StepProcessor<ShowTutorialMovementStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _hint->Show();
        co_return;
    }

private:
    Inject<TutorialMovementPopupService> _hint;
};

} // namespace

void RegisterPopupSteps()
{
    RegisterStep<ShowHammerUpgradePopupStep, ShowHammerUpgradePopupStepProcessor>();
    RegisterLesson<ShowPrisonerSendPopupStep, PrisonerSendTutorialPopup, UIScreenType::PrisonerSendTutorialPopup,
                   ResourceMap::Shared_UI::PrisonerSendTutorialPopup>();
    RegisterLesson<ShowRegularFundingPopupStep, RegularFundingTutorialPopup, UIScreenType::RegularFundingTutorialPopup,
                   ResourceMap::Shared_UI::RegularFundingTutorialPopup>();
    RegisterLesson<ShowSupplyPopupStep, SupplyTutorialPopup, UIScreenType::SupplyTutorialPopup,
                   ResourceMap::Shared_UI::SupplyTutorialPopup>();
    RegisterLesson<ShowSupplyWorkerPopupStep, SupplyWorkerTutorialPopup, UIScreenType::SupplyWorkerTutorialPopup,
                   ResourceMap::Shared_UI::SupplyWorkersTutorialPopup>();
    RegisterStep<ShowTutorialMovementStep, ShowTutorialMovementStepProcessor>();
}

} // namespace Game
