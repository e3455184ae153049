#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Saved/PlayerSaveData.h"
#include "Game/Data/Sections/QuestStepConfig.h"

namespace Game {

/// The quest to go to another level. It is done when the line comes to this step there.
struct GoToLevelStep final : QuestStepConfig {
    std::string ManualId;
    std::string Level;

    std::string GetQuestId() const override { return "goto_" + Level + "_" + ManualId; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.Id; }
};
BOOST_DESCRIBE_STRUCT(GoToLevelStep, (QuestStepConfig), (ManualId, Level))

/// The quest to walk up to its own target.
struct ReachNavigationPointStep final : QuestStepConfig {
    float ReachDistance = 1;

    std::string GetQuestId() const override { return "reach_" + (Quest ? QuestTarget().EntityId : ""); }
};
BOOST_DESCRIBE_STRUCT(ReachNavigationPointStep, (QuestStepConfig), (ReachDistance))

/// Chooses where the player stands when the level is next built.
struct SetPlayerSpawnPositionStep final : TutorialStepConfig {
    Game::PlayerSpawnPosition PlayerSpawnPosition = Game::PlayerSpawnPosition::Tutorial;
};
BOOST_DESCRIBE_STRUCT(SetPlayerSpawnPositionStep, (TutorialStepConfig), (PlayerSpawnPosition))

void RegisterNavigationSteps();

} // namespace Game
