#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class GlobalSaveService;
class UIService;

/// Tells the player, once, that an update has wiped the saves.
class ProgressWipeWarningService final : public BaseDisposable {
public:
    ProgressWipeWarningService(UIService& ui, GlobalSaveService& saves) : _ui(ui), _saves(saves) {}

    /// Nothing while the remote configuration has the popup switched off: the player is then told later.
    void TryShowProgressWipeWarning();

private:
    Task<> CountAsToldSoon();

    UIService& _ui;
    GlobalSaveService& _saves;
};

} // namespace Game
