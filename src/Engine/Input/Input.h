#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/System.h"

#include <string>
#include <variant>
#include <vector>

namespace Engine {

enum class TouchPhase { Down, Move, Up };

/// The one finger that the game follows. The mouse is a finger while its left button is held.
struct Touch {
    TouchPhase phase;
    /// In pixels, from the lower left corner.
    Vector2 position;
};

/// Letters and digits are their capital's ASCII code: `Key{'P'}`.
enum class Key { Backspace = 256, Delete, Enter, Escape, Left, Right, Home, End, F1 };

struct TypedText {
    std::string utf8;
};

/// In notches, positive away from the user.
struct WheelTurn {
    float notches;
    Vector2 position;
};

using InputEvent = std::variant<Touch, Key, TypedText, WheelTurn>;

/// What the player does. The window, a script of touches or a test pushes events; they are handed out in their order at
/// the beginning of the next frame. Touches always come as down, any number of moves, up.
class Input final : public System<Input> {
public:
    Input();

    void Push(InputEvent event);

    const Subject<Touch>& OnTouch() const { return _onTouch; }
    const Subject<Key>& OnKey() const { return _onKey; }
    const Subject<std::string>& OnText() const { return _onText; }
    const Subject<WheelTurn>& OnWheel() const { return _onWheel; }

    bool IsTouching() const { return _touching; }

    /// Where the finger is, or last was.
    Vector2 TouchPosition() const { return _position; }

private:
    void HandOut();
    void Handle(const Touch& touch);
    void Handle(Key key) { _onKey.Emit(key); }
    void Handle(const TypedText& text) { _onText.Emit(text.utf8); }
    void Handle(const WheelTurn& turn) { _onWheel.Emit(turn); }
    void LiftFinger();

    Subject<Touch> _onTouch{*this};
    Subject<Key> _onKey{*this};
    Subject<std::string> _onText{*this};
    Subject<WheelTurn> _onWheel{*this};
    std::vector<InputEvent> _queue;
    std::vector<InputEvent> _handingOut;
    Vector2 _position;
    bool _touching = false;
};

} // namespace Engine
