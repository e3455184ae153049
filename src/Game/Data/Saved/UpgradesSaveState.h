#pragma once

#include "Game/Data/Values/Cost.h"
#include "Game/Data/Values/UpgradeStage.h"

#include <tsl/ordered_map.h>

#include <memory>
#include <optional>

namespace Game {

/// How far the prison is built. The maps go by object id; the lists are in the order of unlocking.
struct UpgradesSaveState {
    /// An object that is missing is at stage 0.
    tsl::ordered_map<std::string, int> Stages;
    /// What was paid towards the object's next stage.
    tsl::ordered_map<std::string, std::shared_ptr<Game::Cost>> Spent;
    /// The visual options that were placed in cells.
    std::vector<std::string> Options;
    std::vector<UpgradeStage> StagesUnlockedByTutorial;
    std::vector<std::string> WorkersUnlockedByTutorial;
    std::vector<std::string> UnlockedCraftItems;
    std::optional<std::string> CurrentExpeditionItem;
    /// What was left to pay, in saves before 1.12.0. Only their migration reads it.
    tsl::ordered_map<std::string, std::shared_ptr<Game::Cost>> Cost;
};
BOOST_DESCRIBE_STRUCT(UpgradesSaveState, (),
                      (Stages, Spent, Options, StagesUnlockedByTutorial, WorkersUnlockedByTutorial, UnlockedCraftItems,
                       CurrentExpeditionItem, Cost))

} // namespace Game
