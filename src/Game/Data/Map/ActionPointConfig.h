#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

enum class ActionPointType {
    Registration = 0,
    Cleaning = 1,
    ProductionStation = 4,
    NeedsStation = 5,
    SupplyUnit = 6,
    Fix = 7,
    Safe = 8,
    RescueWorker = 9,
    ExpeditionsTravel = 10,
    GasStation = 11,
    ExpeditionsBox = 12,
    None = 100
};
BOOST_DESCRIBE_ENUM(ActionPointType, Registration, Cleaning, ProductionStation, NeedsStation, SupplyUnit, Fix, Safe,
                    RescueWorker, ExpeditionsTravel, GasStation, ExpeditionsBox, None)

struct ActionPointIndicatorConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(ActionPointIndicatorConfig, (BaseConfig), (Position, Rotation, TemplateLink))

/// A spot on the floor where standing gets something done.
struct ActionPointConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
    std::optional<Game::ActionPointIndicatorConfig> ActionPointIndicatorConfig;
    /// Progress shows on the floating indicator, not on the ring.
    bool IsNeedToIndicator = false;
    bool HideFloorIndicator = false;
    Game::ActionPointType ActionPointType = Game::ActionPointType::Registration;
    /// Only who walks in counts, and must leave before he counts again.
    bool TriggerEnterRequired = false;
    /// Only who stands still counts.
    bool InteractOnStop = false;
    bool KeepProgressOnExit = false;
    /// Else the point turns itself off when it is complete.
    bool KeepOnComplete = false;
    bool HideProgressFill = false;
};
BOOST_DESCRIBE_STRUCT(ActionPointConfig, (BaseConfig),
                      (Position, Rotation, TemplateLink, ActionPointIndicatorConfig, IsNeedToIndicator,
                       HideFloorIndicator, ActionPointType, TriggerEnterRequired, InteractOnStop, KeepProgressOnExit,
                       KeepOnComplete, HideProgressFill))

} // namespace Game
