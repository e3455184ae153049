/*
 * Offers the tester two popups, one to save a snapshot and one to load or delete it. The presenter
 * only refers to its three services, which must outlive it.
 */
#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

namespace Game {

class DebugConsole;
class DebugPrefs;
class UIService;

/// The popups for the snapshots of `DebugPrefs`.
class DebugPrefsUIPresenter final : public BaseDisposable {
public:
    DebugPrefsUIPresenter(DebugPrefs& debugPrefs, UIService& ui, DebugConsole& console)
        : _debugPrefs(debugPrefs), _ui(ui), _console(console)
    {
    }

    void CreateSave();
    void LoadSave();

private:
    DebugPrefs& _debugPrefs;
    UIService& _ui;
    DebugConsole& _console;
};

} // namespace Game
