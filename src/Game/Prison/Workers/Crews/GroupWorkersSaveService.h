#pragma once

#include "Game/Base/Prelude.h"

#include <string>

namespace Game {

class GlobalSaveService;
struct GroupWorkersSaveData;

/// The saved record of one crew.
class GroupWorkersSaveService final {
public:
    /// Adds the record if it is missing.
    GroupWorkersSaveService(GlobalSaveService& saves, std::string groupKey);

    const GroupWorkersSaveData& SaveData() const;

    /// Also uses up the free try. False, and nothing changes, for a level below the saved one.
    bool UpgradeWorkersLevel(int newLevel);
    void SetFirstTryUsed();

private:
    GroupWorkersSaveData& Edit();

    GlobalSaveService& _saves;
    std::string _groupKey;
};

} // namespace Game
