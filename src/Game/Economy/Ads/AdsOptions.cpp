#include "Game/Economy/Ads/AdsOptions.h"

#include "Engine/Window/Window.h"

namespace Game {

AdsOptions AdsOptions::ForThisRun()
{
    const Window* window = Window::CurrentOrNull();
    return {.UsesOverlay = window && !window->IsOffscreen()};
}

} // namespace Game
