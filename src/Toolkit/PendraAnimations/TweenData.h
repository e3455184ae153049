#pragma once

#include "Engine/Animation/Ease.h"
#include "Engine/Canvas/LayoutElement.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Records/Curve.h"
#include "Engine/Scene/Links.h"

// The records of which a `PendraAnimator`'s animations consist. See docs/animation.md.

namespace PendraAnimations {

enum class StartValueType {
    /// From what the property is when the record's tween starts.
    DontChange,
    /// The start value is written when the sequence is built.
    ApplyOnSequenceStart,
    /// The start value is written when the record's tween starts.
    ApplyOnTweenStart,
};
BOOST_DESCRIBE_ENUM(StartValueType, DontChange, ApplyOnSequenceStart, ApplyOnTweenStart)

enum class EndValueType {
    Manual,
    /// Read from `_endValueSceneObject` when the sequence is built.
    OtherObject,
};
BOOST_DESCRIBE_ENUM(EndValueType, Manual, OtherObject)

using EaseWrapper = Engine::Ease;

struct TweenData {
    virtual ~TweenData() = default;

    /// Where in the sequence the record starts.
    float _delay = 0;
};
BOOST_DESCRIBE_STRUCT(TweenData, (), (_delay))

struct TweenDataDuration : TweenData {
    bool IsEaseSet() const { return _ease != EaseWrapper::Unset; }

    float _duration = 0;
    EaseWrapper _ease = EaseWrapper::OutQuad;
    /// For the ease `AnimationCurve`.
    Engine::Curve _animationCurve;
};
BOOST_DESCRIBE_STRUCT(TweenDataDuration, (TweenData), (_duration, _ease, _animationCurve))

struct TweenDataValue : TweenDataDuration {
    StartValueType _startValueType = StartValueType::DontChange;
    float _startValue = 0;
    float _endValue = 0;
};
BOOST_DESCRIBE_STRUCT(TweenDataValue, (TweenDataDuration), (_startValueType, _startValue, _endValue))

struct TweenDataVector2 : TweenDataDuration {
    StartValueType _startValueType = StartValueType::DontChange;
    Engine::Vector2 _startValueXY;
    Engine::Vector2 _endValueXY;
};
BOOST_DESCRIBE_STRUCT(TweenDataVector2, (TweenDataDuration), (_startValueType, _startValueXY, _endValueXY))

struct TweenDataVector3 : TweenDataDuration {
    StartValueType _startValueType = StartValueType::DontChange;
    Engine::Vector3 _startValueXYZ;
    EndValueType _endValueType = EndValueType::Manual;
    Engine::Vector3 _endValueXYZ;
    Engine::Ref<Engine::SceneObject> _endValueSceneObject;
};
BOOST_DESCRIBE_STRUCT(TweenDataVector3, (TweenDataDuration),
                      (_startValueType, _startValueXYZ, _endValueType, _endValueXYZ, _endValueSceneObject))

struct TransformTween final : TweenDataVector3 {
    enum class TweenType { Scale, LocalRotation, LocalPosition, Position };
    BOOST_DESCRIBE_NESTED_ENUM(TweenType, Scale, LocalRotation, LocalPosition, Position)

    Engine::Ref<Engine::SceneObject> _transform;
    TweenType _tweenType = TweenType::Scale;
};
BOOST_DESCRIBE_STRUCT(TransformTween, (TweenDataVector3), (_transform, _tweenType))

struct ScaleTween final : TweenDataVector3 {
    Engine::Ref<Engine::SceneObject> _transform;
};
BOOST_DESCRIBE_STRUCT(ScaleTween, (TweenDataVector3), (_transform))

struct RectTransformTween final : TweenDataVector2 {
    enum class TweenType { AnchoredPosition, SizeDelta, RectSize };
    BOOST_DESCRIBE_NESTED_ENUM(TweenType, AnchoredPosition, SizeDelta, RectSize)

    Engine::Ref<Engine::RectTransform> _rectTransform;
    TweenType _tweenType = TweenType::AnchoredPosition;
};
BOOST_DESCRIBE_STRUCT(RectTransformTween, (TweenDataVector2), (_rectTransform, _tweenType))

struct AnchorPosTween final : TweenDataVector2 {
    Engine::Ref<Engine::RectTransform> _rectTransform;
};
BOOST_DESCRIBE_STRUCT(AnchorPosTween, (TweenDataVector2), (_rectTransform))

struct LayoutElementPreferredSizeTween : TweenDataVector2 {
    Engine::Ref<Engine::LayoutElement> _layoutElement;
};
BOOST_DESCRIBE_STRUCT(LayoutElementPreferredSizeTween, (TweenDataVector2), (_layoutElement))

/// Fades the first that the target has of a canvas group, an image, a text and a picture in the world.
struct FadeTween final : TweenDataValue {
    Engine::Ref<Engine::SceneObject> _target;
};
BOOST_DESCRIBE_STRUCT(FadeTween, (TweenDataValue), (_target))

/// From where the target is, through where the points are, when the sequence is built.
struct PathTween final : TweenDataDuration {
    Engine::Ref<Engine::SceneObject> _target;
    std::vector<Engine::Ref<Engine::SceneObject>> _points;
};
BOOST_DESCRIBE_STRUCT(PathTween, (TweenDataDuration), (_target, _points))

struct ShakeTween final : TweenDataDuration {
    enum class ShakeType { Position, Rotation, Scale };
    BOOST_DESCRIBE_NESTED_ENUM(ShakeType, Position, Rotation, Scale)

    Engine::Ref<Engine::SceneObject> _transform;
    ShakeType _shakeType = ShakeType::Position;
    Engine::Vector3 _strength{1};
    int _vibrato = 10;
    float _randomness = 90;
    bool _fadeOut = true;
};
BOOST_DESCRIBE_STRUCT(ShakeTween, (TweenDataDuration),
                      (_transform, _shakeType, _strength, _vibrato, _randomness, _fadeOut))

struct PlayParticlesTween final : TweenData {
    Engine::Ref<Engine::SceneObject> _target;
};
BOOST_DESCRIBE_STRUCT(PlayParticlesTween, (TweenData), (_target))

struct ActionTween final : TweenData {
    /// Called in their order.
    std::vector<Engine::Callback> _action;
};
BOOST_DESCRIBE_STRUCT(ActionTween, (TweenData), (_action))

} // namespace PendraAnimations
