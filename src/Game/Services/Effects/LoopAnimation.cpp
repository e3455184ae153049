/*
 * Builds the sequence afresh at each enabling, since disabling kills it, and runs every other
 * round backwards.
 */
#include "Game/Services/Effects/LoopAnimation.h"

#include "Engine/Scene/SceneObject.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void LoopAnimation::OnEnabled()
{
    _loop = Object().GetComponent<PendraAnimator>().BuildSequence(*this).SetLoops(Tween::Endless, LoopType::Yoyo);
}

} // namespace Game
