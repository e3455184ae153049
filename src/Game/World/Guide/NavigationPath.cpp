/*
 * Turns a start and a target into short segments for the guide path. The target is snapped to the
 * walkable mesh, a route is found, and its corners are capped in number, thinned and rounded off
 * by a spline that is sampled step by step. Corners and segments are members, so their memory is
 * reused from one evaluation to the next. The free helpers put similar questions to the mesh
 * without keeping a path.
 */
#include "Game/World/Guide/NavigationPath.h"

#include "Engine/Navigation/NavMesh.h"

#include <algorithm>

namespace Game {

namespace {

constexpr float MinCornerDistance = 2;

AreaMask WalkableArea()
{
    return NavMesh::Current().MaskOf(NavMesh::DefaultArea);
}

} // namespace

Vector3 CatmullRomCurve::GetPoint(float t) const
{
    // Knots are spaced by the distance to the power of `Alpha`: with 0.5, points 4 apart are 2
    // apart in knots.
    const auto knotSpan = [this](Vector3 from, Vector3 to) { return std::pow(glm::distance(from, to), Alpha); };
    const float k0 = 0;
    const float k1 = k0 + knotSpan(P0, P1);
    const float k2 = k1 + knotSpan(P1, P2);
    const float k3 = k2 + knotSpan(P2, P3);

    // The pyramid of Barry and Goldman. At the ends of a path two points are the same, and so are their knots.
    const auto safeLerp = [u = Lerp(k1, k2, t)](float a, float b, Vector3 from, Vector3 to) {
        return std::abs(a - b) < 0.001f ? to : Lerp(from, to, (u - a) / (b - a));
    };
    const Vector3 a1 = safeLerp(k0, k1, P0, P1);
    const Vector3 a2 = safeLerp(k1, k2, P1, P2);
    const Vector3 a3 = safeLerp(k2, k3, P2, P3);
    return safeLerp(k1, k2, safeLerp(k0, k2, a1, a2), safeLerp(k1, k3, a2, a3));
}

void NavigationPath::Evaluate(Vector3 start, Vector3 target)
{
    const std::optional<Vector3> goal = NavMeshHelper::IsOnNavMesh(target, NavMesh::AnyDistance);
    if (goal && NavMesh::Current().FindPath(start, *goal, _meshPath, WalkableArea()) != PathStatus::None)
        SetCorners(_meshPath.corners);
}

void NavigationPath::SetCorners(std::span<const Vector3> corners)
{
    // Beyond the limit the corners nearest the goal are cut, not those nearest the start.
    _corners.assign(corners.begin(), corners.begin() + std::min(corners.size(), MaxCorners));
    ThinCorners();
    SmoothCorners();
}

void NavigationPath::ThinCorners()
{
    // From the goal backward, so that the path lies still while its start moves.
    auto first = _corners.rend();
    // Each kept corner removes all earlier ones less than 2 away. With x at 0, 1.5 and 3, the 3
    // removes 1.5 but spares 0. In this reversed order the survivors gather at the back of the
    // vector, so the leftovers to erase are at its front.
    for (auto kept = _corners.rbegin(); kept != first; ++kept) {
        first = std::remove_if(std::next(kept), first,
                               [&](Vector3 earlier) { return glm::distance(earlier, *kept) < MinCornerDistance; });
    }
    _corners.erase(_corners.begin(), first.base());
}

void NavigationPath::SmoothCorners()
{
    _pathList.clear();
    _pathLength = 0;
    for (size_t i = 0; i + 1 < _corners.size(); ++i) {
        // At either end of the path the missing neighbour is replaced by the end corner itself.
        const CatmullRomCurve curve{_corners[i > 0 ? i - 1 : i], _corners[i], _corners[i + 1],
                                    _corners[std::min(i + 2, _corners.size() - 1)]};
        const float steps = std::ceil(glm::distance(curve.P1, curve.P2));
        // `t` stays below 1, as the next curve begins with the shared corner. Corners 10 apart
        // give samples at 0, 0.1 and so on to 0.9, so the path stops short of the goal. The very
        // first segment runs from the first corner to itself and has no length.
        for (float step = 0; step < steps; ++step) {
            const Vector3 from = _pathList.empty() ? _corners.front() : _pathList.back().To;
            const Vector3 to = curve.GetPoint(step / steps);
            _pathList.push_back({from, to, glm::distance(from, to)});
            _pathLength += _pathList.back().Lenght;
        }
    }
}

std::optional<Vector3> NavMeshHelper::IsOnNavMesh(Vector3 targetPosition, float maxDistance)
{
    return NavMesh::Current().NearestPoint(targetPosition, maxDistance, WalkableArea());
}

bool NavMeshHelper::IsReachableViaNavmesh(Vector3 targetPosition, Vector3 fromPosition, float maxDistance)
{
    const std::optional<Vector3> goal = IsOnNavMesh(targetPosition, maxDistance);
    NavPath path;
    // Only a complete route counts here, whereas `Evaluate` also takes one that stops short.
    return goal && NavMesh::Current().FindPath(fromPosition, *goal, path, WalkableArea()) == PathStatus::Complete;
}

} // namespace Game
