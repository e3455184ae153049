#pragma once

#include "Game/Base/Prelude.h"

// What the two outer scopes hold. Entry points start in their order of registration. See also ModeScopes.h.

namespace Engine {
class ContainerBuilder;
}

namespace Game {

class UIRoots;
struct DirIziri;

/// What exists from the first frame on.
namespace RootScope {
void Configure(ContainerBuilder& builder, UIRoots& uiRoots);
}

/// What needs the configuration.
namespace GameScope {
void Configure(ContainerBuilder& builder, const DirIziri& configs);
}

} // namespace Game
