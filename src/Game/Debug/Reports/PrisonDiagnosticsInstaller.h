#pragma once

#include "Game/Base/Prelude.h"
#include "Toolkit/LogCollector/SlackConfig.h"

namespace Engine {
class ContainerBuilder;
}

namespace Game::PrisonDiagnosticsInstaller {

/// For the root scope: the log collector, and what the game adds to its reports.
void Install(ContainerBuilder& builder, const CustomLoggerCollector::SlackConfig& slack);

} // namespace Game::PrisonDiagnosticsInstaller
