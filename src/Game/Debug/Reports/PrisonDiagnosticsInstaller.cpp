/*
 * Sets up the log collector in the container and then registers the game's own additions: a line
 * of version information, a file provider and a set of debug options. Each is bound to an
 * interface, so its users needn't know the concrete class.
 */
#include "Game/Debug/Reports/PrisonDiagnosticsInstaller.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Debug/Reports/PrisonLoggerCheat.h"
#include "Game/Debug/Reports/RemoteConfigProvider.h"
#include "Lumeno/Lumeno.h"
#include "Lumeno/RuntimeInfo.h"
#include "Toolkit/LogCollector/DiagnosticsInstaller.h"

namespace Game {

using namespace CustomLoggerCollector;

namespace {

class PrisonLogInfoProvider final : public ILogInfoProvider {
public:
    // The text brings its own line break, so whatever is appended starts on a new line.
    std::string GetInfo() const override { return "Lumeno Version: " + Lumeno::runtimeInfo().version + "\n"; }
};

} // namespace

void PrisonDiagnosticsInstaller::Install(ContainerBuilder& builder, const SlackConfig& slack)
{
    DiagnosticsInstaller::Install(builder, slack);
    builder.Singleton<PrisonLogInfoProvider, ILogInfoProvider>();
    builder.Singleton<RemoteConfigProvider, IDiagnosticFileProvider>();
    builder.Singleton<PrisonLoggerCheat, IDebugOptions>();
}

} // namespace Game
