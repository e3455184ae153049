#include "Game/Prison/Rooms/Registration/RegistratorView.h"

#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Prison/Workers/WorkerEffects.h"

namespace Game {

void RegistratorView::PlayHireVfx()
{
    PlayWorkerUpgradeEffect(Object());
}

float RegistratorView::GetActionPointDetectorDataByType(ActionPointType, const std::string&) const
{
    return _workersContent->RegistrationTime;
}

void RegistratorView::SetWorking(bool isWorking)
{
    // He is also told to stop while he is being destroyed.
    if (_animator)
        _animator->SetBool("Working", isWorking);
}

} // namespace Game
