#pragma once

// The game speaks of the engine and the toolkit without their namespaces. Every header of the game includes this one,
// itself or through another.

namespace Engine {
template <class... Interfaces>
struct Contracts;
}
namespace HalvexTools {
}
namespace AssetResources {
}
namespace PendraAnimations {
}

namespace Game {

using namespace Engine;
using namespace HalvexTools;
using namespace AssetResources;
using namespace PendraAnimations;

class ILevelBuilder;
class ILevelStarter;
class ILevelStateFixer;

/// A service takes part in entering a mode by deriving from one of these. Its registration need not name them.
Contracts<ILevelStateFixer, ILevelBuilder, ILevelStarter> ContractsOf(const void* service);

} // namespace Game
