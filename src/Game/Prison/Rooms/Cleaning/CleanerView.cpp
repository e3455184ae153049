/*
 * Passes the station's speed to the mover, keeps its cleaning time at hand, and turns the mover's
 * actual speed into the walking animation.
 */
#include "Game/Prison/Rooms/Cleaning/CleanerView.h"

#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Prison/Workers/WorkerEffects.h"

namespace Game {

void CleanerView::BuildView(const ReactiveProperty<float>& speed, const ReactiveProperty<float>& cleaningTime)
{
    // Init takes the present speed, and the subscription to Changes then passes on each later one.
    _mover->Init(speed.Value());
    speed.Changes().Subscribe(*this, [this](float newSpeed) { _mover->ChangeSpeed(newSpeed); });
    cleaningTime.Subscribe(*this, [this](float seconds) { _cleaningTime = seconds; });

    const float fullSpeed = _workersContent->FreeCleaners.MaxUpgradeSpeed;
    // The animator gets a share of the top upgrade speed: moving at 2 with a maximum of 4 gives
    // 0.5.
    _mover->Speed().Subscribe(*this, [this, fullSpeed](float now) { _animator->SetFloat("Speed", now / fullSpeed); });
    PlayWorkerAddEffect(Object());
}

void CleanerView::SetCleaning(bool isCleaning)
{
    _animator->SetBool("Clean", isCleaning);
}

void CleanerView::PlayUpgradeCleanerVfx()
{
    PlayWorkerUpgradeEffect(Object());
}

float CleanerView::CurrentSpeed() const
{
    return _mover->Speed().Value();
}

} // namespace Game
