/*
 * Animates one model in two ways that run side by side. Hits and highlights build a tween sequence
 * that moves `_impact`, `_damageColor` and, for hits, the pose; burning draws a dissolve value
 * toward the health and lowers `_brightness`. The colours of both meet in Paint(), which works
 * them out afresh from all three fields, so neither wipes out the other. BuildView() must run
 * before any feedback, which reads `_preset`.
 */
#include "Game/World/Destruction/DestructibleObjectStageView.h"

#include "Engine/Animation/Tweens.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/DestructibleContent.h"

namespace Game {

namespace {

constexpr Color White;
constexpr float DissolveTolerance = 0.01f;

/// One step of a critically damped spring, which takes about `smoothTime` to get near its target.
float SmoothDamp(float current, float target, float& velocity, float smoothTime, float seconds)
{
    // This solves the spring exactly for the step, so a long frame cannot make it swing out of
    // control. The max keeps a `smoothTime` of 0 from dividing by zero. From 1 toward 0 at rest,
    // with `smoothTime` and step both 0.15, the pull is 2 and the decay about 0.135, which gives
    // (1 + 2) * 0.135, about 0.41.
    const float stiffness = 2 / std::max(smoothTime, 0.0001f);
    const float decay = std::exp(-stiffness * seconds);
    const float pull = (velocity + stiffness * (current - target)) * seconds;
    velocity = (velocity - stiffness * pull) * decay;
    return target + (current - target + pull) * decay;
}

Vector3 Evaluate(const Curve& x, const Curve& y, const Curve& z, float time)
{
    return {x.Evaluate(time), y.Evaluate(time), z.Evaluate(time)};
}

/// The tweens of this frame are over when a blow lands, and it must be seen when it is heard.
void ShowAtOnce(const Tween& feedback)
{
    feedback.SetElapsed(Clock::Delta());
}

} // namespace

void DestructibleObjectStageView::BuildView(const DestructibleContent& content)
{
    const auto settings = std::ranges::find(content.AnimationSettings, _animationObjectType,
                                            &DestructibleContent::DestructibleObjectAnimationSettings::ItemType);
    if (settings == content.AnimationSettings.end())
        throw std::runtime_error("DestructibleContent has no AnimationSettings for '" + _animationObjectType + "'.");
    // Points into `content`, which must therefore outlive this view and keep its settings where
    // they are.
    _preset = &settings->AnimationPreset;
}

void DestructibleObjectStageView::PlayDamageFeedback()
{
    const float half = _preset->FeedbackShaderAnimationDuration / 2;
    // The flash starts from the present `_impact`, which BeginFeedback() leaves alone, so a quick
    // second blow does not make it drop to 0 first. With a duration of 0.2 it rises until 0.1 and
    // falls until 0.2.
    ShowAtOnce(BeginFeedback()
                   .Insert(0, Jolt())
                   .Insert(0, Impact(_impact, _preset->PropertyChangeMax, half))
                   .Insert(half, Impact(_preset->PropertyChangeMax, 0, half)));
}

void DestructibleObjectStageView::PlayNegativeFeedback()
{
    const float halfJolt = _preset->FeedbackAnimationDuration / 2;
    const float halfTint = _preset->FeedbackNegativeShaderAnimationDuration / 2;
    ShowAtOnce(
        BeginFeedback()
            .Insert(0, Jolt())
            .Insert(0, Impact(0, _preset->PropertyChangeMax, halfJolt))
            .Insert(0, DamageColor(White, _preset->PropertyChangeMaxColor, halfTint))
            .Insert(_preset->FeedbackShaderAnimationDuration / 2, Impact(_preset->PropertyChangeMax, 0, halfJolt))
            .Insert(halfTint, DamageColor(_preset->PropertyChangeMaxColor, White, halfTint)));
}

void DestructibleObjectStageView::PlayShowEffect()
{
    // Append and Join pair colour with impact: both go up in the first half and down in the
    // second. A round ends where it began, at White and 0, so the loops join without a jump.
    const float half = _preset->ShowFeedbackShaderAnimationDurationForOne / 2;
    BeginFeedback()
        .Append(DamageColor(White, _preset->ShowAnimPropertyChangeMaxColor, half))
        .Join(Impact(0, _preset->ShowPropertyChangeMax, half))
        .Append(DamageColor(_preset->ShowAnimPropertyChangeMaxColor, White, half))
        .Join(Impact(_preset->ShowPropertyChangeMax, 0, half))
        .SetLoops(_preset->NumberOfAnimations);
}

Sequence DestructibleObjectStageView::BeginFeedback()
{
    // The new one may not touch all that the old one has left half done.
    _feedback.Kill();
    // Brings about the rest that the killed sequence never reached; share 1 is the end of the pose
    // curves.
    _damageColor = White;
    SetPose(1);
    _feedback = Sequence(*this);
    return _feedback;
}

Tween DestructibleObjectStageView::Jolt()
{
    // Linear, because the preset's curves already shape the motion, and another ease would bend
    // them a second time.
    return Tweens::Between(*this, 0.f, 1.f, _preset->FeedbackAnimationDuration, [this](float share) { SetPose(share); })
        .SetEase(Ease::Linear);
}

Tween DestructibleObjectStageView::Impact(float from, float to, float seconds)
{
    return Tweens::Between(*this, from, to, seconds, [this](float impact) {
        _impact = impact;
        Paint();
    });
}

Tween DestructibleObjectStageView::DamageColor(Color from, Color to, float seconds)
{
    return Tweens::Between(*this, from, to, seconds, [this](Color color) {
        _damageColor = color;
        Paint();
    });
}

void DestructibleObjectStageView::SetPose(float share)
{
    const DestructibleObjectAnimationPreset& is = *_preset;
    SceneObject& model = _stageRenderer->Object();
    model.SetLocalPose({Evaluate(is.PositionCurveX, is.PositionCurveY, is.PositionCurveZ, share),
                        Euler(Evaluate(is.RotationCurveX, is.RotationCurveY, is.RotationCurveZ, share))});
    model.SetLocalScale(Evaluate(is.ScaleCurveX, is.ScaleCurveY, is.ScaleCurveZ, share));
}

void DestructibleObjectStageView::Paint()
{
    // The impact is the strength of the flash, carried in its alpha. The tint runs from black at
    // brightness 0 to the damage colour at 1, so a channel of 1 at brightness 0.2 comes out as
    // 0.2. A change to one of these fields is not seen until this is called.
    _stageRenderer->SetFlash(_damageColor.WithAlpha(_impact));
    _stageRenderer->SetTint(Lerp(Color{0, 0, 0, 1}, _damageColor, _brightness));
}

void DestructibleObjectStageView::UpdateDissolveProgress(float progress, bool force)
{
    _targetDissolve = progress;
    // Skips both the easing and the darkening. A loop that still runs finds itself at the target
    // in its next frame and stops.
    if (force) {
        _currentDissolve = progress;
        ShowDissolve();
        return;
    }
    // A loop that already runs picks up the new target by itself, and a target above the present
    // value starts none.
    if (!_smouldering && _currentDissolve - _targetDissolve >= DissolveTolerance) {
        _smouldering = Make<BaseDisposable>();
        EveryFrame(*_smouldering, [this] { Smoulder(); });
    }
    // Starts at the first loss of health and, once `_minBrightness` is reached, does not start
    // again.
    if (progress < 1 && !_darkening.IsPlaying() && !Approximately(_brightness, _minBrightness)) {
        _darkening =
            Tweens::Between(*this, _brightness, _minBrightness, _durationForBrightnessChange, [this](float value) {
                _brightness = value;
                Paint();
            }).SetEase(Ease::OutQuad);
    }
}

void DestructibleObjectStageView::Smoulder()
{
    // The spring only creeps up to its target, so the loop ends once it is within the tolerance
    // instead of going on in ever smaller steps.
    if (_currentDissolve - _targetDissolve < DissolveTolerance) {
        _smouldering.Reset();
        return;
    }
    _currentDissolve = SmoothDamp(_currentDissolve, _targetDissolve, _dissolveVelocity, _smoothTime, Clock::Delta());
    ShowDissolve();
}

void DestructibleObjectStageView::ShowDissolve()
{
    // The renderer is given the share that is gone. With `_minDissolveValue` at 0.3, full health
    // gives 0, half gives 1 - 0.65 = 0.35 and none gives 0.7.
    _stageRenderer->SetDissolve(1 - Lerp(_minDissolveValue, 1.f, Clamp01(_currentDissolve)));
}

} // namespace Game
