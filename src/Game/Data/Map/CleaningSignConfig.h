/*
 * Places one cleaning sign by its template, as a plain value without BaseConfig.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

struct CleaningSignConfig {
    Vector3 Position;
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(CleaningSignConfig, (), (Position, Rotation, TemplateLink))

} // namespace Game
