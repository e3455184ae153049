#pragma once

#include "Game/Data/Values/Cost.h"
#include "Game/Data/Values/UpgradeCondition.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

#include <map>
#include <memory>
#include <string>

namespace Game {

/// What it takes to get from one stage of an object to the next.
struct UpgradeV2Stage {
    /// Its building time may be skipped for nothing.
    bool IsFreeSkip = false;
    /// For a stage that costs nothing: the camera looks at the object before it changes.
    bool FocusOnUpgrade = false;
    std::string CurrencyReceiverAnalyticsPlacement;
    UpgradeCondition ConditionForUpgrade{UpgradeCondition::Type::None};
    /// What the tooltip of a caravan car says is missing.
    UpgradeCondition TooltipCondition{UpgradeCondition::Type::None};
    /// It makes better what the player has already, and `IconLink` shows that.
    bool IsImprovement = false;
    AssetLink<Sprite> IconLink;
    /// A text's key.
    std::string Title;
    /// Never null. Cost trackers share it.
    std::shared_ptr<const Cost> UpgradePrice = std::make_shared<Cost>();
    /// Seconds of building once the goods are delivered. Without any, the stage is paid at a pay spot.
    int UpgradeDuration = 0;
};
BOOST_DESCRIBE_STRUCT(UpgradeV2Stage, (),
                      (IsFreeSkip, FocusOnUpgrade, CurrencyReceiverAnalyticsPlacement, ConditionForUpgrade,
                       TooltipCondition, IsImprovement, IconLink, Title, UpgradePrice, UpgradeDuration))

struct UpgradeV2Building {
    /// By the index of the stage that is left, from 0 on.
    std::map<int, UpgradeV2Stage> Stages;
};
BOOST_DESCRIBE_STRUCT(UpgradeV2Building, (), (Stages))

/// The section "UpgradesV2": the stages of every object that can be bought or improved.
struct UpgradesV2Content {
    /// By the id under which the object's progress is saved.
    std::map<std::string, UpgradeV2Building> Buildings;

    /// Both throw for what is not listed.
    const UpgradeV2Building& GetBuilding(const std::string& id) const;
    const UpgradeV2Stage& GetStage(const std::string& id, int stageIndex) const;
};
BOOST_DESCRIBE_STRUCT(UpgradesV2Content, (), (Buildings))

} // namespace Game
