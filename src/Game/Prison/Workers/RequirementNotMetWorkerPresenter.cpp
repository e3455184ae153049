/*
 * Keeps at most one tooltip open, showing the icon of the worker still to be freed. A new request
 * replaces the old tooltip, and a change in the worker's status closes it.
 */
#include "Game/Prison/Workers/RequirementNotMetWorkerPresenter.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Prison/Workers/RescuableWorkerEntity.h"
#include "Game/ResourceMap/Shared_UI/RequirementNotMetResourceTooltip.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Stages/RequirementNotMetTooltip.h"

namespace Game {

bool RequirementNotMetWorkerPresenter::TryToShowRequirementTooltip(const RescuableWorkerEntity* worker,
                                                                   Vector3 position)
{
    if (!worker || worker->WorkerStatus() != RescuableWorkerEntity::Status::NonRescued)
        return false;
    CloseTooltip();
    _tooltip = Instantiate<RequirementNotMetTooltip>(*this, ResourceMap::Shared_UI::RequirementNotMetResourceTooltip,
                                                     _uiRoots->IngameTooltipObjectsRoot());
    _tooltip->BuildView(_workersContent->RescuableWorkers.at(worker->Config().WorkerType).IconLink,
                        FollowPositionData{position});
    // Closes as soon as he sets out, since GoingToWork is already a change. The subscription
    // belongs to the tooltip and ends with it.
    worker->StatusChanged().Subscribe(*_tooltip, [this] { CloseTooltip(); });
    return true;
}

void RequirementNotMetWorkerPresenter::CloseTooltip()
{
    // The field is emptied before Close, so a nested call finds nothing left to close.
    if (const Ref<RequirementNotMetTooltip> tooltip = std::exchange(_tooltip, {}))
        tooltip->Close(false);
}

} // namespace Game
