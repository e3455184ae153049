#pragma once

#include "Game/Base/Prelude.h"

#include <string>
#include <vector>

// The workers that are hired in groups: first what all groups need, then each group of the mode.

namespace Engine {
class ContainerBuilder;
}

namespace Game {

namespace GroupWorkersCommonInstaller {
void Install(ContainerBuilder& builder, std::vector<std::string> supportedGroups);
}

namespace ExpeditionGroupInstaller {
void Install(ContainerBuilder& builder);
}

namespace CleanerGroupInstaller {
void Install(ContainerBuilder& builder);
}

} // namespace Game
