#pragma once

#include "Engine/Animation/Tween.h"

namespace HalvexTools {

/// Kills a tween, without completing it, when it ends.
class TweenDisposer final : public Engine::BaseDisposable {
public:
    explicit TweenDisposer(const Engine::Tween& tween) : _tween(tween) {}

private:
    void OnDispose() override { _tween.Kill(); }

    Engine::Tween _tween;
};

} // namespace HalvexTools
