#pragma once

namespace Engine {

class Window;

/// Hands what has happened to the window on: mouse and keys to `Input`, its size to `Screen`, being minimised and the
/// focus to the frame loop. Call it between frames. Returns false when the player has closed the window.
bool PumpWindowEvents(Window& window);

} // namespace Engine
