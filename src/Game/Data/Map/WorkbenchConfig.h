#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/BaseStageConfig.h"
#include "Game/Data/Map/CurrencyReceiverPlaceConfig.h"
#include "Game/Data/Map/InteractionTooltipZoneConfig.h"

namespace Game {

struct ToolsUpgradePointStageConfig : BaseStageConfig {};
BOOST_DESCRIBE_STRUCT(ToolsUpgradePointStageConfig, (BaseStageConfig), ())

struct ToolsUpgradePointConfig : BaseConfig {
    /// One for each level of the hammer.
    std::vector<ToolsUpgradePointStageConfig> StageConfigs;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
    Vector3 Position;
    Quaternion Rotation;
    InteractionTooltipZoneConfig InteractionTooltipZone;
};
BOOST_DESCRIBE_STRUCT(ToolsUpgradePointConfig, (BaseConfig),
                      (StageConfigs, CurrencyReceiverPlace, Position, Rotation, InteractionTooltipZone))

struct WorkbenchStageConfig : BaseStageConfig {
    std::vector<ToolsUpgradePointConfig> ToolsUpgradePoints;
};
BOOST_DESCRIBE_STRUCT(WorkbenchStageConfig, (BaseStageConfig), (ToolsUpgradePoints))

struct WorkbenchConfig : BaseConfig {
    AssetLink<Template> TemplateLink;
    Vector3 Position;
    Quaternion Rotation;
    std::vector<WorkbenchStageConfig> WorkbenchStages;
    std::optional<CurrencyReceiverPlaceConfig> CurrencyReceiverPlace;
};
BOOST_DESCRIBE_STRUCT(WorkbenchConfig, (BaseConfig),
                      (TemplateLink, Position, Rotation, WorkbenchStages, CurrencyReceiverPlace))

} // namespace Game
