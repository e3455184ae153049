/*
 * Connects the popup to its sign-in button, so that a success closes it with `true`, and picks the
 * description that fits the platform.
 */
#include "Game/Services/Cloud/SignInPopup.h"

#include "Game/Services/Cloud/AuthService.h"

namespace Game {

void SignInPopup::BuildView()
{
    _signInAuthButton->OnSuccess().Subscribe(Disposables(), [this] { Close(true); });
    _signInAuthButton->BuildView(*_authService);
    _descriptionText->SetValue(SignInAuthButton::IsOnAndroid ? "ui_not_login_play_games_descr"
                                                             : "ui_not_login_game_center_descr");
    CloseOnClick(*_closeButton);
    OnShow();
}

} // namespace Game
