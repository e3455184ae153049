/*
 * Connects the two save popups to the local snapshots. Unlike uploads to the cloud, this work is
 * done within the click, and a failure arrives as an exception that ShowingErrorsIn turns into a
 * log entry and a message in the popup.
 */
#include "Game/Debug/Saves/DebugPrefsUIPresenter.h"

#include "Engine/Core/Log.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Debug/Saves/DebugPrefs.h"
#include "Game/Debug/Saves/DebugSavePopups.h"

namespace Game {

namespace {

/// The console is hidden by now, so the popup tells what has gone wrong.
template <class Popup, class Action>
SaveNameAction ShowingErrorsIn(Popup& popup, Action action)
{
    // The action is copied, because the handler outlives the call that made it. The popup is held
    // by reference, as it is the one that keeps and calls the handler.
    return [&popup, action](const std::string& name) {
        try {
            action(name);
        } catch (const std::exception& error) {
            Log::Warning("The snapshot '{}': {}", name, error.what());
            popup.ShowMessage(error.what());
        }
    };
}

} // namespace

void DebugPrefsUIPresenter::CreateSave()
{
    DebugSaveCreatePopup::Show(_ui, *this, [this](DebugSaveCreatePopup& popup) {
        popup.BuildView(ShowingErrorsIn(popup, [this, &popup](const std::string& name) {
            _debugPrefs.CreateSaveFile(name);
            popup.ShowMessage("Saved as " + name);
        }));
    });
    _console.HidePanel();
}

void DebugPrefsUIPresenter::LoadSave()
{
    DebugLoadSavePopup::Show(_ui, *this, [this](DebugLoadSavePopup& popup) {
        const auto apply = [this, &popup](const std::string& name) {
            // Throws if the name is unfit or another save has been applied, and then the request
            // to restart is not shown.
            _debugPrefs.MarkSaveFileForLoadNextLaunch(name);
            popup.AskForRestart();
        };
        const auto remove = [this, &popup](const std::string& name) {
            // The option goes after the file, so an error leaves the name in the list.
            _debugPrefs.DeleteSaveFile(name);
            popup.DeleteOption(name);
        };
        popup.BuildView();
        popup.FillSaves(_debugPrefs.GetAllSaves(), ShowingErrorsIn(popup, apply), ShowingErrorsIn(popup, remove));
    });
    _console.HidePanel();
}

} // namespace Game
