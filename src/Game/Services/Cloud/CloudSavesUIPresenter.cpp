#include "Game/Services/Cloud/CloudSavesUIPresenter.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/ResourceMap/System_UI/ChoiceConfirmationPopup.h"
#include "Game/ResourceMap/System_UI/NoInternetPopup.h"
#include "Game/ResourceMap/System_UI/SaveConflictPopup.h"
#include "Game/ResourceMap/System_UI/WarningSingleTextPopup.h"
#include "Game/Services/Cloud/SaveConflictPopup.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Lumeno/Lumeno.h"

namespace Game {
namespace {

namespace Templates = ResourceMap::System_UI;

Task<> CloseAsync(UiPopup& popup)
{
    const auto closed = NextValue(popup.OnClose());
    popup.Close(true);
    co_await closed;
}

} // namespace

Task<SaveConflictDecision> CloudSavesUIPresenter::ShowSaveConflictUIAsync(SaveConflictResult conflict,
                                                                          CancellationToken token)
{
    while (true) {
        const Task<SaveConflictDecision> choosing = ShowSaveConflictPopupAsync(conflict, token);
        const SaveConflictDecision decision = co_await choosing;
        const bool confirmed = co_await CreateChoiceConfirmationScreenAsync(token);
        if (!confirmed)
            continue;
        if (decision == SaveConflictDecision::Keep || conflict.CanApplyServerSave)
            co_return decision;
        co_await ShowErrorPopupAsync(conflict.ServerSaveState.Version, conflict.LocalSaveState.Version, token);
    }
}

Task<SaveConflictDecision> CloudSavesUIPresenter::ShowSaveConflictPopupAsync(SaveConflictResult conflict,
                                                                             CancellationToken)
{
    std::optional<SaveConflictDecision> decision;
    const auto showing = Make<BaseDisposable>();
    const auto popup = Instantiate<SaveConflictPopup>(*showing, Templates::SaveConflictPopup, _uiRoots.SystemRoot());
    popup->BuildView(conflict, [&](SaveConflictDecision made) { decision = made; });

    co_await Until([&] { return decision.has_value(); });
    co_await CloseAsync(*popup);
    co_return *decision;
}

Task<bool> CloudSavesUIPresenter::CreateChoiceConfirmationScreenAsync(CancellationToken)
{
    std::optional<bool> choice;
    const auto showing = Make<BaseDisposable>();
    const auto popup =
        Instantiate<ChoiceConfirmationPopup>(*showing, Templates::ChoiceConfirmationPopup, _uiRoots.SystemRoot());
    popup->BuildView("cloud_saves_attention_window_descr", [&](bool yes) { choice = yes; });

    co_await Until([&] { return choice.has_value(); });
    co_await CloseAsync(*popup);
    co_return *choice;
}

Task<> CloudSavesUIPresenter::ShowErrorPopupAsync(Version saved, Version running, CancellationToken token)
{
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

Task<> CloudSavesUIPresenter::ShowWarningAsync(std::string header, std::string description, CancellationToken)
{
    const auto showing = Make<BaseDisposable>();
    const auto popup =
        Instantiate<WarningSingleTextPopup>(*showing, Templates::WarningSingleTextPopup, _uiRoots.SystemRoot());
    popup->BuildView(header, description, true);

    const auto closed = NextValue(popup->OnClose());
    co_await closed;
}

Task<> CloudSavesUIPresenter::ShowRestoreFailedAsync(CancellationToken)
{
    const auto showing = Make<BaseDisposable>();
    const auto popup = Instantiate<NoInternetPopup>(*showing, Templates::NoInternetPopup, _uiRoots.SystemRoot());
    popup->BuildView();

    const auto closed = NextValue(popup->OnClose());
    co_await closed;
}

} // namespace Game
