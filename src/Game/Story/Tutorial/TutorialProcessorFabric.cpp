/*
 * Maps the runtime type of a step record to the function that makes its processor. A kind has to
 * be added before a step of it is looked up.
 */
#include "Game/Story/Tutorial/TutorialProcessorFabric.h"

#include "Game/Data/Sections/TutorialStepConfig.h"

#include <stdexcept>
#include <typeindex>
#include <unordered_map>

namespace Game {

Task<> ITutorialStepProcessor::HookAsync(CancellationToken)
{
    // Not a coroutine, so the error comes at the call itself and not at the await.
    throw std::logic_error("This step has no hook");
}

namespace TutorialProcessorFabric {
namespace {

std::unordered_map<std::type_index, Maker>& Makers()
{
    // Built on first use, so Add works even during static initialisation.
    static std::unordered_map<std::type_index, Maker> makers;
    return makers;
}

} // namespace

void Add(const std::type_info& kind, Maker maker)
{
    // Adding a kind a second time replaces its maker.
    Makers().insert_or_assign(kind, maker);
}

Owned<ITutorialStepProcessor> GetTutorialProcessor(const TutorialStepConfig& stepConfig, const std::string& lineId)
{
    const auto found = Makers().find(typeid(stepConfig));
    if (found == Makers().end())
        throw std::out_of_range("stepConfig: no processor is registered for " + stepConfig.Kind());
    return found->second(stepConfig, lineId);
}

} // namespace TutorialProcessorFabric

} // namespace Game
