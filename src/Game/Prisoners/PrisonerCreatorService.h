#pragma once

#include "Game/Modes/ILevelStarter.h"

namespace Game {

/// NOT BUILT YET. Brings prisoners, new and saved.
class PrisonerCreatorService final : public ILevelStarter {
public:
    void StartSpawnPrisoners() {}
    void EnableAutoSpawn() {}
    bool AutoSpawnEnabled() const { return false; }
};

} // namespace Game
