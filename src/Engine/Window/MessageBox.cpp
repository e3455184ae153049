#include "Engine/Window/MessageBox.h"

#include "Engine/Core/Log.h"

#include <SDL.h>

namespace Engine {
namespace {

/// The box is as wide as its longest line, also where the screen is not.
std::string Wrapped(std::string text)
{
    constexpr size_t LongestLine = 72;
    size_t lineStart = 0;
    size_t lastSpace = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        if (text[i] == '\n')
            lineStart = i + 1;
        else if (text[i] == ' ')
            lastSpace = i;
        if (i >= lineStart + LongestLine && lastSpace > lineStart) {
            text[lastSpace] = '\n';
            lineStart = lastSpace + 1;
        }
    }
    return text;
}

/// By the driver in use or, before there was a window, by the one that is asked for.
bool IsWithoutDisplay()
{
    const char* driver = SDL_GetCurrentVideoDriver();
    if (!driver)
        driver = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    return driver && (driver == std::string_view("offscreen") || driver == std::string_view("dummy"));
}

} // namespace

void ShowErrorBox(const std::string& title, const std::string& text)
{
    if (IsWithoutDisplay())
        return;
    const std::string lines = Wrapped(text);
    if (SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), lines.c_str(), SDL_GL_GetCurrentWindow()) != 0)
        Log::Warning("Can't show a message box: {}", SDL_GetError());
}

} // namespace Engine
