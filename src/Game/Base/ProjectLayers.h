#pragma once

#include "Engine/Scene/Layer.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// The game's layers. Templates give them by name, once `Define` has run.
namespace ProjectLayers {

inline constexpr Layer Items{6};
inline constexpr Layer LoadingScreen{7};
inline constexpr Layer Walls{8};
inline constexpr Layer Character{9};
inline constexpr Layer Indicator{10};
inline constexpr Layer NPCNavMesh{11};
inline constexpr Layer NavigationNavMesh{12};
inline constexpr Layer PlayerTriggerable{13};
inline constexpr Layer ResHudTrigger{14};
inline constexpr Layer PaintLayer{15};
inline constexpr Layer DestructibleObject{16};
inline constexpr Layer FlammableDestructibleObject{17};

/// Tells the engine their names. Harmless the second time.
void Define();

} // namespace ProjectLayers

} // namespace Game
