#include "Engine/Physics/Walls.h"

#include <algorithm>
#include <array>
#include <limits>

namespace Engine {
namespace {

// Well above the rounding of positions in a level, well below the shortest move.
constexpr float Tolerance = 2e-4f;
constexpr float ShortestStride = 0.01f;
constexpr size_t MostLimits = 6;
constexpr int EscapeDirections = 32;

/// Allows the pushes that go at least `depth` along `normal`.
struct Limit {
    Vector2 normal;
    float depth = 0;

    bool Allows(Vector2 push) const { return glm::dot(push, normal) >= depth - Tolerance / 2; }
};

/// The shortest push that all limits allow. It ends on the line of one, or where those of two cross.
std::optional<Vector2> ShortestPush(std::span<const Limit> limits)
{
    std::optional<Vector2> best;
    const auto consider = [&](Vector2 push) {
        const bool allowed = std::ranges::all_of(limits, [&](const Limit& limit) { return limit.Allows(push); });
        if (allowed && (!best || glm::length(push) < glm::length(*best)))
            best = push;
    };
    for (size_t i = 0; i < limits.size(); ++i) {
        const Vector2 foot = limits[i].normal * limits[i].depth, along = RightOf(limits[i].normal);
        consider(foot);
        for (const Limit& other : limits.first(i))
            if (const float slope = glm::dot(along, other.normal); std::abs(slope) > 1e-3f)
                consider(foot + along * (other.depth - glm::dot(foot, other.normal)) / slope);
    }
    return best;
}

} // namespace

// In strides so short that the middle of the circle never gets into a wall, which leaves no doubt about the way out.
Vector2 Walls::Slide(Vector2 from, Vector2 motion) const
{
    const int strides = static_cast<int>(std::ceil(glm::length(motion) / std::max(_radius / 4, ShortestStride)));
    for (int i = 0; i < strides; ++i) {
        const Vector2 stride = motion / static_cast<float>(strides);
        const std::optional<Vector2> next = PushedOut(from + stride);
        if (!next || glm::dot(*next - from, stride) <= 0)
            break;
        from = *next;
    }
    return from;
}

Vector2 Walls::Escape(Vector2 from, float farthest) const
{
    if (const auto pushed = PushedOut(from); pushed && glm::distance(from, *pushed) <= _radius)
        return *pushed;

    for (float distance = ShortestStride; distance < farthest; distance = distance * 1.05f + ShortestStride) {
        for (int i = 0; i < EscapeDirections; ++i) {
            const float angle = glm::two_pi<float>() * static_cast<float>(i) / EscapeDirections;
            const Vector2 spot = from + Vector2(std::cos(angle), std::sin(angle)) * distance;
            if (IsFree(spot) && !CrossesFurtherWall(from, spot))
                return spot;
        }
    }
    return from;
}

float Walls::DistanceToWayOn(Vector2 from, Vector2 ahead, Vector2 aside) const
{
    constexpr float Stride = 0.1f, LeastProgress = 0.7f;
    for (float gone = Stride; gone < FarthestAside + Stride / 2; gone += Stride) {
        const Vector2 next = Slide(from, aside * Stride);
        if (glm::dot(next - from, aside) < Stride / 2)
            break;
        from = next;
        if (IsFree(from + ahead * Stride) && glm::dot(Slide(from, ahead * WayOn) - from, ahead) > LeastProgress * WayOn)
            return gone;
    }
    return std::numeric_limits<float>::infinity();
}

const Footprint* Walls::DeepestAt(Vector2 point) const
{
    const Footprint* deepest = nullptr;
    float least = _radius - Tolerance;
    for (const Footprint& wall : _walls) {
        if (const float distance = wall.DistanceTo(point); distance < least) {
            least = distance;
            deepest = &wall;
        }
    }
    return deepest;
}

// The deepest wall first, and others only if they are still in the way then: so the corner of the next box in a row is
// never felt. All that were met limit the push together, so a nook has one answer and nothing swings between its sides.
std::optional<Vector2> Walls::PushedOut(Vector2 wanted) const
{
    std::array<Limit, MostLimits> limits;
    Vector2 push;
    for (size_t count = 0; count < MostLimits; ++count) {
        const Footprint* wall = DeepestAt(wanted + push);
        if (!wall)
            return wanted + push;

        const Vector2 away = wall->FromRectangle(wanted + push);
        const float distance = glm::length(away);
        if (distance < Tolerance)
            break;
        const Vector2 normal = away / distance;
        limits[count] = {normal, glm::dot(push, normal) + _radius + wall->radius - distance};

        const std::optional<Vector2> shortest = ShortestPush(std::span(limits).first(count + 1));
        if (!shortest)
            break;
        push = *shortest;
    }
    return std::nullopt;
}

bool Walls::CrossesFurtherWall(Vector2 from, Vector2 to) const
{
    const float length = glm::distance(from, to);
    const auto crosses = [&](const Footprint& wall) {
        for (float gone = 0; gone < length;) {
            const float gap = wall.DistanceTo(Lerp(from, to, gone / length));
            if (gap < ShortestStride)
                return true;
            gone += gap;
        }
        return false;
    };
    // A wall that he only leans on is a further one: he must not come out on its other side.
    return std::ranges::any_of(_walls, [&](const Footprint& wall) {
        return wall.DistanceTo(from) > _radius - 2 * Tolerance && crosses(wall);
    });
}

} // namespace Engine
