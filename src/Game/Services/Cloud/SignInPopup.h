#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Services/Cloud/SignInAuthButton.h"
#include "Game/Services/Screens/UiPopup.h"

namespace Game {

/// Asks the player to sign in, and closes when he has.
class SignInPopup final : public UiPopup {
public:
    void BuildView();

private:
    Ref<SignInAuthButton> _signInAuthButton;
    Ref<LocalizedText> _descriptionText;
    Inject<AuthService> _authService;

    BOOST_DESCRIBE_CLASS(SignInPopup, (UiPopup), (), (), (_signInAuthButton, _descriptionText))
};

} // namespace Game
