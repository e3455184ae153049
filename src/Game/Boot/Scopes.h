#pragma once

#include "Game/Prelude.h"

#include <memory>

// What the two outer scopes hold. Entry points start in their order of registration. See also Modes/ModeScopes.h.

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
void InstallSections(ContainerBuilder& builder, std::shared_ptr<DirIziri> configs);
void Configure(ContainerBuilder& builder);
} // namespace GameScope

} // namespace Game
