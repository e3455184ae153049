#pragma once

#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

namespace Engine {
class Preferences;
}

namespace Game {

struct FactorySave {
    /// Stations that stay building sites.
    std::vector<std::string> unbuilt{};
    /// The plumber and the oilman.
    bool isEverybodyRescued = true;
    /// Those of all stations and supply units are shown and bought.
    bool hasWorkers = false;
    /// In every store.
    int stored = 0;
};

/// After `SaveFullPrison`: adds the stations to the save.
void SaveFactory(Preferences& preferences, const FactorySave& factory = {});

} // namespace Game
