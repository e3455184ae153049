/*
 * Builds the ready-made tweens. Most take a getter and a setter and become a value node, which
 * reads its start when it begins. Jumps, shakes and turns towards a point become a planned motion
 * instead: at the start a plan looks at the object and returns a function from progress to pose.
 * The lambdas refer to the object without owning it, which works because the same object owns the
 * tween and kills it when it ends.
 */
#include "Engine/Animation/Tweens.h"

#include "Engine/Animation/Spline.h"
#include "Engine/Animation/TweenSystem.h"
#include "Engine/Animation/ValueNode.h"
#include "Engine/Core/Random.h"
#include "Engine/Scene/SceneObject.h"

#include <algorithm>

namespace Engine::Tweens {
namespace {

using Getter = std::function<Vector3()>;
using Setter = std::function<void(Vector3)>;

/// Shows a share of the way.
using Motion = std::function<void(float)>;

/// A motion that is planned when it starts, from what it finds then.
class MotionNode final : public TweenNode {
public:
    MotionNode(float seconds, Ease ease, std::function<Motion()> plan)
        : TweenNode(seconds, ease), _plan(std::move(plan))
    {
    }

private:
    // Called once, so a restart or another loop repeats the same motion, the same random swings
    // included.
    void Begin() override { _motion = _plan(); }
    void Show(double seconds, Callbacks) override { _motion(ProgressAt(seconds)); }

    std::function<Motion()> _plan;
    Motion _motion;
};

Tween Planned(BaseDisposable& owner, float seconds, Ease ease, std::function<Motion()> plan)
{
    return Tween(TweenNode::Start(owner, Make<MotionNode>(seconds, ease, std::move(plan))));
}

// Moves the three angles in degrees as plain numbers. So a turn may be longer than half a circle,
// such as 540 degrees, which a blend between two rotations could not express.
template <auto Get, auto Set>
ValueTween<Vector3> Angles(SceneObject& object, Vector3 end, float seconds)
{
    const auto get = [&object] {
        // A hair below zero must not count as a whole turn.
        const Vector3 angles = EulerAnglesOf((object.*Get)());
        // An angle of 359.995 becomes -0.005, so a spin to 90 goes up by 90 instead of back by
        // 270. One of 359.5 stays as it is. Each axis is decided by itself.
        return glm::mix(angles, angles - 360.f, glm::greaterThan(angles, Vector3(359.99f)));
    };
    return To(
        object, get, [&object](Vector3 angles) { (object.*Set)(Euler(angles)); }, end, seconds);
}

template <auto Get, auto Set>
Tween Arcs(SceneObject& object, Vector3 end, float height, int jumps, float seconds)
{
    // The inner function reads `start` when the tween begins, so moves made during a delay still
    // count.
    return Planned(object, seconds, Ease::Linear, [=, &object] {
        return [=, &object, start = (object.*Get)()](float progress) {
            // The share within the current arc. With two jumps, progress 0.75 gives 0.5, where 4 *
            // height * 0.5 * 0.5 is the full height. At progress 1 it is 0, so the jump lands
            // exactly on `end`. A count below 1 is taken as 1.
            const float inArc = glm::fract(progress * static_cast<float>(std::max(1, jumps)));
            (object.*Set)(glm::mix(start, end, progress) + Axis::Up * (4 * height * inArc * (1 - inArc)));
        };
    });
}

/// The offsets at which a shake turns round. The first and the last are zero.
std::vector<Vector3> TurningPoints(const Shake& shake, float seconds)
{
    // At least two, so that one point lies between the zeros at both ends. A vibrato of 10 over
    // 0.5 s gives five swings and six points.
    const int swings = std::max(2, static_cast<int>(static_cast<float>(shake.vibrato) * seconds));
    std::vector<Vector3> points(swings + 1);
    float heading = Random::Range(0.f, 360.f);
    for (int i = 1; i < swings; ++i) {
        // Half a turn takes the next point to the other side; the random part keeps the swings
        // from lying on one line.
        heading += 180 + Random::Range(-shake.randomness, shake.randomness);
        const float tilt = Random::Range(-shake.randomness, shake.randomness);
        // The heading turns within the plane across the forward axis, and the tilt then swings the
        // result out of it.
        const Vector3 direction = AngleAxis(tilt, Axis::Up) * AngleAxis(heading, Axis::Forward) * Axis::Right;
        // The first swing has full strength. With five swings the factors are 1, 0.8, 0.6 and 0.4,
        // and the last point is zero anyway.
        const float fade = shake.fadeOut ? 1 - static_cast<float>(i - 1) / static_cast<float>(swings) : 1;
        // Axes without strength take no share of the swing.
        points[i] = Normalized(direction * glm::sign(shake.strength)) * shake.strength * fade;
    }
    return points;
}

Vector3 OffsetAt(const std::vector<Vector3>& points, float progress)
{
    // Some eases overshoot, so the progress may lie outside 0 to 1 and would lead beyond the
    // points.
    const float position = Clamp01(progress) * static_cast<float>(points.size() - 1);
    // At progress 1 with six points the position is 5. The limit keeps `i` at 4, so that `i + 1`
    // exists, and the blend gives the last point.
    const size_t i = std::min(static_cast<size_t>(position), points.size() - 2);
    return Lerp(points[i], points[i + 1], Eased(Ease::InOutSine, position - static_cast<float>(i)));
}

} // namespace

// `std::type_identity_t` keeps the functions out of the deduction: `T` comes from `end` alone, and
// lambdas convert to the function types.
template <class T>
ValueTween<T> To(BaseDisposable& owner, std::type_identity_t<std::function<T()>> get,
                 std::type_identity_t<std::function<void(T)>> set, T end, float seconds)
{
    return ValueTween<T>(TweenNode::Start(owner, Make<ValueNode<T>>(std::move(get), std::move(set), end, seconds)));
}

// The template is defined in this source file, so every type that callers use needs its line here.
template ValueTween<float> To(BaseDisposable&, std::function<float()>, std::function<void(float)>, float, float);
template ValueTween<Vector2> To(BaseDisposable&, std::function<Vector2()>, std::function<void(Vector2)>, Vector2,
                                float);
template ValueTween<Vector3> To(BaseDisposable&, std::function<Vector3()>, std::function<void(Vector3)>, Vector3,
                                float);
template ValueTween<Vector4> To(BaseDisposable&, std::function<Vector4()>, std::function<void(Vector4)>, Vector4,
                                float);
template ValueTween<Quaternion> To(BaseDisposable&, std::function<Quaternion()>, std::function<void(Quaternion)>,
                                   Quaternion, float);
template ValueTween<Color> To(BaseDisposable&, std::function<Color()>, std::function<void(Color)>, Color, float);

Tween Count(BaseDisposable& owner, int64_t start, int64_t end, float seconds, std::function<void(int64_t)> set)
{
    // The tween runs over the progress and not over the number, since a `float` cannot hold every
    // whole number above 16777216. From 0 to 10, a progress of 0.26 gives 3. The end is passed on
    // as it is, because the way through `double` may round large numbers. The difference `end -
    // start` must fit into 64 bits.
    return Between(owner, 0.f, 1.f, seconds, [start, end, set = std::move(set)](float progress) {
        set(progress == 1 ? end : start + std::llround(static_cast<double>(end - start) * progress));
    });
}

Tween Interval(BaseDisposable& owner, float seconds)
{
    // The plain node shows nothing, and so only lets time pass.
    return Tween(TweenNode::Start(owner, Make<TweenNode>(seconds, Ease::Linear)));
}

Tween After(BaseDisposable& owner, float seconds, std::function<void()> callback)
{
    // The owner is also the listener, so the callback is not called after the owner has ended.
    return Interval(owner, seconds).OnComplete(owner, std::move(callback));
}

void KillAll(const BaseDisposable& owner)
{
    // Goes through a list of its own, so disposals cannot disturb the loop. Ending one tween may
    // end others, so each reference is tested again.
    for (const Ref<TweenNode>& tween : TweenSystem::Current().TweensOf(owner))
        if (tween)
            tween->Dispose();
}

void CompleteAll(const BaseDisposable& owner, Callbacks callbacks)
{
    // A callback may destroy tweens further down the list, hence the test. Tweens that callbacks
    // make are not in it and play on.
    for (const Ref<TweenNode>& tween : TweenSystem::Current().TweensOf(owner))
        if (tween)
            tween->Complete(callbacks);
}

ValueTween<Vector3> Move(SceneObject& object, Vector3 end, float seconds)
{
    return Property<&SceneObject::Position, &SceneObject::SetPosition>(object, end, seconds);
}

ValueTween<Vector3> LocalMove(SceneObject& object, Vector3 end, float seconds)
{
    return Property<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>(object, end, seconds);
}

ValueTween<float> Move(SceneObject& object, Coordinate coordinate, float end, float seconds)
{
    return Property<&SceneObject::Position, &SceneObject::SetPosition>(object, coordinate, end, seconds);
}

ValueTween<float> LocalMove(SceneObject& object, Coordinate coordinate, float end, float seconds)
{
    return Property<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>(object, coordinate, end, seconds);
}

Tween Jump(SceneObject& object, Vector3 end, float height, int jumps, float seconds)
{
    return Arcs<&SceneObject::Position, &SceneObject::SetPosition>(object, end, height, jumps, seconds);
}

Tween FollowPath(SceneObject& object, std::vector<Vector3> points, float seconds)
{
    // The path is built once, from the points alone; the object's own position plays no part and
    // is replaced when the first moment is shown.
    return Between(object, 0.f, 1.f, seconds, [&object, path = Spline(std::move(points))](float progress) {
        object.SetPosition(path.At(progress));
    });
}

ValueTween<Quaternion> Rotate(SceneObject& object, Quaternion end, float seconds)
{
    return Property<&SceneObject::Rotation, &SceneObject::SetRotation>(object, end, seconds);
}

ValueTween<Quaternion> LocalRotate(SceneObject& object, Quaternion end, float seconds)
{
    return Property<&SceneObject::LocalRotation, &SceneObject::SetLocalRotation>(object, end, seconds);
}

ValueTween<Vector3> LocalSpin(SceneObject& object, Vector3 endDegrees, float seconds)
{
    return Angles<&SceneObject::LocalRotation, &SceneObject::SetLocalRotation>(object, endDegrees, seconds);
}

Tween LookAt(SceneObject& object, Vector3 point, float seconds)
{
    return Planned(object, seconds, Ease::OutQuad, [&object, point] {
        // Taken when the tween starts, and without the height, so the object turns but does not
        // tilt.
        const Vector3 direction = Normalized(Flat(point - object.Position()));
        const Quaternion start = object.Rotation();
        // A point straight above, below or at the object gives no direction to look in; then it
        // keeps its rotation.
        const Quaternion end = direction == Vector3() ? start : LookRotation(direction);
        return [&object, start, end](float progress) { object.SetRotation(Lerp(start, end, progress)); };
    });
}

ValueTween<Vector3> Scale(SceneObject& object, Vector3 end, float seconds)
{
    return Property<&SceneObject::LocalScale, &SceneObject::SetLocalScale>(object, end, seconds);
}

ValueTween<Vector3> Scale(SceneObject& object, float end, float seconds)
{
    return Scale(object, Vector3(end), seconds);
}

Tween ShakePosition(SceneObject& object, const Shake& shake, float seconds)
{
    return ShakeValue(
        object, [&object] { return object.LocalPosition(); },
        [&object](Vector3 position) { object.SetLocalPosition(position); }, shake, seconds);
}

Tween ShakeRotation(SceneObject& object, const Shake& shake, float seconds)
{
    // Works on angles in degrees, so the strength is in degrees too.
    return ShakeValue(
        object, [&object] { return EulerAnglesOf(object.LocalRotation()); },
        [&object](Vector3 angles) { object.SetLocalRotation(Euler(angles)); }, shake, seconds);
}

Tween ShakeScale(SceneObject& object, const Shake& shake, float seconds)
{
    return ShakeValue(
        object, [&object] { return object.LocalScale(); }, [&object](Vector3 scale) { object.SetLocalScale(scale); },
        shake, seconds);
}

Tween ShakeValue(BaseDisposable& owner, Getter get, Setter set, const Shake& shake, float seconds)
{
    // Copies the shake and both functions, as the plan runs only when the tween starts, long after
    // the caller's reference may be gone.
    return Planned(owner, seconds, Ease::Linear, [=] {
        return [set, rest = get(), points = TurningPoints(shake, seconds), snapping = shake.snapping](float progress) {
            // Each offset is added to the value found at the start and not to the last one, so
            // errors do not add up, and the zero at the end restores that value. Snapping rounds
            // the offset alone: from 0.3, an offset of 0.7 leads to 1.3.
            const Vector3 offset = OffsetAt(points, progress);
            set(rest + (snapping ? glm::round(offset) : offset));
        };
    });
}

} // namespace Engine::Tweens
