#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/QuestStepConfig.h"

namespace Game {

/// The quest to start crafting an item.
struct BuyCraftStep final : QuestStepConfig {
    std::string ItemId;
    /// The workshop.
    Game::Target Target;
    bool Finger = false;

    std::string GetQuestId() const override { return "craft_" + ItemId; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.Id; }
};
BOOST_DESCRIBE_STRUCT(BuyCraftStep, (QuestStepConfig), (ItemId, Target, Finger))

/// The quest to wait for it.
struct WaitCraftStep final : QuestStepConfig {
    std::string ItemId;
    /// The workshop.
    Game::Target Target;

    std::string GetQuestId() const override { return "wait_" + ItemId; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.Id; }
};
BOOST_DESCRIBE_STRUCT(WaitCraftStep, (QuestStepConfig), (ItemId, Target))

/// The quest to collect it.
struct FinishCraftStep final : QuestStepConfig {
    std::string ItemId;
    /// The workshop.
    Game::Target Target;
    bool Finger = false;

    std::string GetQuestId() const override { return "collect_" + ItemId; }
    std::string GetLevel(const CurrentLevel& here) const override { return here.Id; }
};
BOOST_DESCRIBE_STRUCT(FinishCraftStep, (QuestStepConfig), (ItemId, Target, Finger))

void RegisterCraftSteps();

} // namespace Game
