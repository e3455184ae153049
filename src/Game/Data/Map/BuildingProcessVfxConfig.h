#pragma once

#include "Game/Data/Map/BaseConfig.h"

namespace Game {

/// The effect that is shown while a stage is being built.
struct BuildingProcessVfxConfig {
    AssetLink<Template> VfxTemplate;
    Vector3 Scale{1};
};
BOOST_DESCRIBE_STRUCT(BuildingProcessVfxConfig, (), (VfxTemplate, Scale))

} // namespace Game
