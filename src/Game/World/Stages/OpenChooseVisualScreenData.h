#pragma once

#include "Game/Data/Sections/CellsContent.h"

#include <string>
#include <vector>

namespace Game {

/// What the player chooses from. The ids are in the order of the config's `Options`.
struct OpenChooseVisualScreenData {
    std::vector<std::string> OptionIds;
    Game::CellUpgradeConfig CellUpgradeConfig;
};

} // namespace Game
