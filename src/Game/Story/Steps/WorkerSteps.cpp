#include "Game/Story/Steps/WorkerSteps.h"

#include "Game/Data/Map/LevelConfig.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Story/Steps/ProductionWorkerStepHelper.h"
#include "Game/Story/Tutorial/StepProcessor.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

namespace {

class ShowFreeProductionWorkerStepProcessor final : public StepProcessor<ShowFreeProductionWorkerStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken token) override
    {
        auto& worker = _entities->GetEntity<ProductionWorkerEntity>(_step.Target);
        return ProductionWorkerStepHelper::AppearWithCameraFocusAsync(worker, *_camera, token);
    }

    void Skip(TutorialSkipReason) override
    {
        ProductionWorkerStepHelper::SkipAppear(_step.Target, *_entities, *_level);
    }

private:
    Inject<EntitySearchService> _entities;
    Inject<LevelCameraService> _camera;
    Inject<const LevelConfig> _level;
};

} // namespace

void RegisterWorkerSteps()
{
    RegisterStep<ShowFreeProductionWorkerStep, ShowFreeProductionWorkerStepProcessor>();
    RegisterStep<ShowPaidProductionWorkerStep>();
    RegisterStep<StartDemoCleanerGroupWorkersStep>();
}

} // namespace Game
