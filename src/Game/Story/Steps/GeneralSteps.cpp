#include "Game/Story/Steps/GeneralSteps.h"

#include "Game/Services/Features/FeaturesService.h"
#include "Game/Story/Steps/InstantStepProcessor.h"
#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {
namespace {

class EnableFeatureStepProcessor final : public InstantStepProcessor<EnableFeatureStep> {
public:
    using InstantStepProcessor::InstantStepProcessor;

    void Restore() override { Apply(); }

private:
    void Apply() override { _features->EnableFeature(_step.FeatureType); }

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
