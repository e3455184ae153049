#pragma once

#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

// The world is measured in metres: x to the right, y up, z forward. Angles are in degrees; seen from above, a positive
// turn about y goes clockwise, from +z to +x.

namespace Engine {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;
using Matrix = glm::mat4;

namespace Axis {
inline const Vector3 Right(1, 0, 0);
inline const Vector3 Up(0, 1, 0);
inline const Vector3 Forward(0, 0, 1);
} // namespace Axis

/// As a designer picks it: sRGB, from 0 to 1, alpha not multiplied in.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    bool operator==(const Color&) const = default;
};

struct Pose {
    Vector3 position;
    Quaternion rotation;
};

/// A box along the axes.
struct Bounds {
    Vector3 center;
    Vector3 size;

    static Bounds Between(Vector3 min, Vector3 max) { return {(min + max) / 2.f, max - min}; }
    Vector3 Min() const { return center - size / 2.f; }
    Vector3 Max() const { return center + size / 2.f; }

    /// The box along the axes that holds this one after a transformation.
    Bounds Transformed(const Matrix& matrix) const;
};

inline float Clamp01(float value)
{
    return glm::clamp(value, 0.f, 1.f);
}

/// `t` may lie outside of 0 to 1.
template <class T>
T Lerp(const T& from, const T& to, float t)
{
    return from + (to - from) * t;
}
Color Lerp(const Color& from, const Color& to, float t);
Quaternion Lerp(const Quaternion& from, const Quaternion& to, float t);

/// Where `value` lies between the two, from 0 to 1.
float InverseLerp(float from, float to, float value);

/// Equal but for the rounding of a few steps.
bool Approximately(float a, float b);
bool Approximately(Vector3 a, Vector3 b);

float MoveTowards(float current, float target, float maxStep);
Vector3 MoveTowards(Vector3 current, Vector3 target, float maxStep);

inline float SquaredLength(Vector3 vector)
{
    return glm::dot(vector, vector);
}

/// Zero for a vector too short to have a direction.
Vector3 Normalized(Vector3 vector);

/// Without its height.
inline Vector3 Flat(Vector3 vector)
{
    return {vector.x, 0, vector.z};
}

/// Turns about z, then x, then y.
Quaternion Euler(Vector3 degrees);

/// The way back from `Euler`, each angle from 0 to 360.
Vector3 EulerAnglesOf(Quaternion rotation);

Quaternion AngleAxis(float degrees, Vector3 axis);

/// Turns +z into `forward`. No turn if that is zero.
Quaternion LookRotation(Vector3 forward, Vector3 up = Axis::Up);

/// In degrees, the short way.
float AngleBetween(Quaternion a, Quaternion b);
Quaternion RotateTowards(Quaternion current, Quaternion target, float maxDegrees);

} // namespace Engine
