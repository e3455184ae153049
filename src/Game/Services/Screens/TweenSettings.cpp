#include "Game/Services/Screens/TweenSettings.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Graphic.h"
#include "Engine/Canvas/RectMask.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Render/QuadView.h"

namespace Game {

namespace {

/// Takes one property of something to its start value or its target value.
template <class T>
class ValueAnimationTween final : public IAnimationTween {
public:
    struct Property {
        BaseDisposable& owner;
        std::function<T()> get;
        std::function<void(T)> set;
    };

    ValueAnimationTween(const TweenSettings& settings, Property property, T start, T target)
        : _settings(settings),
          _owner(property.owner),
          _get(std::move(property.get)),
          _set(std::move(property.set)),
          _start(start),
          _target(target)
    {
    }

    Tween Animate(AnimationTargetValueType type) override
    {
        if (!_owner)
            return {};
        const ValueTween<T> tween = Tweens::To<T>(*_owner, _get, _set, ValueFor(type), _settings._duration);
        if (_settings._inverse)
            tween.FromEndValue();
        return tween.SetEase(_settings._ease, _settings._curve);
    }

    void ForceSetTargetValue(AnimationTargetValueType type) override
    {
        if (_owner)
            _set(ValueFor(type));
    }

private:
    T ValueFor(AnimationTargetValueType type) const
    {
        return type == AnimationTargetValueType::Start ? _start : _target;
    }

    const TweenSettings& _settings;
    Ref<BaseDisposable> _owner;
    std::function<T()> _get;
    std::function<void(T)> _set;
    T _start;
    T _target;
};

template <auto Get, auto Set, class Owner, class T>
std::unique_ptr<IAnimationTween> Between(const TweenSettings& settings, Owner& owner, T start, T target)
{
    typename ValueAnimationTween<T>::Property property{owner, [&owner] { return (owner.*Get)(); },
                                                       [&owner](T value) { (owner.*Set)(value); }};
    return std::make_unique<ValueAnimationTween<T>>(settings, std::move(property), start, target);
}

/// Leaves nothing changed, so there is no value to jump to.
class PassingAnimationTween final : public IAnimationTween {
public:
    explicit PassingAnimationTween(std::function<Tween()> play) : _play(std::move(play)) {}

    Tween Animate(AnimationTargetValueType) override { return _play(); }
    void ForceSetTargetValue(AnimationTargetValueType) override {}

private:
    std::function<Tween()> _play;
};

template <class T>
T& GetOrAdd(SceneObject& object)
{
    T* component = object.GetComponentOrNull<T>();
    return component ? *component : object.AddComponent<T>();
}

class FadeAnimationTween final : public IAnimationTween {
public:
    FadeAnimationTween(const FadeTweenSettings& settings, SceneObject& object) : _group(GetOrAdd<CanvasGroup>(object))
    {
        _parts.push_back(
            Between<&CanvasGroup::Alpha, &CanvasGroup::SetAlpha>(settings, *_group, settings._startValue, 1.f));
        for (QuadView* picture : object.GetComponentsInChildren<QuadView>())
            _parts.push_back(
                Between<&QuadView::Alpha, &QuadView::SetAlpha>(settings, *picture, settings._startValue, 1.f));
    }

    Tween Animate(AnimationTargetValueType type) override
    {
        CanvasGroup& group = *_group;
        group.SetInteractable(false);
        const Sequence fade(group);
        for (const auto& part : _parts)
            fade.Insert(0, part->Animate(type));
        return fade.AppendCallback([&group] { group.SetInteractable(true); });
    }

    void ForceSetTargetValue(AnimationTargetValueType type) override
    {
        for (const auto& part : _parts)
            part->ForceSetTargetValue(type);
    }

private:
    Ref<CanvasGroup> _group;
    std::vector<std::unique_ptr<IAnimationTween>> _parts;
};

/// An object on a canvas only gets its place when its rectangle is first asked for.
Vector3 SettledLocalPosition(const SceneObject& object)
{
    if (const auto* rect = object.GetComponentOrNull<RectTransform>())
        rect->GetRect();
    return object.LocalPosition();
}

std::unique_ptr<IAnimationTween> LocalMove(const TweenSettings& settings, SceneObject& object, Vector3 start,
                                           Vector3 target)
{
    return Between<&SceneObject::LocalPosition, &SceneObject::SetLocalPosition>(settings, object, start, target);
}

} // namespace

std::unique_ptr<IAnimationTween> LocalMoveTweenSettings::MakeAnimation(SceneObject& object) const
{
    const Vector3 position = SettledLocalPosition(object);
    return LocalMove(*this, object, Vector3(_startValue, position.z), position);
}

std::unique_ptr<IAnimationTween> LocalMoveByTweenSettings::MakeAnimation(SceneObject& object) const
{
    const Vector3 position = SettledLocalPosition(object);
    return LocalMove(*this, object, position, position + Vector3(_moveBy, position.z));
}

std::unique_ptr<IAnimationTween> ScaleTweenSettings::MakeAnimation(SceneObject& object) const
{
    const Vector3 start = _separateAxes ? Vector3(_startValues, 1) : Vector3(_startValue);
    return Between<&SceneObject::LocalScale, &SceneObject::SetLocalScale>(*this, object, start, object.LocalScale());
}

std::unique_ptr<IAnimationTween> FadeTweenSettings::MakeAnimation(SceneObject& object) const
{
    return std::make_unique<FadeAnimationTween>(*this, object);
}

std::unique_ptr<IAnimationTween> LocalRotateByTweenSettings::MakeAnimation(SceneObject& object) const
{
    // A rotation does not know how many turns it has made, so the angle is kept beside it.
    const auto turned = std::make_shared<float>(0.f);
    const auto turn = [&object, turned, authored = object.LocalRotation()](float degrees) {
        *turned = degrees;
        object.SetLocalRotation(authored * glm::angleAxis(glm::radians(degrees), Axis::Forward));
    };
    const float target = _rotateMode == RotateMode::ShortWay ? std::remainder(_angle, 360.f) : _angle;
    using Animation = ValueAnimationTween<float>;
    return std::make_unique<Animation>(*this, Animation::Property{object, [turned] { return *turned; }, turn}, 0.f,
                                       target);
}

std::unique_ptr<IAnimationTween> RectMask2DTweenSettings::MakeAnimation(SceneObject& object) const
{
    RectMask& mask = GetOrAdd<RectMask>(object);
    Vector4 start(StartLeftPadding, StartBottomPadding, StartRightPadding, StartTopPadding);
    if (Relative) {
        const Vector2 size = object.GetComponent<RectTransform>().Size();
        start *= Vector4(size, size);
    }
    return Between<&RectMask::Padding, &RectMask::SetPadding>(*this, mask, start, mask.Padding());
}

std::unique_ptr<IAnimationTween> SizeDeltaTweenSettings::MakeAnimation(SceneObject& object) const
{
    auto& rect = object.GetComponent<RectTransform>();
    return Between<&RectTransform::SizeDelta, &RectTransform::SetSizeDelta>(*this, rect, StartSize, rect.SizeDelta());
}

std::unique_ptr<IAnimationTween> ColorTweenSettings::MakeAnimation(SceneObject& object) const
{
    auto& graphic = object.GetComponent<Graphic>();
    return Between<&Graphic::GetColor, &Graphic::SetColor>(*this, graphic, StartColor, graphic.GetColor());
}

std::unique_ptr<IAnimationTween> ActionTweenSettings::MakeAnimation(SceneObject& object) const
{
    return std::make_unique<PassingAnimationTween>([this, &object] {
        const Sequence calls(object);
        for (const Callback& action : Actions)
            calls.InsertCallback(0, action);
        return calls;
    });
}

std::unique_ptr<IAnimationTween> ShakePositionTweenSettings::MakeAnimation(SceneObject& object) const
{
    const Shake shake{Vector3(Strength), Vibratto, Randomness, FadeOut, Snapping};
    return std::make_unique<PassingAnimationTween>(
        [this, &object, shake] { return Tweens::ShakePosition(object, shake, _duration).SetEase(_ease, _curve); });
}

} // namespace Game
