#pragma once

namespace Game {

/// Makes the views of this folder known to templates.
void RegisterWidgetComponents();

} // namespace Game
