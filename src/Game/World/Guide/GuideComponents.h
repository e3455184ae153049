#pragma once

namespace Game {

/// Those that show the player the way: arrows, fingers and the guide path.
void RegisterGuideComponents();

} // namespace Game
