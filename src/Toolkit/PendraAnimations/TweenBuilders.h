#pragma once

#include "Engine/Animation/Tween.h"
#include "Toolkit/PendraAnimations/TweenData.h"

// A builder for each kind of record. It writes a start value that is due at the sequence's start, and leaves the
// record's delay to the sequence. A record that makes no sense is a `std::out_of_range` that begins with what is wrong.

namespace PendraAnimations {

struct TweenBuilderTransform {
    static Engine::Tween BuildTween(const TransformTween& data);
};

struct TweenBuilderScale {
    static Engine::Tween BuildTween(const ScaleTween& data);
};

struct TweenBuilderRectTransform {
    static Engine::Tween BuildTween(const RectTransformTween& data);
};

struct TweenBuilderAnchorPos {
    static Engine::Tween BuildTween(const AnchorPosTween& data);
};

struct TweenBuilderLayoutElementPreferredSize {
    static Engine::Tween BuildTween(const LayoutElementPreferredSizeTween& data);
};

struct TweenBuilderFade {
    static Engine::Tween BuildTween(const FadeTween& data);
};

struct TweenBuilderPath {
    static Engine::Tween BuildTween(const PathTween& data);
};

struct TweenBuilderShake {
    static Engine::Tween BuildTween(const ShakeTween& data);
};

struct TweenBuilderPlayParticles {
    static std::function<void()> BuildCallback(const PlayParticlesTween& data);
};

struct TweenBuilderAction {
    static std::function<void()> BuildCallback(const ActionTween& data);
};

} // namespace PendraAnimations
