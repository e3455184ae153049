/*
 * Reads and writes the desktop's clipboard through SDL, or a string in memory while there is no
 * window.
 */
#include "Engine/Window/Clipboard.h"

#include "Engine/Window/Window.h"

#include <SDL.h>

namespace Engine::Clipboard {

namespace {

std::string textWithoutWindow;

} // namespace

std::string GetText()
{
    if (!Window::CurrentOrNull())
        return textWithoutWindow;
    // SDL hands over a copy that the caller must free with `SDL_free`.
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

void SetText(const std::string& text)
{
    if (!Window::CurrentOrNull())
        textWithoutWindow = text;
    else if (SDL_SetClipboardText(text.c_str()) != 0)
        throw std::runtime_error(std::string("Can't copy to the clipboard: ") + SDL_GetError());
}

} // namespace Engine::Clipboard
