#include "Game/Story/Steps/CaravanSteps.h"

#include "Game/Prison/Caravan/CaravanHubEntity.h"
#include "Game/Story/Steps/InstantStepProcessor.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {
namespace {

class StartCaravanEndgameStepProcessor final : public InstantStepProcessor<StartCaravanEndgameStep> {
public:
    using InstantStepProcessor::InstantStepProcessor;

private:
    void Apply() override
    {
        _entities->GetSingleEntity<CaravanHubEntity>(TargetType::CaravanHub).StartEndgameTooltip();
    }

    Inject<EntitySearchService> _entities;
};

} // namespace

void RegisterCaravanSteps()
{
    RegisterStep<StartCaravanEndgameStep, StartCaravanEndgameStepProcessor>();
}

} // namespace Game
