#pragma once

#include "Engine/Navigation/NavPath.h"
#include "Game/Base/Prelude.h"

#include <optional>
#include <span>

namespace Game {

struct PathSegment {
    Vector3 From;
    Vector3 To;
    float Lenght = 0;
};

/// The piece of a Catmull-Rom spline from `P1` to `P2`. With an `Alpha` of 0.5 it makes no loops at sharp corners.
struct CatmullRomCurve {
    Vector3 P0, P1, P2, P3;
    float Alpha = 0.5f;

    /// From 0 to 1.
    Vector3 GetPoint(float t) const;
};

/// A way over the navigation mesh, rounded off and cut into steps of about a metre. Working it out again allocates
/// nothing.
class NavigationPath {
public:
    static constexpr size_t MaxCorners = 32;

    /// If the target is cut off, it leads as near as one can get. If there is no way at all, it stays as it was.
    void Evaluate(Vector3 start, Vector3 target);
    void SetCorners(std::span<const Vector3> corners);

    float PathLength() const { return _pathLength; }
    const std::vector<PathSegment>& PathList() const { return _pathList; }

private:
    void ThinCorners();
    void SmoothCorners();

    NavPath _meshPath;
    std::vector<Vector3> _corners;
    std::vector<PathSegment> _pathList;
    float _pathLength = 0;
};

namespace NavMeshHelper {

/// The nearest point where one can walk, if it is no farther than that.
std::optional<Vector3> IsOnNavMesh(Vector3 targetPosition, float maxDistance);

/// Whether one can walk to such a point.
bool IsReachableViaNavmesh(Vector3 targetPosition, Vector3 fromPosition, float maxDistance);

} // namespace NavMeshHelper

} // namespace Game
