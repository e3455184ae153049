#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Counts the expeditions, and so chooses the next.
class ExpeditionGlobalSaveService final {
public:
    int GetLevelNumber(int /*totalLevels*/) const { return 0; }
    void NotifyExpeditionStarted() {}
};

} // namespace Game
