#pragma once

#include "Game/Data/Values/Price.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <map>
#include <string>
#include <vector>

namespace Game {

struct LevelUpConfig {
    /// The segment of the main line that completes the level before.
    std::string QuestId;
    Price Reward;
    /// What the popup shows as unlocked: keys of `LevelUpContent::ResultIcons`.
    std::vector<std::string> ResultIcons;
};
BOOST_DESCRIBE_STRUCT(LevelUpConfig, (), (QuestId, Reward, ResultIcons))

struct ResultIconConfig {
    /// A text's key.
    std::string Title;
    AssetLink<Sprite> Icon;
};
BOOST_DESCRIBE_STRUCT(ResultIconConfig, (), (Title, Icon))

/// The section "LevelUp".
struct LevelUpContent {
    /// By the prison level that is reached, from 2 on.
    std::map<int, LevelUpConfig> LevelUps;
    std::map<std::string, ResultIconConfig> ResultIcons;
};
BOOST_DESCRIBE_STRUCT(LevelUpContent, (), (LevelUps, ResultIcons))

} // namespace Game
