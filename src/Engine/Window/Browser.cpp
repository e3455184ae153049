/*
 * Hands a web address to the desktop's browser and tells subscribers of it, also when no browser
 * could be started.
 */
#include "Engine/Window/Browser.h"

#include "Engine/Core/Log.h"
#include "Engine/Window/Window.h"

#include <SDL.h>

namespace Engine::Browser {

namespace {

Subject<std::string>& Opened()
{
    // Made at first use, and shared by `Open`, which emits, and `OnOpened`, which hands it out.
    static Subject<std::string> opened;
    return opened;
}

bool IsWebAddress(std::string_view address)
{
    // As a signed char, a byte of a UTF-8 letter would be negative and count as a control
    // character.
    const auto isBlankOrControl = [](unsigned char letter) { return letter <= ' '; };
    return (address.starts_with("https://") || address.starts_with("http://")) &&
           std::ranges::none_of(address, isBlankOrControl);
}

} // namespace

void Open(const std::string& address)
{
    if (!IsWebAddress(address)) {
        Log::Error("'{}' is not opened: only http and https addresses are", address);
        return;
    }

    const Window* window = Window::CurrentOrNull();
    if (window && !window->IsOffscreen() && SDL_OpenURL(address.c_str()) != 0)
        Log::Warning("No browser opens '{}': {}", address, SDL_GetError());
    Opened().Emit(address);
}

const Subject<std::string>& OnOpened()
{
    return Opened();
}

} // namespace Engine::Browser
