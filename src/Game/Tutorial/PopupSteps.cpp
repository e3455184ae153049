/*
 * Registers the tutorial steps that show popups. Only the movement hint names its own processor,
 * which hands the work to TutorialMovementPopupService.
 */
#include "Game/Tutorial/PopupSteps.h"

#include "Game/Tutorial/StepProcessor.h"
#include "Game/Tutorial/TutorialMovementPopupService.h"

namespace Game {

namespace {

class ShowTutorialMovementStepProcessor final : public StepProcessor<ShowTutorialMovementStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _hint->Show();
        // The step ends as soon as the hint is up, so the line goes on without waiting for the
        // touch that removes it.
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
