#include "Game/Story/Steps/PopupSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/Story/Tutorial/TutorialMovementPopupService.h"

namespace Game {

namespace {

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
    RegisterStep<ShowHammerUpgradePopupStep>();
    RegisterStep<ShowPrisonerSendPopupStep>();
    RegisterStep<ShowRegularFundingPopupStep>();
    RegisterStep<ShowSupplyPopupStep>();
    RegisterStep<ShowSupplyWorkerPopupStep>();
    RegisterStep<ShowTutorialMovementStep, ShowTutorialMovementStepProcessor>();
}

} // namespace Game
