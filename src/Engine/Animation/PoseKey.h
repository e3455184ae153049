#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Render/ModelClip.h"

#include <boost/describe.hpp>

#include <optional>

namespace Engine {

/// Where an object is at some time, relative to its parent, as written by hand. What a key leaves out is governed by
/// the other keys; what all leave out stays as it is.
struct PoseKey {
    /// Seconds.
    float At = 0;
    std::optional<Vector3> Position;
    /// Euler angles. Each goes its own way, so 0 to 360 is a whole turn.
    std::optional<Vector3> Rotation;
    std::optional<Vector3> Scale;
    /// Of the way to this key.
    Engine::Ease Ease = Engine::Ease::Linear;
};
BOOST_DESCRIBE_STRUCT(PoseKey, (), (At, Position, Rotation, Scale, Ease))

/// Turns keys into a track like those that come with models. Throws unless they are in the order of their times.
NodeTrack BakeTrack(const std::vector<PoseKey>& keys);

} // namespace Engine
