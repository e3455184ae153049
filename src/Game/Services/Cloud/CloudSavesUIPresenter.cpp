/*
 * Asks the player to choose between two saved games, and shows the notices around that choice. A
 * conflict is a loop of popups: the choice, its confirmation, and an explanation if the chosen
 * save can't be loaded. The popups with a choice only store the answer in a local variable, on
 * which the waiting coroutine closes them. The notices simply wait until they are closed.
 */
#include "Game/Services/Cloud/CloudSavesUIPresenter.h"

#include "Engine/Core/Waits.h"
#include "Game/ResourceMap/System_UI/ChoiceConfirmationPopup.h"
#include "Game/ResourceMap/System_UI/NoInternetPopup.h"
#include "Game/ResourceMap/System_UI/SaveConflictPopup.h"
#include "Game/ResourceMap/System_UI/WarningSingleTextPopup.h"
#include "Game/Services/Cloud/SaveConflictPopup.h"
#include "Game/Services/Screens/PopupWithoutMode.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace Templates = ResourceMap::System_UI;

Task<SaveConflictDecision> CloudSavesUIPresenter::ShowSaveConflictUIAsync(SaveConflictResult conflict,
                                                                          CancellationToken token)
{
    while (true) {
        const Task<SaveConflictDecision> choosing = ShowSaveConflictPopupAsync(conflict, token);
        const SaveConflictDecision decision = co_await choosing;
        const bool confirmed = co_await CreateChoiceConfirmationScreenAsync(token);
        // A choice that is taken back leads to the first popup again, with the same two games.
        if (!confirmed)
            continue;
        // Keep needs nothing from the server's save, so it gets out in any case. With
        // `CanApplyServerSave` false, a confirmed Restore goes on to the error popup and then back
        // to the choice.
        if (decision == SaveConflictDecision::Keep || conflict.CanApplyServerSave)
            co_return decision;
        co_await ShowErrorPopupAsync(conflict.ServerSaveState.Version, conflict.LocalSaveState.Version, token);
    }
}

Task<SaveConflictDecision> CloudSavesUIPresenter::ShowSaveConflictPopupAsync(SaveConflictResult conflict,
                                                                             CancellationToken)
{
    // The callback writes to this by reference. It is declared before the popup, and so outlives
    // it.
    std::optional<SaveConflictDecision> decision;
    const PopupWithoutMode<SaveConflictPopup> popup(_uiRoots, Templates::SaveConflictPopup);
    popup->BuildView(conflict, [&](SaveConflictDecision made) { decision = made; });

    co_await Until([&] { return decision.has_value(); });
    popup->Close(true);
    // The confirmation comes next, and waits until this popup has closed.
    co_await popup.Closed();
    co_return *decision;
}

Task<bool> CloudSavesUIPresenter::CreateChoiceConfirmationScreenAsync(CancellationToken)
{
    // No value means that there is no answer yet, so a "no" ends the wait just as a "yes" does.
    std::optional<bool> choice;
    const PopupWithoutMode<ChoiceConfirmationPopup> popup(_uiRoots, Templates::ChoiceConfirmationPopup);
    popup->BuildView("cloud_saves_attention_window_descr", [&](bool yes) { choice = yes; });

    co_await Until([&] { return choice.has_value(); });
    popup->Close(true);
    co_await popup.Closed();
    co_return *choice;
}

Task<> CloudSavesUIPresenter::ShowErrorPopupAsync(Version saved, Version running, CancellationToken token)
{
    // The version of the server's save goes in first, then the one of the local game.
    const std::string description = FormatTextWith(Lumeno::getLocalizedString("cloud_saves_failed_window_descr"),
                                                   LocalizedText::Parameters{saved.ToString(), running.ToString()});
    return ShowWarningAsync("cloud_saves_failed_window_title", description, token);
}

Task<> CloudSavesUIPresenter::ShowCloudSaveIsDamagedAsync(CancellationToken token)
{
    return ShowWarningAsync("cloud_saves_damaged_window_title", "cloud_saves_damaged_window_descr", token);
}

Task<> CloudSavesUIPresenter::ShowReplacedGameIsBackAsync(CancellationToken token)
{
    return ShowWarningAsync("cloud_saves_returned_window_title", "cloud_saves_returned_window_descr", token);
}

// The strings are taken by value: callers return this task without awaiting it, and their own
// locals, such as the formatted description, are gone while the popup still stands.
Task<> CloudSavesUIPresenter::ShowWarningAsync(std::string header, std::string description, CancellationToken)
{
    const PopupWithoutMode<WarningSingleTextPopup> popup(_uiRoots, Templates::WarningSingleTextPopup);
    popup->BuildView(header, description, true);
    co_await popup.Closed();
}

Task<> CloudSavesUIPresenter::ShowRestoreFailedAsync(CancellationToken)
{
    const PopupWithoutMode<NoInternetPopup> popup(_uiRoots, Templates::NoInternetPopup);
    popup->BuildView();
    co_await popup.Closed();
}

} // namespace Game
