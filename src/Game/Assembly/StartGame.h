#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/Prelude.h"

namespace Engine {
class ContainerBuilder;
}

namespace Game {

/// Run after the game's own registrations of each scope, so that what they register takes precedence: a test's fakes
/// and probes.
struct ExtraRegistrations {
    using Installer = std::function<void(ContainerBuilder&)>;

    Installer root = [](ContainerBuilder&) {};
    Installer game = [](ContainerBuilder&) {};
    Installer mode = [](ContainerBuilder&) {};
};

/// Starts the game on an engine that runs: see docs/start-up.md. It plays until the result ends, which may be at any
/// moment.
Owned<BaseDisposable> StartGame(ExtraRegistrations extras = {});

/// Makes the components and the kinds of records of all features known. `StartGame` does it; tools, and tests that load
/// content without the game, call it themselves. Harmless the second time.
void RegisterGameTypes();

} // namespace Game
