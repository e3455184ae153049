#include "Game/Story/Steps/DestructionSteps.h"

#include "Game/Story/Tutorial/StepProcessor.h"

namespace Game {

namespace {

/// Each of the words is taken out everywhere before the next is looked for.
std::string Without(std::string text, std::initializer_list<std::string_view> words)
{
    for (const std::string_view word : words) {
        for (size_t at = text.find(word); at != std::string::npos; at = text.find(word, at))
            text.erase(at, word.size());
    }
    return text;
}

} // namespace

std::string DestructObjectsStep::GetQuestId() const
{
    return "clear_" + Without(ObjectIdPrefix, {"Tutorial_", "Tutorial160_", "_Object"});
}

std::string HitAttemptStep::GetQuestId() const
{
    return "hit_attempt_" + Without(ObjectIdPrefix, {"Tutorial_", "_Object"});
}

void RegisterDestructionSteps()
{
    RegisterStep<ShowObjectsStep>();
    RegisterStep<GetClothStep>();
    RegisterStep<DestructObjectsStep>();
    RegisterStep<HitAttemptStep>();
    RegisterStep<DestructFlammableObjectsStep>();
}

} // namespace Game
