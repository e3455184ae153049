/*
 * Places one decoration made from a template, with a scale of its own besides position and
 * rotation.
 */
#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

struct DecorConfig : BaseConfig {
    Vector3 Position;
    Vector3 LocalScale{1};
    Quaternion Rotation;
    AssetLink<Template> TemplateLink;
};
BOOST_DESCRIBE_STRUCT(DecorConfig, (BaseConfig), (Position, LocalScale, Rotation, TemplateLink))

} // namespace Game
