#pragma once

#include <string>

namespace Engine {

/// Shows the desktop's own error box, and returns when it is closed. It needs no window, only a display: without one,
/// this does nothing.
void ShowErrorBox(const std::string& title, const std::string& text);

} // namespace Engine
