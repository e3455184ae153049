/*
 * Keeps a worker's data and level and dresses him in the skin of that level. On a change the new
 * skin is built from the old one while that still exists, and only then is the old one destroyed.
 */
#include "Game/Prison/Workers/Crews/GroupWorkerBase.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/WorkersContent.h"

namespace Game {

void GroupWorkerBase::BuildView(GroupWorkerData workerData, const WorkersLevel& workerLevel, bool)
{
    _workerData = std::move(workerData);
    // Only the address is kept, so the record must last as long as it is the worker's level.
    _workerLevel = &workerLevel;
}

void GroupWorkerBase::UpdateLevel(const WorkersLevel& workerLevel)
{
    CreateSkinInner(workerLevel);
    _workerLevel = &workerLevel;
}

void GroupWorkerBase::CreateSkinInner(const WorkersLevel& workerLevel)
{
    const Ref<GroupWorkerSkin> skin = Instantiate<GroupWorkerSkin>(*this, workerLevel.WorkerTemplate, *_skinRoot);
    if (_skin) {
        skin->BuildView(*_skin);
        _skin->Object().Destroy();
    } else {
        skin->BuildView();
    }
    _skin = skin;
}

} // namespace Game
