#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/DisposableComponent.h"

namespace Game {

class AuthService;

/// NOT BUILT YET. Signs in, so that the game is saved in the cloud. Until then it is hidden.
class SignInAuthButton final : public DisposableComponent {
public:
    void BuildView(AuthService&) { _button->Object().SetActive(false); }

private:
    Ref<Button> _button;

    BOOST_DESCRIBE_CLASS(SignInAuthButton, (DisposableComponent), (), (), (_button))
};

} // namespace Game
