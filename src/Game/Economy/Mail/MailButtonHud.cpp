/*
 * Keeps the unread mark of the mail button up to date and decides what a click opens. The mark
 * follows the mail service's update event, and a click passes two checks, network and then
 * sign-in, before the mail popup is shown.
 */
#include "Game/Economy/Mail/MailButtonHud.h"

#include "Engine/Net/Reachability.h"
#include "Game/Economy/Mail/MailPopupPresenter.h"
#include "Game/Economy/Mail/MailService.h"
#include "Game/ResourceMap/System_UI/NoInternetPopup.h"
#include "Game/ResourceMap/System_UI/SignInPopup.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/SignInPopup.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void MailButtonHud::BuildView()
{
    _openButton->OnClick().Subscribe(*this, [this] { HandleButtonClicked(); });
    // The mark is refreshed only through this event, so a change of what is unread has to raise
    // it.
    _mail->OnLettersUpdated().SubscribeStartingWith(*this, [this] { UpdateNotification(); });
}

void MailButtonHud::UpdateNotification()
{
    _notification->SetActive(_mail->HasAtLeastOneUnreadLetter());
}

void MailButtonHud::HandleButtonClicked()
{
    // A player who is both offline and signed out is told about the network first.
    if (!IsNetworkReachable()) {
        _ui->Show<NoInternetPopup>(*this, {UIScreenType::NoInternetPopup, ResourceMap::System_UI::NoInternetPopup},
                                   [](NoInternetPopup& popup) { popup.BuildView(); });
    } else if (!_auth->IsAuthorizedWithSocial()) {
        _ui->Show<SignInPopup>(*this, {UIScreenType::SignInPopup, ResourceMap::System_UI::SignInPopup},
                               &SignInPopup::BuildView);
    } else {
        // The game may have started without a network, or before the player signed in.
        if (!_mail->HasFetchedLetters())
            _mail->RequestLettersListAsync().Forget();
        // The request is not awaited, so the popup may open before the letters are there.
        _presenter->ShowMailPopup();
        Lumeno::trackClick("mail_popup", "mail");
    }
}

} // namespace Game
