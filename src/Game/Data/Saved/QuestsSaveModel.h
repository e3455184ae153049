#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct QuestSaveModel {
    std::string ID;
    /// It was completed as the main quest, or skipped.
    bool RewardGranted = false;
    /// Its stars have flown to the level bar.
    bool RewardShown = false;
    /// Seconds.
    float TimeSpend = 0;
};
BOOST_DESCRIBE_STRUCT(QuestSaveModel, (), (ID, RewardGranted, RewardShown, TimeSpend))

/// Saved under "QuestSaveData". Of two records with one id, the first counts.
struct QuestsSaveModel {
    std::vector<QuestSaveModel> Quests;
};
BOOST_DESCRIBE_STRUCT(QuestsSaveModel, (), (Quests))

} // namespace Game
