#include "Game/Story/Steps/CaravanSteps.h"

#include "Game/Prison/Caravan/CaravanHubEntity.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {
namespace {

class StartCaravanEndgameStepProcessor final : public StepProcessor<StartCaravanEndgameStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        StartEndgame();
        co_return;
    }

    void Skip(TutorialSkipReason) override { StartEndgame(); }

private:
    void StartEndgame() { _entities->GetSingleEntity<CaravanHubEntity>(TargetType::CaravanHub).StartEndgameTooltip(); }

    Inject<EntitySearchService> _entities;
};

} // namespace

void RegisterCaravanSteps()
{
    RegisterStep<StartCaravanEndgameStep, StartCaravanEndgameStepProcessor>();
}

} // namespace Game
