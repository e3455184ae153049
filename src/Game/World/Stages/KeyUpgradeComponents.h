#pragma once

namespace Game {

/// Those of the tooltip of key upgrades, its rows and its add-ons.
void RegisterKeyUpgradeComponents();

} // namespace Game
