#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"

namespace Game {

/// The quest to pick up the flamethrower, which comes with a full tank.
struct PickUpFlamethrowerStep final : QuestStepConfig {
    std::string GetQuestId() const override { return "pick_up_flamethrower"; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.ExpeditionId(); }
    bool OpensOnWrongLevel() const override { return false; }
};
BOOST_DESCRIBE_STRUCT(PickUpFlamethrowerStep, (QuestStepConfig), ())

/// Empties the tank, for the quest to refuel.
struct FillUpFlamethrowerStep final : QuestStepConfig {
    std::string ManualId;

    std::string GetQuestId() const override { return "fill_up_flamethrower_" + ManualId; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.ExpeditionId(); }
    bool OpensOnWrongLevel() const override { return false; }
};
BOOST_DESCRIBE_STRUCT(FillUpFlamethrowerStep, (QuestStepConfig), (ManualId))

/// Leads the player to his free try of the hammer booster, unless he has had it. With little left of the rubble before
/// him, it waits for the next of these steps.
struct ShowToolBoosterButtonStep final : TutorialStepConfig {
    std::string ObjectIdPrefix;
};
BOOST_DESCRIBE_STRUCT(ShowToolBoosterButtonStep, (TutorialStepConfig), (ObjectIdPrefix))

/// Brings a booster's stand out.
struct ShowBoosterPlaceStep final : TutorialStepConfig {
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(ShowBoosterPlaceStep, (TutorialStepConfig), (Target))

/// Takes a booster's stand away.
struct HideBoosterPlaceStep final : TutorialStepConfig {
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(HideBoosterPlaceStep, (TutorialStepConfig), (Target))

void RegisterToolSteps();

} // namespace Game
