#pragma once

#include "Engine/Core/System.h"
#include "Engine/Window/Screen.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>

struct SDL_Window;

namespace Engine {

struct WindowOptions {
    std::string title;
    /// Made smaller, in the same shape, if the desktop has no room for it.
    int width = Screen::DefaultWidth;
    int height = Screen::DefaultHeight;
    /// Nothing is shown and no display is needed, but pictures can be taken.
    bool offscreen = false;
};

/// The program's window with its OpenGL 3.3 context. A run that draws nothing has none.
class Window final : public System<Window> {
public:
    /// Throws, with the system's reason, if there is no display or no OpenGL 3.3.
    explicit Window(const WindowOptions& options = {});
    ~Window() override;

    bool IsOffscreen() const { return _offscreen; }
    /// There is no graphics chip, as in most virtual machines: the driver draws with the processor.
    bool DrawsInSoftware() const { return _drawsInSoftware; }

    /// Four bytes a pixel, red first, in rows from the bottom up.
    void SetIcon(std::span<const uint8_t> pixels, int width, int height);

    /// In pixels. The desktop may choose another size.
    void Resize(int width, int height);
    /// Tells `Screen` how many pixels the window has now.
    void RefreshSize();

    /// From the place of a mouse event, which counts in the desktop's units from the upper left.
    Vector2 ToScreenPoint(Vector2 windowPoint) const;

    /// Shows what was drawn, in step with the display if the `FramePace` says so.
    void Present();

    /// Differs for every context of this run, and is 0 while there is none. What was made in one is lost with it.
    static int ContextNumber();

private:
    bool _offscreen = false;
    bool _drawsInSoftware = false;
    std::optional<bool> _waitsForDisplay;
    std::unique_ptr<SDL_Window, void (*)(SDL_Window*)> _window;
    std::unique_ptr<void, void (*)(void*)> _context;
};

} // namespace Engine
