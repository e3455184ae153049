/*
 * Opens the SDL window with its OpenGL context and keeps `Screen` told of its size. The
 * constructor starts SDL's video if need be, opens a window that fits the desktop, makes the
 * context, and only then asks which driver draws. SDL sizes windows in the desktop's units while
 * drawing counts in pixels, so `Resize` and `ToScreenPoint` convert between the two.
 */
#include "Engine/Window/Window.h"

#include "Engine/Core/FramePace.h"

#include <SDL.h>
#include <SDL_opengl.h>
#include <fmt/core.h>

#include <algorithm>
#include <cstdlib>

#ifdef __SANITIZE_ADDRESS__
/// SDL is never shut down (see `StartVideo`), so D-Bus keeps what SDL had it allocate. That must not fail the run.
extern "C" const char* __lsan_default_suppressions()
{
    return "leak:libdbus-1.so";
}
#endif

namespace Engine {
namespace {

constexpr int SmallestSide = 200;

// Only ever counts up, so a number is not used for a second context.
int contextsMade = 0;
int currentContext = 0;

[[noreturn]] void ThrowSystemError(std::string_view what)
{
    throw std::runtime_error(fmt::format("Can't {}: {}", what, SDL_GetError()));
}

glm::ivec2 SizeThatFits(const WindowOptions& options)
{
    const Vector2 wanted(options.width, options.height);
    SDL_Rect desktop;
    // Where the desktop's size can't be had, the wanted size is taken as it is.
    if (options.offscreen || SDL_GetDisplayUsableBounds(0, &desktop) != 0)
        return wanted;
    constexpr float TitleBar = 48;
    const Vector2 room = Vector2(desktop.w, desktop.h - TitleBar) / wanted;
    // The factor 1 keeps a window from growing. For 540 by 960 on a desktop of 1366 by 768, the
    // height leaves (768 - 48) / 960 = 0.75, which makes 405 by 720.
    return wanted * std::min({room.x, room.y, 1.f});
}

/// Once, for the rest of the run: a graphics driver that is unloaded loses track of memory that it keeps for itself.
void StartVideo(bool offscreen)
{
    // A later window therefore keeps the driver of the first, whatever its own options say.
    if (SDL_WasInit(SDL_INIT_VIDEO))
        return;
    // Otherwise SDL would catch Ctrl+C and turn it into a quit event.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    // This priority also beats a driver named in the environment, which the plain hint below does
    // not.
    if (offscreen)
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    else if (!std::getenv("XDG_RUNTIME_DIR") && !std::getenv("WAYLAND_DISPLAY")) // Wayland would only complain
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,KMSDRM,offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        ThrowSystemError("use the display");

    // These must be set before the window is created, for SDL picks its pixel format by them.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_CORE);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0); // it only receives finished pictures
    if (SDL_GL_LoadLibrary(nullptr) != 0)
        ThrowSystemError("load OpenGL");
}

SDL_Window* OpenWindow(const WindowOptions& options)
{
    StartVideo(options.offscreen);
    const glm::ivec2 size = SizeThatFits(options);
    SDL_Window* window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x,
                                          size.y, SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window)
        ThrowSystemError("open a window");
    if (!options.offscreen)
        SDL_SetWindowMinimumSize(window, SmallestSide, SmallestSide);
    return window;
}

bool IsSoftwareDriver()
{
    // Works only while a context is current, so the constructor calls this after making one.
    const auto getString = reinterpret_cast<decltype(&glGetString)>(SDL_GL_GetProcAddress("glGetString"));
    const GLubyte* name = getString ? getString(GL_RENDERER) : nullptr;
    // Without a name no word is found, and the driver counts as hardware.
    const std::string_view driver = name ? reinterpret_cast<const char*>(name) : "";
    return std::ranges::any_of(std::array{"llvmpipe", "softpipe", "Software Rasterizer"},
                               [&](const char* word) { return driver.find(word) != driver.npos; });
}

} // namespace

// The window is declared before the context, so it is made first and destroyed last, as the
// context needs it.
Window::Window(const WindowOptions& options)
    : _window(OpenWindow(options), SDL_DestroyWindow),
      _context(SDL_GL_CreateContext(_window.get()), SDL_GL_DeleteContext)
{
    if (!_context)
        ThrowSystemError("draw with OpenGL 3.3");
    currentContext = ++contextsMade;

    // Without a display, SDL falls back to this driver even if it was not asked for.
    _offscreen = SDL_GetCurrentVideoDriver() == std::string_view("offscreen");
    _drawsInSoftware = IsSoftwareDriver();
    // The window may have come out in another size than was asked for, and its pixels may be finer
    // than the desktop's units.
    RefreshSize();
}

Window::~Window()
{
    // This runs before the members are destroyed, so the number is 0 already while the context
    // goes.
    currentContext = 0;
    Screen::SetSize(Screen::DefaultWidth, Screen::DefaultHeight);
}

// `pixels` must hold width * height * 4 bytes, for the rows are cut from it unchecked.
void Window::SetIcon(std::span<const uint8_t> pixels, int width, int height)
{
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> icon(
        SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32), SDL_FreeSurface);
    if (!icon)
        ThrowSystemError("make the window's icon");
    const size_t rowSize = static_cast<size_t>(width) * 4;
    // SDL's rows run from the top down, so of 32 rows the first is copied to row 31. The target
    // steps by `pitch`, as SDL may pad its rows.
    for (int row = 0; row < height; ++row)
        std::ranges::copy(pixels.subspan(row * rowSize, rowSize),
                          static_cast<uint8_t*>(icon->pixels) + (height - 1 - row) * icon->pitch);
    SDL_SetWindowIcon(_window.get(), icon.get());
}

void Window::Resize(int width, int height)
{
    // The desktop's units may be larger than pixels.
    int unitsWide = 0, unitsHigh = 0;
    SDL_GetWindowSize(_window.get(), &unitsWide, &unitsHigh);
    // With 540 units showing 1080 pixels, a width of 800 pixels becomes 800 * 540 / 1080 = 400
    // units. Multiplying comes first because 540 / 1080 would be cut to 0.
    SDL_SetWindowSize(_window.get(), std::max(width * unitsWide / Screen::Width(), 1),
                      std::max(height * unitsHigh / Screen::Height(), 1));
    RefreshSize();
}

void Window::RefreshSize()
{
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(_window.get(), &width, &height);
    Screen::SetSize(width, height);
}

Vector2 Window::ToScreenPoint(Vector2 windowPoint) const
{
    int width = 0, height = 0;
    SDL_GetWindowSize(_window.get(), &width, &height);
    const Vector2 share = windowPoint / Vector2(std::max(width, 1), std::max(height, 1));
    // The vertical axis is turned over. In a window of 540 by 960 units with 1080 by 1920 pixels,
    // the point (270, 240) is the share (0.5, 0.25) and becomes (540, 1440).
    return Vector2(share.x, 1 - share.y) * Screen::Size();
}

void Window::Present()
{
    const FramePace& pace = FramePace::Current();
    const bool waits = pace.verticalSync && !pace.IsHurried() && !_offscreen;
    // The interval is set only when it changes. `_waitsForDisplay` starts empty, which equals
    // neither answer, so the first frame sets it in any case.
    if (std::exchange(_waitsForDisplay, waits) != waits)
        SDL_GL_SetSwapInterval(waits);
    SDL_GL_SwapWindow(_window.get());
}

int Window::ContextNumber()
{
    return currentContext;
}

} // namespace Engine
