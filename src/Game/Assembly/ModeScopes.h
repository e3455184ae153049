#pragma once

#include "Game/Base/Prelude.h"

// What the scope of a mode holds. The order of registration is the order in which fixers, builders and starters of
// equal priority run.

namespace Engine {
class ContainerBuilder;
}

namespace Game {

/// What the prison and the expeditions share.
namespace BaseModeScope {
void Configure(ContainerBuilder& builder);
}

/// The prison.
namespace LevelScope {
void Configure(ContainerBuilder& builder);
}

/// An expedition, whose `LevelGroupContent` and `LevelConfig` the caller registers.
namespace ExpeditionScope {
void Configure(ContainerBuilder& builder);
}

} // namespace Game
