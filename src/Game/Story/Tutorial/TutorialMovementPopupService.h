#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

namespace Game {

class InputService;
class UIService;

/// Shows how to walk.
class TutorialMovementPopupService final : public BaseDisposable {
public:
    TutorialMovementPopupService(UIService& ui, InputService& input) : _ui(ui), _input(input) {}

    /// The hint stays until a touch first steers the warden.
    void Show();

private:
    UIService& _ui;
    InputService& _input;
};

} // namespace Game
