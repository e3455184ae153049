#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Waits.h"
#include "Engine/Records/Kinds.h"
#include "Game/Data/Sections/TutorialStepConfig.h"
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"

namespace Game {

/// What a processor is made with. It names its services as `Inject<>` members.
template <class Step>
class StepProcessor : public ITutorialStepProcessor {
public:
    StepProcessor(const Step& step, std::string lineId) : _step(step), _lineId(std::move(lineId)) {}

protected:
    const Step& _step;
    const std::string _lineId;
};

/// Lets the content hold this kind of step, and names who plays it. The content check reads these calls.
template <class Step, std::derived_from<ITutorialStepProcessor> Processor>
void RegisterStep()
{
    RegisterKind<TutorialStepConfig, Step>();
    TutorialProcessorFabric::Add(typeid(Step), [](const TutorialStepConfig& step, const std::string& lineId) {
        return Owned<ITutorialStepProcessor>(Make<Processor>(static_cast<const Step&>(step), lineId));
    });
}

} // namespace Game
