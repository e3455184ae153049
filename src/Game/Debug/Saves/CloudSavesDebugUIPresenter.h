#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class CloudSaveDebugService;
class DebugConsole;
class DebugLoadSavePopup;
class DebugSaveCreatePopup;
class UIService;

/// The popups for the library of named saves. Each step is told in the popup, and closing that breaks the work off.
class CloudSavesDebugUIPresenter final : public BaseDisposable {
public:
    CloudSavesDebugUIPresenter(CloudSaveDebugService& library, UIService& ui, DebugConsole& console)
        : _library(library), _ui(ui), _console(console)
    {
    }

    void CreateSave();
    void LoadSave();

private:
    Task<> UploadSaveToCloud(Ref<DebugSaveCreatePopup> view, std::string saveName, CancellationToken token);
    Task<bool> AskToReplaceAsync(CancellationToken token);
    Task<> FillSavesAsync(Ref<DebugLoadSavePopup> view, CancellationToken token);
    Task<> ApplyCustomSave(Ref<DebugLoadSavePopup> view, std::string fullSaveName, CancellationToken token);
    Task<> DeleteCustomSave(Ref<DebugLoadSavePopup> view, std::string saveName, CancellationToken token);

    CloudSaveDebugService& _library;
    UIService& _ui;
    DebugConsole& _console;
};

} // namespace Game
