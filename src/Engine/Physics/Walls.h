#pragma once

#include "Engine/Physics/Footprint.h"

#include <span>

namespace Engine {

/// How a circle moves among footprints: the geometry behind `CharacterController`.
class Walls {
public:
    Walls(std::span<const Footprint> walls, float radius) : _walls(walls), _radius(radius) {}

    bool IsFree(Vector2 point) const { return !DeepestAt(point); }

    /// Where a move from a free point ends.
    Vector2 Slide(Vector2 from, Vector2 motion) const;

    /// The nearest free point that does not lie behind a further wall, or the point itself if there is none.
    Vector2 Escape(Vector2 from, float farthest) const;

    /// How far one must go aside until the way goes on ahead, or infinity if that is too far. Both are directions.
    float DistanceToWayOn(Vector2 from, Vector2 ahead, Vector2 aside) const;
    static constexpr float FarthestAside = 1;
    /// So far it must go on.
    static constexpr float WayOn = 1;

private:
    const Footprint* DeepestAt(Vector2 point) const;
    std::optional<Vector2> PushedOut(Vector2 wanted) const;
    bool CrossesFurtherWall(Vector2 from, Vector2 to) const;

    std::span<const Footprint> _walls;
    float _radius;
};

} // namespace Engine
