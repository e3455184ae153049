#pragma once

#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

namespace Game {

/// The groups of workers that can be hired in this mode.
struct GroupWorkersScopeConfig {
    std::vector<std::string> SupportedGroups;
};

} // namespace Game
