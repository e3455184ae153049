#include "Game/Story/Steps/PopupSteps.h"

#include "Game/Prison/Tools/ToolUpgradePopup.h"
#include "Game/ResourceMap/Shared_UI/ToolUpgradePopup.h"
#include "Game/Story/Steps/PopupStepProcessor.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/Story/Tutorial/TutorialMovementPopupService.h"
#include "Game/World/Gear/HammerService.h"

namespace Game {

namespace {

class ShowHammerUpgradePopupStepProcessor final
    : public PopupStepProcessor<ShowHammerUpgradePopupStep, ToolUpgradePopup> {
public:
    using PopupStepProcessor::PopupStepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        return ShowAsync(
            {.type = UIScreenType::ToolUpgradePopup,
             .look = ResourceMap::Shared_UI::ToolUpgradePopup,
             .duplicate = DuplicateScreenStrategy::Show},
            [this](ToolUpgradePopup& popup) { popup.BuildView(_hammer->Level()); }, token);
    }

private:
    Inject<HammerService> _hammer;
};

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
    RegisterStep<ShowPrisonerSendPopupStep>();
    RegisterStep<ShowRegularFundingPopupStep>();
    RegisterStep<ShowSupplyPopupStep>();
    RegisterStep<ShowSupplyWorkerPopupStep>();
    RegisterStep<ShowTutorialMovementStep, ShowTutorialMovementStepProcessor>();
}

} // namespace Game
