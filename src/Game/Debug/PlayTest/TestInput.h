#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"
#include "Game/Base/Prelude.h"

#include <map>
#include <optional>
#include <string>

namespace Game {

struct TestTouch {
    enum class Phase { Began, Moved, Stationary, Ended, Canceled };

    int fingerId = 0;
    /// In pixels, from the lower left.
    Vector2 position{};
    Vector2 rawPosition{};
    Vector2 deltaPosition{};
    float deltaTime = 0;
    int tapCount = 0;
    Phase phase = Phase::Began;

    bool operator==(const TestTouch&) const = default;
};

/// A mouse and a touch screen for a harness that plays from inside the scene. It remembers what is set, and pushes each
/// change into `Input` like a device. The game follows one finger: touch 0, or the mouse while button 0 is held.
class TestInput final : public Component {
public:
    enum class ButtonState { Unknown, Down, Up, Pressed };

    bool mousePresent() const { return true; }
    bool touchSupported() const { return true; }
    Vector2 mousePosition() const { return _mousePosition; }
    Vector2 mouseScrollDelta() const { return _mouseScrollDelta; }
    /// A state stays until another is set.
    bool GetMouseButtonDown(int button) const { return StateOf(button) == ButtonState::Down; }
    bool GetMouseButtonUp(int button) const { return StateOf(button) == ButtonState::Up; }
    bool GetMouseButton(int button) const
    {
        return GetMouseButtonDown(button) || StateOf(button) == ButtonState::Pressed;
    }
    int touchCount() const { return static_cast<int>(_mapTouches.size()); }
    /// All zero if there is none.
    TestTouch GetTouch(int index) const { return _mapTouches.contains(index) ? _mapTouches.at(index) : TestTouch(); }

    // It has no keyboard and no sticks.
    float GetAxisRaw(std::string_view) const { return 0; }
    bool GetButtonDown(std::string_view) const { return false; }
    std::optional<std::string> compositionString() const { return {}; }

    void SetMousePosition(Vector2 position);
    void SetMouseScrollDelta(Vector2 delta);
    void SetMouseButtonState(int button, ButtonState state);
    void SetTouch(int index, const TestTouch& touch);
    /// A finger that is still down is lifted.
    void ClearTouch(int index);

private:
    ButtonState StateOf(int button) const;
    void MoveFinger(bool isDown, Vector2 position);

    std::map<int, ButtonState> _mapMouseButtons;
    std::map<int, TestTouch> _mapTouches;
    Vector2 _mousePosition{};
    Vector2 _mouseScrollDelta{};
    /// Where `Input` was last told that the finger is. None while it is up.
    std::optional<Vector2> _finger;
};

} // namespace Game
