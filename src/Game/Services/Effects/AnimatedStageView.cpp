/*
 * Plays a sequence by its name and waits for its end, so that showing and hiding share one path.
 */
#include "Game/Services/Effects/AnimatedStageView.h"

#include "Engine/Scene/SceneObject.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

Task<> AnimatedStageView::Play(std::string_view name, CancellationToken)
{
    const Sequence sequence = Object().GetComponent<PendraAnimator>().BuildSequence(Object(), name);
    co_await sequence;
}

} // namespace Game
