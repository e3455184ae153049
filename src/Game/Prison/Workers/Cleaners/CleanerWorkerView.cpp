/*
 * Builds the cleaner's body and turns the signals of his mover and his loop into animator values
 * and a sleep effect. Starting and stopping are passed on to the logic, which runs the shift; what
 * he looks like follows from the signals that come back.
 */
#include "Game/Prison/Workers/Cleaners/CleanerWorkerView.h"

#include "Game/Data/Sections/WorkersContent.h"
#include "Game/Prison/Workers/Cleaners/CleanerWorkerAnimationView.h"
#include "Game/ResourceMap/Shared_VFX/SleepVFX.h"
#include "Game/Services/Effects/FXService.h"

namespace Game {

void CleanerWorkerView::BuildView(GroupWorkerData workerData, const WorkersLevel& workerLevel, bool isBought)
{
    GroupWorkerBase::BuildView(std::move(workerData), workerLevel, isBought);
    // The order counts: the logic takes the mover, and the handlers below reach for the skin when
    // a signal comes.
    CreateSkinInner(workerLevel);
    _mover = Object().GetComponent<NpcMoverView>();
    _mover->Init(workerLevel.Speed);
    _logic = Make<CleanerWorkerLogic>(*this, *_mover);

    _mover->Speed().Subscribe(*this, [this](float speed) { Animation().SetSpeed(speed); });
    const CleanerWorkLoop& loop = _logic->WorkLoop();
    loop.OnCleaningStarted().Subscribe(*this, [this] { Animation().SetIsWorking(true); });
    loop.OnCleaningStopped().Subscribe(*this, [this] { Animation().SetIsWorking(false); });
    loop.OnRestingStarted().Subscribe(*this, [this] { SetResting(true); });
    loop.OnRestingStopped().Subscribe(*this, [this] { SetResting(false); });
}

void CleanerWorkerView::UpdateLevel(const WorkersLevel& workerLevel)
{
    GroupWorkerBase::UpdateLevel(workerLevel);
    _mover->ChangeSpeed(workerLevel.Speed);
}

void CleanerWorkerView::StartWorking()
{
    // A shift that is broken off leaves him in its pose.
    Animation().SetIsWorking(false);
    SetResting(false);
    _logic->StartWorking();
}

void CleanerWorkerView::StopWorking()
{
    _logic->StopWorking();
    // The effect goes at once, while the animator's resting flag stays up until the loop signals
    // the end of the rest.
    _sleepVfx.Reset();
}

float CleanerWorkerView::GetActionPointDetectorDataByType(ActionPointType, const std::string&) const
{
    // The type need not be looked at, since `CanInteractWithActionPointByType` accepts cleaning
    // alone.
    return WorkerLevel().CleaningTime;
}

void CleanerWorkerView::SetResting(bool isResting)
{
    Animation().SetIsResting(isResting);
    _sleepVfx.Reset();
    if (!isResting)
        return;
    _sleepVfx = _fx->ShowFXWithCustomLifetime(ResourceMap::Shared_VFX::SleepVFX, _sleepVfxAnchor->Position(),
                                              _sleepVfxAnchor->Rotation());
    // Made at the anchor's pose and then hung under it with that pose kept, the effect moves along
    // with the anchor.
    _sleepVfx->Object().SetParent(_sleepVfxAnchor.Get(), Keep::WorldPose);
}

} // namespace Game
