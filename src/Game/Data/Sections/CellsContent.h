#pragma once

#include "Game/Data/Values/UpgradeCondition.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

enum class UpgradeOptionRewardType { Xp = 2, PayMultiplier = 4 };
BOOST_DESCRIBE_ENUM(UpgradeOptionRewardType, Xp, PayMultiplier)

/// One look that the player can choose for what a stage adds to a cell.
struct CellUpgradeOptionConfig {
    AssetLink<Sprite> IconLink;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(CellUpgradeOptionConfig, (), (IconLink, TemplateLink))

struct CellUpgradeConfig {
    /// On what a prisoner pays for a bed of this stage, and for one with the premium look.
    float PayMultiplier = 0;
    float PayMultiplierRv = 0;
    int Xp = 0;
    /// The title of the popup.
    std::string UpgradeLocalizationKey;
    /// The last one is the premium look.
    std::vector<CellUpgradeOptionConfig> Options;
};
BOOST_DESCRIBE_STRUCT(CellUpgradeConfig, (), (PayMultiplier, PayMultiplierRv, Xp, UpgradeLocalizationKey, Options))

/// How the popup shows one kind of reward.
struct CellUpgradeRewardConfig {
    UpgradeOptionRewardType Type{};
    AssetLink<Sprite> Icon;
    /// With "{0}" for the value.
    std::string TextFormat;
};
BOOST_DESCRIBE_STRUCT(CellUpgradeRewardConfig, (), (Type, Icon, TextFormat))

/// The section "Cells".
struct CellsContent {
    /// Cells get dirty again and again once the object `ID` has reached the stage `Level`.
    UpgradeCondition RepeatCleanUpgradeCondition;
    /// The first entry is for stage 1.
    std::vector<CellUpgradeConfig> PayByLevel;
    std::vector<CellUpgradeRewardConfig> OptionRewards;
};
BOOST_DESCRIBE_STRUCT(CellsContent, (), (RepeatCleanUpgradeCondition, PayByLevel, OptionRewards))

} // namespace Game
