#include "Engine/Render/Views.h"

#include "Engine/Render/Camera.h"
#include "Engine/Scene/SceneObject.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Engine {
namespace {

/// Shadows fall on nothing higher, and on nothing further from the camera.
constexpr float TallestReceiver = 3;
constexpr float ShadowReach = 80;

using Corners = std::array<Vector3, 8>;

/// Where the edges of the camera's view meet the ground and the height of the tallest things.
Corners SeenGround(const Camera& camera)
{
    const Vector3 eye = camera.Object().Position();
    const float reach = std::min(ShadowReach, camera.FarPlane());
    Corners corners;
    auto corner = corners.begin();
    for (const Vector2& edge : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 0), Vector2(1, 1)}) {
        const Vector3 ray = camera.ViewportToWorldPoint(Vector3(edge, 1)) - eye;
        for (const float height : {0.f, TallestReceiver})
            *corner++ = eye + ray * (ray.y < 0 ? glm::clamp((height - eye.y) / ray.y, 0.f, reach) : reach);
    }
    return corners;
}

Bounds BoundsOf(const Corners& corners, const Matrix& turn)
{
    Vector3 min(std::numeric_limits<float>::max()), max = -min;
    for (const Vector3& corner : corners) {
        const Vector3 turned = turn * Vector4(corner, 1);
        min = glm::min(min, turned);
        max = glm::max(max, turned);
    }
    return Bounds::Between(min, max);
}

float RoundedUp(float value, float step)
{
    return std::ceil(value / step) * step;
}

Matrix SunView(const Corners& ground, Vector3 toSun, int texels, int margin)
{
    const Matrix turn = glm::mat4_cast(glm::conjugate(LookRotation(-toSun)));
    const Bounds seen = BoundsOf(ground, turn);

    // A cube: with one scale for all axes, the shader can tell the slope of a face from its normal. Its size changes in
    // steps, or rounding would change it in every frame.
    constexpr float RoomForSoftEdges = 0.5f;
    const float side = RoundedUp(std::max({seen.size.x, seen.size.y, seen.size.z}) + RoomForSoftEdges, 0.5f);
    const float step = side / static_cast<float>(texels) * static_cast<float>(margin);
    const Vector3 min = glm::floor((seen.center - side / 2) / step) * step, max = min + side + step;
    return glm::orthoLH_NO(min.x, max.x, min.y, max.y, min.z, max.z) * turn;
}

Matrix ViewFromAbove(Vector2 middle, float side)
{
    constexpr float Heights = Views::HighestSurroundings - Views::LowestSurroundings;
    return {Vector4(2 / side, 0, 0, 0), Vector4(0, 0, -2 / Heights, 0), Vector4(0, 2 / side, 0, 0),
            Vector4(-middle * 2.f / side, 1 + 2 * Views::LowestSurroundings / Heights, 1)};
}

} // namespace

Views::Views(const Camera& viewer, Vector3 sunDirection, int shadowMapSize)
    : eye(viewer.Object().GetPose()), camera(viewer.WorldToClip()), toSun(Normalized(sunDirection))
{
    const Corners ground = SeenGround(viewer);
    const int margin = std::max(shadowMapSize / 4, 1);
    sun = SunView(ground, toSun, shadowMapSize, margin);
    sunTexels = shadowMapSize + margin;

    constexpr float Step = 8, LargestSide = 128;
    const Bounds seen = BoundsOf(ground, Matrix(1));
    aboveSide = std::min(RoundedUp(std::max(seen.size.x, seen.size.z) + Step + 2, Step), LargestSide);
    above = ViewFromAbove(glm::round(Vector2(seen.center.x, seen.center.z) / Step) * Step, aboveSide);
}

} // namespace Engine
