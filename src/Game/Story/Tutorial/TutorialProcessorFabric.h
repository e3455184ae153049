#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Story/Tutorial/ITutorialStepProcessor.h"

#include <string>
#include <typeinfo>

namespace Game {

struct TutorialStepConfig;

/// Knows the processor of each kind of step, by the exact type of its record. `RegisterStep` fills it.
namespace TutorialProcessorFabric {

using Maker = Owned<ITutorialStepProcessor> (*)(const TutorialStepConfig& step, const std::string& lineId);

void Add(const std::type_info& kind, Maker maker);

/// A new one, with the services of the current mode. The step must outlive it. Throws for a kind without a processor.
Owned<ITutorialStepProcessor> GetTutorialProcessor(const TutorialStepConfig& stepConfig, const std::string& lineId);

} // namespace TutorialProcessorFabric

} // namespace Game
