/*
 * Empties SDL's event queue and turns each event into something the engine knows. Window events
 * change the frame loop or the size of the screen; mouse, wheel, keys and text are pushed to
 * `Input`, with places converted to screen pixels. Keys are told apart in two ways: letters and
 * digits by their place on the keyboard, the rest by their meaning.
 */
#include "Engine/Window/WindowEvents.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Input/Input.h"
#include "Engine/Window/Window.h"

#include <SDL.h>

#include <optional>

namespace Engine {
namespace {

/// The letters and digits, by their place on a US keyboard: in other layouts the same keys may bear no Latin letter.
std::optional<Key> ShortcutAt(SDL_Scancode place)
{
    // SDL numbers these places in the order of the alphabet: the one for D lies 3 after A, and 'A'
    // + 3 is 'D'.
    if (place >= SDL_SCANCODE_A && place <= SDL_SCANCODE_Z)
        return Key('A' + place - SDL_SCANCODE_A);
    if (place >= SDL_SCANCODE_1 && place <= SDL_SCANCODE_9)
        return Key('1' + place - SDL_SCANCODE_1);
    // Only the place counts, so the keypad gives digits whatever Num Lock says.
    if (place >= SDL_SCANCODE_KP_1 && place <= SDL_SCANCODE_KP_9)
        return Key('1' + place - SDL_SCANCODE_KP_1);
    // In SDL's numbering 0 follows 9, so it doesn't fit the ranges above.
    if (place == SDL_SCANCODE_0 || place == SDL_SCANCODE_KP_0)
        return Key('0');
    return std::nullopt;
}

// Empty for a key that the game has no use for.
std::optional<Key> KeyOf(const SDL_Keysym& pressed)
{
    if (const std::optional<Key> shortcut = ShortcutAt(pressed.scancode)) {
        // Shift is not among these, so Shift+D is still D. A combination ends here and doesn't
        // reach the switch below, where Ctrl+Backspace still counts as Backspace.
        const bool isForTheDesktop = pressed.mod & (KMOD_CTRL | KMOD_ALT | KMOD_GUI);
        return isForTheDesktop ? std::nullopt : shortcut;
    }
    switch (pressed.sym) {
    case SDLK_BACKSPACE: return Key::Backspace;
    case SDLK_DELETE: return Key::Delete;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return Key::Enter;
    case SDLK_ESCAPE: return Key::Escape;
    case SDLK_LEFT: return Key::Left;
    case SDLK_RIGHT: return Key::Right;
    case SDLK_HOME: return Key::Home;
    case SDLK_END: return Key::End;
    case SDLK_F1: return Key::F1;
    default: return std::nullopt;
    }
}

/// Those that edit a text go on while they are held. The others would fire a shortcut again and again.
bool Repeats(Key key)
{
    return key == Key::Backspace || key == Key::Delete || key == Key::Left || key == Key::Right;
}

void HandleWindowEvent(const SDL_WindowEvent& event, Window& window)
{
    FrameLoop& loop = FrameLoop::Current();
    switch (event.event) {
    // SDL sends this for any change of size, also one made by the program itself.
    case SDL_WINDOWEVENT_SIZE_CHANGED: window.RefreshSize(); break;
    case SDL_WINDOWEVENT_MINIMIZED: loop.SetPaused(true); break;
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_MAXIMIZED:
    case SDL_WINDOWEVENT_SHOWN: loop.SetPaused(false); break;
    case SDL_WINDOWEVENT_FOCUS_GAINED: loop.SetFocused(true); break;
    case SDL_WINDOWEVENT_FOCUS_LOST: loop.SetFocused(false); break;
    }
}

// SDL reports a real finger as the mouse too, and goes on reporting a drag that leaves the window.
void HandleInputEvent(const SDL_Event& event, const Window& window)
{
    Input& input = Input::Current();
    switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        // Other buttons make no touch.
        if (event.button.button == SDL_BUTTON_LEFT)
            input.Push(Touch{event.type == SDL_MOUSEBUTTONDOWN ? TouchPhase::Down : TouchPhase::Up,
                             window.ToScreenPoint({event.button.x, event.button.y})});
        break;
    case SDL_MOUSEMOTION:
        // Without the left button held, the mouse only hovers, which no finger can do.
        if (event.motion.state & SDL_BUTTON_LMASK)
            input.Push(Touch{TouchPhase::Move, window.ToScreenPoint({event.motion.x, event.motion.y})});
        break;
    // `preciseY` keeps the fractions of a turn that a touchpad reports.
    case SDL_MOUSEWHEEL:
        input.Push(WheelTurn{event.wheel.preciseY, window.ToScreenPoint({event.wheel.mouseX, event.wheel.mouseY})});
        break;
    case SDL_KEYDOWN:
        // A held D is pushed once, a held Backspace again and again.
        if (const std::optional<Key> key = KeyOf(event.key.keysym); key && (!event.key.repeat || Repeats(*key)))
            input.Push(*key);
        break;
    // Comes in addition to the key's own event, so one stroke can push both a `Key` and a
    // `TypedText`.
    case SDL_TEXTINPUT: input.Push(TypedText{event.text.text}); break;
    }
}

} // namespace

bool PumpWindowEvents(Window& window)
{
    for (SDL_Event event; SDL_PollEvent(&event);) {
        // Events queued behind the quit are left unread.
        if (event.type == SDL_QUIT)
            return false;
        if (event.type == SDL_WINDOWEVENT)
            HandleWindowEvent(event.window, window);
        else
            HandleInputEvent(event, window);
    }
    return true;
}

} // namespace Engine
