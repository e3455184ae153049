#pragma once

#include "Engine/Animation/Tweens.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"
#include "Game/Services/Timers/GameTimer.h"

// How every view shows a craft that is under way.

namespace Game {

/// From upright, for as long as the object lives or until its tweens are killed.
inline void SpinGear(SceneObject& gear)
{
    constexpr float SecondsPerTurn = 2;
    Tweens::KillAll(gear);
    gear.SetLocalRotation({});
    Tweens::LocalSpin(gear, {0, 0, 360}, SecondsPerTurn).SetEase(Ease::Linear).SetLoops(Tween::Endless);
}

/// The bar of a craft runs empty.
inline float ShareLeft(const GameTimer& timer)
{
    return InverseLerp(0, timer.Duration(), timer.RemainingTime());
}

} // namespace Game
