/*
 * Turns records into engine tweens and callbacks for a sequence to place in time. A builder for a
 * value picks the tween by the record's type, works out the end value, and passes both through
 * `Shaped`, which applies the start value and the ease. Paths and shakes have no start value and
 * set their ease directly, while particles and actions become functions to call later. Targets and
 * end values are looked up during the build, so a record that names an unknown type or lacks a
 * needed component fails there and not during play.
 */
#include "Toolkit/PendraAnimations/TweenBuilders.h"

#include "Engine/Animation/CanvasTweens.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/CanvasParticles.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Render/QuadView.h"

#include <fmt/core.h>

#include <stdexcept>

using namespace Engine;

namespace PendraAnimations {
namespace {

// Returns the exception and leaves the throw to the caller, so that a function can end in it
// without returning a value. The number is printed because a value outside the enum has no name.
template <class Enum>
std::out_of_range Unknown(std::string_view member, Enum value)
{
    return std::out_of_range(fmt::format("{}: {} is no known type", member, static_cast<int>(value)));
}

// `SetValueNow` changes the target during the build, before any delay has passed, while `From`
// leaves the write to the tween's own start. With `DontChange` neither is called. The curve is
// handed over whatever the ease is.
template <class T>
Tween Shaped(const ValueTween<T>& tween, const TweenDataDuration& data, StartValueType type, const T& start)
{
    if (type == StartValueType::ApplyOnSequenceStart)
        tween.SetValueNow(start);
    else if (type == StartValueType::ApplyOnTweenStart)
        tween.From(start);
    return tween.SetEase(data._ease, data._animationCurve);
}

// This and the next two overloads only pick the start value's member, which is named differently
// in each record type.
Tween Shaped(const ValueTween<float>& tween, const TweenDataValue& data)
{
    return Shaped(tween, data, data._startValueType, data._startValue);
}

Tween Shaped(const ValueTween<Vector2>& tween, const TweenDataVector2& data)
{
    return Shaped(tween, data, data._startValueType, data._startValueXY);
}

Tween Shaped(const ValueTween<Vector3>& tween, const TweenDataVector3& data)
{
    return Shaped(tween, data, data._startValueType, data._startValueXYZ);
}

// `read` may be a member function or a free one, hence `std::invoke`. The other object is read
// once, so the tween doesn't follow it if it moves later, and its reference is only used for
// `OtherObject`.
template <class Read>
Vector3 EndOf(const TweenDataVector3& data, Read read)
{
    return data._endValueType == EndValueType::OtherObject ? std::invoke(read, *data._endValueSceneObject)
                                                           : data._endValueXYZ;
}

// Gives another object's rotation as angles, the form in which `_endValueXYZ` holds a manual one.
Vector3 LocalAngles(const SceneObject& object)
{
    return EulerAnglesOf(object.LocalRotation());
}

Tween Scaled(SceneObject& object, const TweenDataVector3& data)
{
    return Shaped(Tweens::Scale(object, EndOf(data, &SceneObject::LocalScale), data._duration), data);
}

// The order of the checks is the order of preference: a target with both a group and an image has
// only its group faded.
ValueTween<float> FadeOf(SceneObject& target, float alpha, float seconds)
{
    if (auto* group = target.GetComponentOrNull<CanvasGroup>())
        return Tweens::Fade(*group, alpha, seconds);
    if (auto* image = target.GetComponentOrNull<Image>())
        return Tweens::Fade(*image, alpha, seconds);
    if (auto* text = target.GetComponentOrNull<Text>())
        return Tweens::Fade(*text, alpha, seconds);
    if (auto* quad = target.GetComponentOrNull<QuadView>())
        return Tweens::To(
            *quad, [quad] { return quad->GetColor().a; },
            [quad](float value) { quad->SetColor(quad->GetColor().WithAlpha(value)); }, alpha, seconds);
    throw std::out_of_range(
        fmt::format("data: '{}' has no CanvasGroup, Image, Text or QuadView to fade", target.Path()));
}

Tween ShakeOf(const ShakeTween& data)
{
    const Shake shake{data._strength, data._vibrato, data._randomness, data._fadeOut};
    // A record can give its type as a number, so the value may lie outside the enum, such as 3
    // here, and then reaches the throw below. Leaving out a default lets compilers warn when a new
    // type isn't handled.
    switch (data._shakeType) {
    case ShakeTween::ShakeType::Position: return Tweens::ShakePosition(*data._transform, shake, data._duration);
    case ShakeTween::ShakeType::Rotation: return Tweens::ShakeRotation(*data._transform, shake, data._duration);
    case ShakeTween::ShakeType::Scale: return Tweens::ShakeScale(*data._transform, shake, data._duration);
    }
    throw Unknown("_shakeType", data._shakeType);
}

} // namespace

Tween TweenBuilderTransform::BuildTween(const TransformTween& data)
{
    SceneObject& object = *data._transform;
    switch (data._tweenType) {
    // Shared with `ScaleTween`, so that both kinds of record scale alike.
    case TransformTween::TweenType::Scale: return Scaled(object, data);
    case TransformTween::TweenType::LocalRotation:
        return Shaped(Tweens::LocalSpin(object, EndOf(data, LocalAngles), data._duration), data);
    case TransformTween::TweenType::LocalPosition:
        return Shaped(Tweens::LocalMove(object, EndOf(data, &SceneObject::LocalPosition), data._duration), data);
    case TransformTween::TweenType::Position:
        return Shaped(Tweens::Move(object, EndOf(data, &SceneObject::Position), data._duration), data);
    }
    throw Unknown("_tweenType", data._tweenType);
}

Tween TweenBuilderScale::BuildTween(const ScaleTween& data)
{
    return Scaled(*data._transform, data);
}

Tween TweenBuilderRectTransform::BuildTween(const RectTransformTween& data)
{
    RectTransform& rect = *data._rectTransform;
    switch (data._tweenType) {
    case RectTransformTween::TweenType::AnchoredPosition:
        return Shaped(Tweens::AnchoredPosition(rect, data._endValueXY, data._duration), data);
    case RectTransformTween::TweenType::SizeDelta:
        return Shaped(Tweens::SizeDelta(rect, data._endValueXY, data._duration), data);
    case RectTransformTween::TweenType::RectSize:
        return Shaped(Tweens::Size(rect, data._endValueXY, data._duration), data);
    }
    throw Unknown("_tweenType", data._tweenType);
}

Tween TweenBuilderAnchorPos::BuildTween(const AnchorPosTween& data)
{
    return Shaped(Tweens::AnchoredPosition(*data._rectTransform, data._endValueXY, data._duration), data);
}

Tween TweenBuilderLayoutElementPreferredSize::BuildTween(const LayoutElementPreferredSizeTween& data)
{
    return Shaped(Tweens::PreferredSize(*data._layoutElement, data._endValueXY, data._duration), data);
}

Tween TweenBuilderFade::BuildTween(const FadeTween& data)
{
    return Shaped(FadeOf(*data._target, data._endValue, data._duration), data);
}

Tween TweenBuilderPath::BuildTween(const PathTween& data)
{
    // The target's present place is the first waypoint. Without points it is the only one, and the
    // target stays there.
    std::vector<Vector3> waypoints{data._target->Position()};
    for (const Ref<SceneObject>& point : data._points)
        waypoints.push_back(point->Position());
    return Tweens::FollowPath(*data._target, std::move(waypoints), data._duration)
        .SetEase(data._ease, data._animationCurve);
}

Tween TweenBuilderShake::BuildTween(const ShakeTween& data)
{
    return ShakeOf(data).SetEase(data._ease, data._animationCurve);
}

std::function<void()> TweenBuilderPlayParticles::BuildCallback(const PlayParticlesTween& data)
{
    // Particles on the canvas win over those in the world. The reference is tested again when the
    // callback runs, since the component may be gone by then.
    if (const Ref<CanvasParticles> onCanvas = data._target->GetComponentOrNull<CanvasParticles>()) {
        return [onCanvas] {
            if (onCanvas)
                onCanvas->Play();
        };
    }
    // The target itself must have a particle system, although the callback also plays those of its
    // children.
    if (!data._target->GetComponentOrNull<ParticleSystem>())
        throw std::out_of_range(fmt::format("data: '{}' has no particles to play", data._target->Path()));
    return [target = data._target] {
        if (target)
            for (ParticleSystem* particles : target->GetComponentsInChildren<ParticleSystem>())
                particles->Play();
    };
}

std::function<void()> TweenBuilderAction::BuildCallback(const ActionTween& data)
{
    // The list is copied into the callback, which therefore doesn't depend on the record. An empty
    // list does nothing.
    return [calls = data._action] {
        for (const Callback& call : calls)
            call();
    };
}

} // namespace PendraAnimations
