/*
 * Passes walking speed, rescue and work on to the animator. BuildView prepares the mover and sets
 * the first rescue state.
 */
#include "Game/Prison/Workers/RescuableWorkerView.h"

namespace Game {

void RescuableWorkerView::BuildView(bool isSaved)
{
    constexpr float WalkingSpeed = 4;
    _mover->Init(WalkingSpeed);
    _mover->Speed().Subscribe(*this, [this](float speed) { _animator->SetFloat("Speed", speed); });
    SetSaved(isSaved);
}

void RescuableWorkerView::SetSaved(bool isSaved)
{
    _animator->SetBool("IsSaved", isSaved);
}

void RescuableWorkerView::SetWorking(bool isWorking, float animationSpeed)
{
    _animator->SetSpeed(animationSpeed);
    _animator->SetBool("IsWorking", isWorking);
}

float RescuableWorkerView::WorkAnimationDuration() const
{
    // An empty name means that there is no clip to measure, so the animator isn't asked.
    return _workingState.empty() ? 0 : _animator->StateLength(NameHash(_workingState));
}

} // namespace Game
