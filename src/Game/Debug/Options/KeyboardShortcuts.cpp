#include "Game/Debug/Options/KeyboardShortcuts.h"

#include "Engine/Canvas/InputField.h"
#include "Engine/Core/Timers.h"
#include "Engine/Input/Input.h"
#include "Engine/Scene/Scene.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Debug/Options/DestroyDebuggerOptions.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

namespace {

/// A popup hides its field while it waits for the server, or for a restart.
bool IsPopupToTypeInOpen()
{
    return std::ranges::any_of(Scene::Current().FindComponents<UiPopup>(), [](const UiPopup* popup) {
        return popup->Object().GetComponentInChildrenOrNull<InputField>(Search::IncludeInactive);
    });
}

} // namespace

void KeyboardShortcuts::Initialize()
{
    Input::Current().OnKey().Subscribe(*this, [this](Key key) {
        if (!_console.IsPanelVisible() && !IsPopupToTypeInOpen())
            _pressed.insert(key);
    });
    EveryFrame(*this, [this] {
        if (!_pressed.empty())
            ActOnPressed();
    });
}

void KeyboardShortcuts::ActOnPressed()
{
    const std::set<Key> pressed = std::exchange(_pressed, {});
    for (int scale = 1; scale <= 9; ++scale)
        if (pressed.contains(Key{'0' + scale}))
            Clock::SetTimeScale(static_cast<float>(scale));
    if (pressed.contains(Key{'D'}))
        _destroy.DestroyAOE();
    if (pressed.contains(Key{'T'}))
        _destroy.Teleport();
    if (pressed.contains(Key{'S'}))
        _destroy.TeleportAndDestroy();
}

} // namespace Game
