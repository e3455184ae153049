/*
 * Runs the two popups of the cloud library: one uploads the game under a typed name, the other
 * lists the stored games to apply or delete. The work runs in coroutines that get the popup's
 * token and whose tasks are forgotten, so the tester learns the outcome only from the popup's
 * message line. The library service does the transfers, while the methods here order the steps,
 * ask before a replacement and take deleted names off the list.
 */
#include "Game/Debug/Saves/CloudSavesDebugUIPresenter.h"

#include "Engine/Core/Waits.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Debug/Saves/CloudSaveDebugService.h"
#include "Game/Debug/Saves/DebugSavePopups.h"

namespace Game {

namespace {

constexpr double MessageSeconds = 2;

// Clears the line again after two seconds. In the load popup that also brings the list back, which
// is hidden while a message stands.
template <class Popup>
Task<> ShowBriefly(Ref<Popup> view, const char* message, CancellationToken)
{
    view->ShowMessage(message);
    co_await Seconds(MessageSeconds);
    view->ShowMessage("");
}

} // namespace

void CloudSavesDebugUIPresenter::CreateSave()
{
    DebugSaveCreatePopup::Show(_ui, *this, [this](DebugSaveCreatePopup& popup) {
        popup.BuildView(
            [this, &popup](const std::string& name) { UploadSaveToCloud(popup, name, popup.Token()).Forget(); });
    });
    _console.HidePanel();
}

void CloudSavesDebugUIPresenter::LoadSave()
{
    DebugLoadSavePopup::Show(_ui, *this, [this](DebugLoadSavePopup& popup) {
        popup.BuildView();
        FillSavesAsync(popup, popup.Token()).Forget();
    });
    _console.HidePanel();
}

// The name is taken by value, because the coroutine goes on after the click handler that passed a
// reference has returned.
Task<> CloudSavesDebugUIPresenter::UploadSaveToCloud(Ref<DebugSaveCreatePopup> view, std::string saveName,
                                                     CancellationToken token)
{
    view->ShowMessage("Checking save name..");
    const auto listing = _library.LoadCustomSavesList(token);
    const auto saves = co_await listing;
    if (saves && saves->contains(saveName)) {
        const bool replaces = co_await AskToReplaceAsync(token);
        if (!replaces) {
            view->ShowMessage("");
            co_return;
        }
    }

    // Without the list, it might replace a save unasked.
    bool isSaved = false;
    if (saves) {
        view->ShowMessage("Saving to cloud..");
        const Task<bool> uploading = _library.UploadCustomSaveToCloud(saveName, token);
        isSaved = co_await uploading;
    }
    ShowBriefly(view, isSaved ? "Saved to cloud successfully" : "Error while saving to cloud", token).Forget();
}

Task<bool> CloudSavesDebugUIPresenter::AskToReplaceAsync(CancellationToken)
{
    // Shared with the handler, so that it exists for as long as either side needs it. It stays
    // false unless Yes is pressed, so closing the question in another way counts as no.
    const auto isYes = std::make_shared<bool>(false);
    const RequestedPopup question = DebugConfirmPopup::Ask(
        _ui, *this, "Save with the same name already exists. Do you want to replace it?", [isYes] { *isYes = true; });
    co_await question.Closed;
    co_return *isYes;
}

Task<> CloudSavesDebugUIPresenter::FillSavesAsync(Ref<DebugLoadSavePopup> view, CancellationToken token)
{
    view->ShowMessage("Loading saves from server..");
    const auto listing = _library.LoadCustomSavesList(token);
    const auto saves = co_await listing;
    view->ShowMessage(saves ? "" : "No saves found");
    if (!saves)
        co_return;

    std::vector<std::string> names;
    for (const auto& save : *saves)
        names.push_back(save.first);
    // The handlers keep their own copies of the view, the token and the map, since they run after
    // this coroutine has ended. The names are the map's keys, so at() finds each of them.
    view->FillSaves(
        std::move(names),
        [this, view, token, saves](const std::string& name) {
            ApplyCustomSave(view, saves->at(name).FullSaveName, token).Forget();
        },
        [this, view, token](const std::string& name) { DeleteCustomSave(view, name, token).Forget(); });
}

Task<> CloudSavesDebugUIPresenter::ApplyCustomSave(Ref<DebugLoadSavePopup> view, std::string fullSaveName,
                                                   CancellationToken token)
{
    view->ShowMessage("Applying custom save...");
    const Task<bool> applying = _library.ApplyCustomSave(fullSaveName, token);
    const bool isApplied = co_await applying;
    if (isApplied) {
        view->AskForRestart();
        // The running game still holds its old records, so its time stops until the restart.
        Clock::SetTimeScale(0);
    } else {
        ShowBriefly(view, "Error applying custom save", token).Forget();
    }
}

Task<> CloudSavesDebugUIPresenter::DeleteCustomSave(Ref<DebugLoadSavePopup> view, std::string saveName,
                                                    CancellationToken token)
{
    view->ShowMessage("Deleting save " + saveName);
    const Task<bool> deleting = _library.DeleteCustomSaveFromCloud(saveName, token);
    const bool isDeleted = co_await deleting;
    // The row goes only once the library confirms, and after a failure it stays to be tried again.
    if (isDeleted)
        view->DeleteOption(saveName);
    ShowBriefly(view, isDeleted ? "Custom save deleted" : "Error deleting custom save", token).Forget();
}

} // namespace Game
