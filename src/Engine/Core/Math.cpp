/*
 * Implements the geometry on top of glm: boxes, blending, steps towards a target, and the
 * conversions between turns, angles and directions. The functions lean on each other: Normalized
 * turns tiny vectors into zero, which LookRotation tests for, and RotateTowards measures with
 * AngleBetween before it blends with Lerp.
 */
#include "Engine/Core/Math.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr float TinySquare = 1e-10f;

} // namespace

Bounds Bounds::Transformed(const Matrix& matrix) const
{
    // With absolute values the contributions of the three sides add up whatever their sign. A
    // quarter turn about y makes a size of (2, 4, 6) into (6, 4, 2).
    const glm::mat3 reach(glm::abs(Vector3(matrix[0])), glm::abs(Vector3(matrix[1])), glm::abs(Vector3(matrix[2])));
    return {Vector3(matrix * Vector4(center, 1)), reach * size};
}

Color Lerp(const Color& from, const Color& to, float t)
{
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

Quaternion Lerp(const Quaternion& from, const Quaternion& to, float t)
{
    // Between two keys of a clip the arc is so short that its chord will do, which saves the sines.
    constexpr float CosineOfAShortArc = 0.99f;
    // The chord serves only between the keys; a t outside of 0 to 1 extrapolates along the arc.
    if (glm::dot(from, to) > CosineOfAShortArc && t >= 0 && t <= 1)
        return glm::normalize(from * (1 - t) + to * t);
    return glm::normalize(glm::slerp(from, to, t));
}

float InverseLerp(float from, float to, float value)
{
    // Equal ends would divide by zero. The ends may also run downwards: 15 between 20 and 10 gives
    // 0.5.
    return from == to ? 0 : Clamp01((value - from) / (to - from));
}

bool Approximately(float a, float b)
{
    // The tolerance grows with the larger number, so next to 0 nothing but 0 itself passes.
    return std::abs(a - b) <= 1e-6f * std::max(std::abs(a), std::abs(b));
}

bool Approximately(Vector3 a, Vector3 b)
{
    return SquaredLength(a - b) < TinySquare;
}

float MoveTowards(float current, float target, float maxStep)
{
    return std::abs(target - current) <= maxStep ? target : current + std::copysign(maxStep, target - current);
}

Vector3 MoveTowards(Vector3 current, Vector3 target, float maxStep)
{
    const float distance = glm::distance(current, target);
    // Equal points return here for any step from 0 up, before the division by their distance.
    return distance <= maxStep ? target : Lerp(current, target, maxStep / distance);
}

Vector3 Normalized(Vector3 vector)
{
    return SquaredLength(vector) < TinySquare ? Vector3() : glm::normalize(vector);
}

Quaternion Euler(Vector3 degrees)
{
    // The rightmost factor turns first.
    return AngleAxis(degrees.y, Axis::Up) * AngleAxis(degrees.x, Axis::Right) * AngleAxis(degrees.z, Axis::Forward);
}

Vector3 EulerAnglesOf(Quaternion rotation)
{
    const glm::mat3 axes = glm::mat3_cast(rotation);
    const Vector3 right = axes[0], up = axes[1], forward = axes[2];
    const float level = glm::length(Flat(forward));

    // A positive turn about x tips forward downwards, hence the minus: forward.y of -0.5 gives 30
    // degrees.
    Vector3 radians(std::atan2(-forward.y, level), std::atan2(forward.x, forward.z), std::atan2(right.y, up.y));
    if (level < 1e-4f) // straight up or down, where the turns about y and z are the same
        radians = {radians.x, std::atan2(-right.z, right.x), 0};

    Vector3 degrees = glm::degrees(radians);
    for (int axis = 0; axis < 3; ++axis) // a rounding error below zero is not nearly a whole turn
        degrees[axis] = degrees[axis] < -1e-3f ? degrees[axis] + 360 : std::max(degrees[axis], 0.f);
    return degrees;
}

Quaternion AngleAxis(float degrees, Vector3 axis)
{
    return glm::angleAxis(glm::radians(degrees), Normalized(axis));
}

Quaternion LookRotation(Vector3 forward, Vector3 up)
{
    forward = Normalized(forward);
    if (forward == Vector3())
        return {};
    Vector3 right = Normalized(glm::cross(up, forward));
    // Up was parallel to forward or zero, so another axis takes its place, one that is not nearly
    // parallel to forward.
    if (right == Vector3())
        right = Normalized(glm::cross(forward, std::abs(forward.z) < 0.9f ? Axis::Forward : Axis::Up));
    // The columns are the images of x, y and z. The second is computed anew, because the given up
    // need not be at a right angle to forward.
    return glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward));
}

float AngleBetween(Quaternion a, Quaternion b)
{
    const Quaternion turn = glm::conjugate(a) * b;
    // A quaternion and its negative are the same turn, so the sign of w is dropped: a turn of 270
    // degrees counts as 90.
    return glm::degrees(2 * std::atan2(glm::length(Vector3(turn.x, turn.y, turn.z)), std::abs(turn.w)));
}

Quaternion RotateTowards(Quaternion current, Quaternion target, float maxDegrees)
{
    const float angle = AngleBetween(current, target);
    return angle <= maxDegrees ? target : Lerp(current, target, maxDegrees / angle);
}

} // namespace Engine
