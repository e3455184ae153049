/*
 * Sends made-up key presses through SDL's own queue and checks which `Key` reaches a subscriber of
 * `Input`.
 */
#include "Engine/Window/WindowEvents.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Input/Input.h"
#include "Engine/Window/Window.h"

#include <SDL.h>

namespace Engine {
namespace {

using WindowEventsTest = EngineTest;

TEST_F(WindowEventsTest, AShortcutGoesByTheKeysPlaceAndIsNotTakenFromTheDesktop)
{
    // Offscreen, so that the test also runs on a machine without a display.
    auto& window = Start<Window>(WindowOptions{.width = 8, .height = 8, .offscreen = true});
    std::optional<Key> heard;
    Start<Input>().OnKey().Subscribe(owner, [&](Key key) { heard = key; });

    // What the key at the place of D yields in a Russian layout.
    constexpr SDL_Keycode CyrillicVe = 0x432;
    struct {
        const char* name;
        SDL_Keysym pressed;
        std::optional<Key> key;
    } const cases[] = {
        {"D", {SDL_SCANCODE_D, SDLK_d, KMOD_SHIFT}, Key{'D'}},
        {"the same key in Russian", {SDL_SCANCODE_D, CyrillicVe, KMOD_NONE}, Key{'D'}},
        {"French 1", {SDL_SCANCODE_1, SDLK_AMPERSAND, KMOD_NONE}, Key{'1'}},
        {"0 beside the letters", {SDL_SCANCODE_KP_0, SDLK_KP_0, KMOD_NUM}, Key{'0'}},
        {"Ctrl+S", {SDL_SCANCODE_S, SDLK_s, KMOD_LCTRL}, std::nullopt},
        {"Alt+1", {SDL_SCANCODE_1, SDLK_1, KMOD_LALT}, std::nullopt},
        {"Ctrl+Backspace", {SDL_SCANCODE_BACKSPACE, SDLK_BACKSPACE, KMOD_LCTRL}, Key::Backspace},
    };
    for (const auto& [name, pressed, key] : cases) {
        SCOPED_TRACE(name);
        // The fields left out are zero, so `repeat` is too and each event counts as a first press.
        SDL_Event event{.key = {.type = SDL_KEYDOWN, .keysym = pressed}};
        SDL_PushEvent(&event);
        // Otherwise the key of the last case could pass for the answer to this one.
        heard.reset();

        PumpWindowEvents(window);
        // Pumping only pushes the key to `Input`; the check waits for frames to run.
        RunFrames();

        EXPECT_EQ(heard, key);
    }
}

} // namespace
} // namespace Engine
