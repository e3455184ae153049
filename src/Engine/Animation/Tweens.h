#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Math.h"

#include <vector>

namespace Engine {

class SceneObject;

struct Shake {
    /// The widest swing along each axis: in units, or in degrees.
    Vector3 strength{1};
    /// Swings a second.
    int vibrato = 10;
    /// In degrees: how far a swing may stray from going straight back.
    float randomness = 90;
    bool fadeOut = true;
    /// Only whole numbers.
    bool snapping = false;
};

/// The functions that make tweens. The first argument owns the tween. CanvasTweens.h has those for the canvas.
namespace Tweens {

// Any value. `get` and `set` may rely on the owner.

template <class T>
ValueTween<T> To(BaseDisposable& owner, std::type_identity_t<std::function<T()>> get,
                 std::type_identity_t<std::function<void(T)>> set, T end, float seconds);

template <class T>
ValueTween<T> Between(BaseDisposable& owner, T start, T end, float seconds,
                      std::type_identity_t<std::function<void(T)>> set)
{
    return To<T>(
        owner, [start] { return start; }, std::move(set), end, seconds);
}

/// By a getter and a setter of the owner: `Property<&ModelView::Tint, &ModelView::SetTint>(view, red, 0.2f)`.
template <auto Get, auto Set, class Owner, class T>
ValueTween<T> Property(Owner& owner, T end, float seconds)
{
    return To(
        owner, [&owner] { return (owner.*Get)(); }, [&owner](T value) { (owner.*Set)(value); }, end, seconds);
}

enum Coordinate { X, Y, Z };

/// One coordinate of a vector. The others stay free for somebody else to move.
template <auto Get, auto Set, class Owner>
ValueTween<float> Property(Owner& owner, Coordinate coordinate, float end, float seconds)
{
    const auto set = [&owner, coordinate](float value) {
        auto vector = (owner.*Get)();
        vector[coordinate] = value;
        (owner.*Set)(vector);
    };
    return To(
        owner, [&owner, coordinate] { return (owner.*Get)()[coordinate]; }, set, end, seconds);
}

/// Counts through whole numbers, and meets both ends exactly however large they are.
Tween Count(BaseDisposable& owner, int64_t start, int64_t end, float seconds, std::function<void(int64_t)> set);

/// Only lets time pass.
Tween Interval(BaseDisposable& owner, float seconds);
Tween After(BaseDisposable& owner, float seconds, std::function<void()> callback);

// All tweens of an owner, except for those in a sequence. Those of an object's components are not the object's.

void KillAll(const BaseDisposable& owner);
void CompleteAll(const BaseDisposable& owner, Callbacks callbacks = Callbacks::Run);

// Scene objects

ValueTween<Vector3> Move(SceneObject& object, Vector3 end, float seconds);
ValueTween<Vector3> LocalMove(SceneObject& object, Vector3 end, float seconds);

ValueTween<float> Move(SceneObject& object, Coordinate coordinate, float end, float seconds);
ValueTween<float> LocalMove(SceneObject& object, Coordinate coordinate, float end, float seconds);

/// In arcs of `height` above the straight way. Linear unless told otherwise.
Tween Jump(SceneObject& object, Vector3 end, float height, int jumps, float seconds);

/// Along a Catmull-Rom spline from the first of these points in the world to the last. The ease governs the distance
/// covered, however the points are spaced.
Tween FollowPath(SceneObject& object, std::vector<Vector3> points, float seconds);

/// The short way.
ValueTween<Quaternion> Rotate(SceneObject& object, Quaternion end, float seconds);
ValueTween<Quaternion> LocalRotate(SceneObject& object, Quaternion end, float seconds);

/// Each Euler angle by itself, from between 0 and 360 to its end, which may lie turns away.
ValueTween<Vector3> LocalSpin(SceneObject& object, Vector3 endDegrees, float seconds);

/// Turns about the vertical axis until it faces a point in the world.
Tween LookAt(SceneObject& object, Vector3 point, float seconds);

ValueTween<Vector3> Scale(SceneObject& object, Vector3 end, float seconds);
ValueTween<Vector3> Scale(SceneObject& object, float end, float seconds);

/// Swings about the local value that it finds at its start, and ends there. Linear unless told otherwise.
Tween ShakePosition(SceneObject& object, const Shake& shake, float seconds);
Tween ShakeRotation(SceneObject& object, const Shake& shake, float seconds);
Tween ShakeScale(SceneObject& object, const Shake& shake, float seconds);
Tween ShakeValue(BaseDisposable& owner, std::function<Vector3()> get, std::function<void(Vector3)> set,
                 const Shake& shake, float seconds);

} // namespace Tweens

} // namespace Engine
