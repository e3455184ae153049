#pragma once

#include "Game/Data/Saved/InventorySaveData.h"
#include "Game/Data/Saved/PrisonLevelData.h"
#include "Game/Data/Saved/SessionMetaSave.h"

namespace Game {

enum class SaveConflictType { NotConnected, NoConflict, Conflict };

enum class SaveConflictDecision { Keep, Restore };

/// What the player is told of one of the two saved games.
struct ConflictedSaveState {
    /// Of its last attempt to upload. The default stands for never.
    OffsetTime SaveDateTime;
    InventorySaveData Inventory;
    PrisonLevelData PrisonLevel;
    HalvexTools::Version Version;
};

struct SaveConflictResult {
    SaveConflictType Type = SaveConflictType::NotConnected;
    /// The rest is for a conflict only. A save of a newer version can't be loaded.
    bool CanApplyServerSave = false;
    ConflictedSaveState ServerSaveState;
    ConflictedSaveState LocalSaveState;
};

} // namespace Game
