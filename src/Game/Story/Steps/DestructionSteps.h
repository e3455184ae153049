#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"

#include <vector>

namespace Game {

/// Puts arrows over rubble, which stay until the segment ends.
struct ShowObjectsStep final : TutorialStepConfig {
    std::string ObjectIdPrefix;
};
BOOST_DESCRIBE_STRUCT(ShowObjectsStep, (TutorialStepConfig), (ObjectIdPrefix))

/// Points at single pieces of rubble, and shows the first.
struct GetClothStep final : TutorialStepConfig {
    std::vector<Target> Targets;
};
BOOST_DESCRIBE_STRUCT(GetClothStep, (TutorialStepConfig), (Targets))

/// The quest to clear all rubble whose ids begin alike.
struct DestructObjectsStep final : QuestStepConfig, IAlwaysSkipStep {
    enum class DestructBehaviour { All, StartQuest, FinishQuest };
    BOOST_DESCRIBE_NESTED_ENUM(DestructBehaviour, All, StartQuest, FinishQuest)

    std::string Level;
    std::string ObjectIdPrefix;
    /// The quest may be opened by one step and awaited by another.
    DestructBehaviour Behaviour = DestructBehaviour::All;
    bool ShowNavigation = false;

    std::string GetQuestId() const override;
    std::string GetLevel(const CurrentLevel&) const override { return Level; }
};
BOOST_DESCRIBE_STRUCT(DestructObjectsStep, (QuestStepConfig), (Level, ObjectIdPrefix, Behaviour, ShowNavigation))

/// The quest to strike at rubble, even with a hammer that is too weak.
struct HitAttemptStep final : QuestStepConfig {
    std::string Level;
    std::string ObjectIdPrefix;
    /// The piece that the arrow points at.
    std::string MainObjectId;
    bool ShowNavigation = false;

    std::string GetQuestId() const override;
    std::string GetLevel(const CurrentLevel&) const override { return Level; }
};
BOOST_DESCRIBE_STRUCT(HitAttemptStep, (QuestStepConfig), (Level, ObjectIdPrefix, MainObjectId, ShowNavigation))

/// The quest to burn thorns, until they or the gas are gone.
struct DestructFlammableObjectsStep final : QuestStepConfig {
    std::string ManualId;
    std::string ObjectIdPrefix;

    std::string GetQuestId() const override { return "clear_flammable_" + ManualId; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.ExpeditionId(); }
    bool OpensOnWrongLevel() const override { return false; }
};
BOOST_DESCRIBE_STRUCT(DestructFlammableObjectsStep, (QuestStepConfig), (ManualId, ObjectIdPrefix))

void RegisterDestructionSteps();

} // namespace Game
