#pragma once

#include "Game/Base/Prelude.h"

#include <memory>

namespace Engine {
class ContainerBuilder;
}

namespace Game {

struct ContentProvider;

namespace ContentInstaller {

/// Registers the provider and each of its contents, then lets each feature's configuration register itself.
void Install(ContainerBuilder& builder, const std::shared_ptr<ContentProvider>& contentProvider);

} // namespace ContentInstaller

} // namespace Game
