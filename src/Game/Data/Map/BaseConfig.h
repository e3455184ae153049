#pragma once

#include "Engine/Core/Math.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

#include <boost/describe.hpp>

namespace Game {

/// Anything that a level places. Positions and rotations in these records are those of the world. A level is read once
/// and never changed, so an entity may keep a reference to its record.
struct BaseConfig {
    /// By this, saves, sections and the searches know it. Unique within a level.
    std::string ID;
};
BOOST_DESCRIBE_STRUCT(BaseConfig, (), (ID))

} // namespace Game
