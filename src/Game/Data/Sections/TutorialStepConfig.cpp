/*
 * Finds the level on which a step's quest is played, and gives steps their names and legacy ids.
 * The quest's type at run time picks the case. A quest that fits none throws, whereas
 * `LegacyQuestId` answers a missing quest with an empty text.
 */
#include "Game/Data/Sections/TutorialStepConfig.h"

#include "Engine/Core/TypeName.h"
#include "Game/Data/Sections/LegacyIdResolver.h"
#include "Game/Data/Sections/QuestStepConfig.h"

#include <stdexcept>

namespace Game {

// Though pure virtual, it needs a body: the destructor of each derived record calls it.
TutorialStepConfig::~TutorialStepConfig() = default;

std::string TutorialStepConfig::Kind() const
{
    return TypeName(typeid(*this));
}

std::string IActivateQuestStep::GetLevel(const CurrentLevel& here) const
{
    const std::shared_ptr<const QuestConfigBase> quest = GetQuest();
    if (const auto* aimed = dynamic_cast<const QuestConfigWithTargetBase*>(quest.get()))
        return aimed->Target.Level;
    // Such a quest gives a mode instead of a level, so the current level serves if its mode
    // matches.
    if (const auto* receive = dynamic_cast<const ReceiveInventoryItemQuestConfig*>(quest.get()))
        return receive->GameMode == here.Mode ? here.Id : CurrentLevel::AnyExpedition;
    throw std::runtime_error("No Way To Understand Which Map this quest must be executed " + GetQuestId());
}

const Target& QuestStepConfig::QuestTarget() const
{
    const auto* aimed = dynamic_cast<const QuestConfigWithTargetBase*>(Quest.get());
    if (!aimed)
        throw std::runtime_error(Kind() + " needs a quest with a target");
    return aimed->Target;
}

std::string QuestStepConfig::LegacyQuestId() const
{
    return Quest ? LegacyIdResolver::GetIdByQuest(*Quest) : "";
}

} // namespace Game
