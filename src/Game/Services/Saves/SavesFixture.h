#pragma once

#include "Engine/Core/EngineTest.h"
#include "Engine/Net/Reachability.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {

/// For tests of services that save. The preferences are in memory: to restart, make the service anew.
class SavesFixture : public EngineTest {
public:
    /// Whether a record of `PrefsKeys::Keys` was edited since the last time that this was asked.
    bool WasSaved()
    {
        FrameLoop::PassSavePoint();
        return !prefs.GetDirtyKeysAndClear().empty();
    }

    SimulatedNetwork& network = Start<SimulatedNetwork>();
    Preferences& preferences = Start<Preferences>();
    CustomPrefs& prefs = Start<CustomPrefs>();
    GlobalSaveService saves{prefs};
};

} // namespace Game
