/*
 * Plain data for a bed in a cell, with the lamps and the spots of dirt that go with it. The bed
 * has two poses, one for itself and one for the prisoner who uses it.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"
#include "Game/Data/Map/CleaningPointConfig.h"

namespace Game {

struct CellPlaceLampIndicatorConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(CellPlaceLampIndicatorConfig, (BaseConfig), (Position, Rotation, TemplateLink))

/// A bed.
struct CellPlaceConfig : BaseConfig {
    Vector3 Position;
    Quaternion Rotation;
    /// Where the prisoner walks to, to lie down. It lies on walkable ground.
    Vector3 PrisonerInteractionPosition;
    // Separate from `Rotation`, so the prisoner can face another way than the bed.
    Quaternion PrisonerInteractionRotation;
    // Each point carries its own action point and standing place. The list may be empty.
    std::vector<CleaningPointConfig> CleaningPoints;
    std::vector<CellPlaceLampIndicatorConfig> LampIndicators;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(CellPlaceConfig, (BaseConfig),
                      (Position, Rotation, PrisonerInteractionPosition, PrisonerInteractionRotation, CleaningPoints,
                       LampIndicators, TemplateLink))

} // namespace Game
