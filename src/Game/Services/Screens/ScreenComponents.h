#pragma once

namespace Game {

/// Makes the views of this folder and their animation records known to templates.
void RegisterScreenComponents();

} // namespace Game
