#pragma once

#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Sections/TutorialStepConfig.h"

namespace Game {

/// The base of the steps that open or drive a quest.
struct QuestStepConfig : TutorialStepConfig, IActivateQuestStep {
    std::shared_ptr<QuestConfigBase> Quest;

    std::shared_ptr<const QuestConfigBase> GetQuest() const final { return Quest; }

    /// Throws unless there is a quest, and one with a target.
    const Target& QuestTarget() const;

protected:
    /// The id that follows from the quest alone. Empty without one.
    std::string LegacyQuestId() const;
};
BOOST_DESCRIBE_STRUCT(QuestStepConfig, (TutorialStepConfig), (Quest))

} // namespace Game
