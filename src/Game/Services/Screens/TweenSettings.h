#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Records/Curve.h"
#include "Engine/Scene/Links.h"
#include "Game/Base/Prelude.h"

// What a `DynamicElement` can do. Each record holds the start look; the target look is that of the template.

namespace Game {

enum class AnimationTargetValueType { None, Target, Start };

/// One animation of one object, between the two looks.
class IAnimationTween {
public:
    virtual ~IAnimationTween() = default;

    /// Without the delay of its settings.
    virtual Tween Animate(AnimationTargetValueType type) = 0;
    virtual void ForceSetTargetValue(AnimationTargetValueType type) = 0;
};

struct TweenSettings {
    virtual ~TweenSettings() = default;

    /// Takes the object's present look for the target. The settings and the object must outlive the result.
    virtual std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const = 0;

    float _duration = 0;
    /// Its start within its element.
    float _delay = 0;
    Ease _ease = Ease::Unset;
    /// For the ease `AnimationCurve`.
    Curve _curve;
    /// Runs backwards: from the look that is asked for to the present one.
    bool _inverse = false;
};
BOOST_DESCRIBE_STRUCT(TweenSettings, (), (_duration, _delay, _ease, _curve, _inverse))

struct LocalMoveTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    Vector2 _startValue;
};
BOOST_DESCRIBE_STRUCT(LocalMoveTweenSettings, (TweenSettings), (_startValue))

struct ScaleTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    bool _separateAxes = false;
    float _startValue = 0;
    Vector2 _startValues{1};
};
BOOST_DESCRIBE_STRUCT(ScaleTweenSettings, (TweenSettings), (_separateAxes, _startValue, _startValues))

/// Fades the object's canvas group, which takes no clicks meanwhile, and the pictures in the world below it.
struct FadeTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    float _startValue = 0;
};
BOOST_DESCRIBE_STRUCT(FadeTweenSettings, (TweenSettings), (_startValue))

/// Starts where the template has it.
struct LocalMoveByTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    Vector2 _moveBy;
};
BOOST_DESCRIBE_STRUCT(LocalMoveByTweenSettings, (TweenSettings), (_moveBy))

enum class RotateMode { ShortWay, WholeAngle };
BOOST_DESCRIBE_ENUM(RotateMode, ShortWay, WholeAngle)

/// Starts as the template has it, and turns about z.
struct LocalRotateByTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    float _angle = 0;
    RotateMode _rotateMode = RotateMode::ShortWay;
};
BOOST_DESCRIBE_STRUCT(LocalRotateByTweenSettings, (TweenSettings), (_angle, _rotateMode))

struct RectMask2DTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    float StartLeftPadding = 0;
    float StartRightPadding = 0;
    float StartTopPadding = 0;
    float StartBottomPadding = 0;
    /// The paddings are shares of the object's size.
    bool Relative = false;
};
BOOST_DESCRIBE_STRUCT(RectMask2DTweenSettings, (TweenSettings),
                      (StartLeftPadding, StartRightPadding, StartTopPadding, StartBottomPadding, Relative))

struct SizeDeltaTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    Vector2 StartSize;
};
BOOST_DESCRIBE_STRUCT(SizeDeltaTweenSettings, (TweenSettings), (StartSize))

struct ActionTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    std::vector<Callback> Actions;
};
BOOST_DESCRIBE_STRUCT(ActionTweenSettings, (TweenSettings), (Actions))

struct ColorTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    Color StartColor;
};
BOOST_DESCRIBE_STRUCT(ColorTweenSettings, (TweenSettings), (StartColor))

struct ShakePositionTweenSettings final : TweenSettings {
    std::unique_ptr<IAnimationTween> MakeAnimation(SceneObject& object) const override;

    float Strength = 1;
    int Vibratto = 10;
    float Randomness = 90;
    bool Snapping = false;
    bool FadeOut = true;
};
BOOST_DESCRIBE_STRUCT(ShakePositionTweenSettings, (TweenSettings), (Strength, Vibratto, Randomness, Snapping, FadeOut))

} // namespace Game
