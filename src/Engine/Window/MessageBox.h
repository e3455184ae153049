#pragma once

#include <string>

namespace Engine {

/// Shows the desktop's own error box, and returns when it is closed. Does nothing without a window on a display.
void ShowErrorBox(const std::string& title, const std::string& text);

} // namespace Engine
