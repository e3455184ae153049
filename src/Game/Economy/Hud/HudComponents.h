#pragma once

namespace Game {

/// Makes the views of the HUD and of the settings known to templates.
void RegisterHudComponents();

} // namespace Game
