/*
 * Reads and edits one crew's record in the global save, looked up by its group key on each call
 * instead of being kept as a reference.
 */
#include "Game/Prison/Workers/Crews/GroupWorkersSaveService.h"

#include "Game/Data/Saved/GroupWorkersAllSaveData.h"
#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {

GroupWorkersSaveService::GroupWorkersSaveService(GlobalSaveService& saves, std::string groupKey)
    : _saves(saves), _groupKey(std::move(groupKey))
{
    _saves.GetGroupWorkersSaveData(_groupKey);
}

const GroupWorkersSaveData& GroupWorkersSaveService::SaveData() const
{
    return _saves.GetGroupWorkersSaveData(_groupKey);
}

bool GroupWorkersSaveService::UpgradeWorkersLevel(int newLevel)
{
    // An equal level passes: saving 2 over 2 returns true and still uses up the free try.
    if (newLevel < SaveData().WorkersLevel)
        return false;
    SetFirstTryUsed();
    Edit().WorkersLevel = newLevel;
    return true;
}

void GroupWorkersSaveService::SetFirstTryUsed()
{
    Edit().WasFirstTryUsed = true;
}

GroupWorkersSaveData& GroupWorkersSaveService::Edit()
{
    return _saves.Edit<GroupWorkersAllSaveData>().Groups[_groupKey];
}

} // namespace Game
