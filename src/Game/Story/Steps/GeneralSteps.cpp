#include "Game/Story/Steps/GeneralSteps.h"

#include "Game/Services/Features/FeaturesService.h"
#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {
namespace {

class EnableFeatureStepProcessor final : public StepProcessor<EnableFeatureStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override
    {
        _features->EnableFeature(_step.FeatureType);
        co_return;
    }

    void Skip(TutorialSkipReason) override { _features->EnableFeature(_step.FeatureType); }

private:
    Inject<FeaturesService> _features;
};

class WaitTimeStepProcessor final : public StepProcessor<WaitTimeStep> {
public:
    using StepProcessor::StepProcessor;

    Task<> ProcessAsync(CancellationToken) override { co_await Seconds(_step.TimeSeconds); }
};

} // namespace

void RegisterGeneralSteps()
{
    RegisterStep<EnableFeatureStep, EnableFeatureStepProcessor>();
    RegisterStep<WaitTimeStep, WaitTimeStepProcessor>();
}

} // namespace Game
