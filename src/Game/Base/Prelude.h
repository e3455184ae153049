#pragma once

// The game speaks of the engine and the toolkit without their namespaces. Every header of the game includes this one,
// itself or through another.

namespace Engine {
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

} // namespace Game
