#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Container/Inject.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/Prelude.h"

namespace Game {

class AuthService;
class MailPopupPresenter;
class MailService;
class UIService;

/// Opens the mail, or says why it can't. It is marked while a letter is unread.
class MailButtonHud final : public Component {
public:
    void BuildView();

private:
    void UpdateNotification();
    void HandleButtonClicked();

    Ref<Button> _openButton;
    Ref<SceneObject> _notification;

    Inject<MailPopupPresenter> _presenter;
    Inject<MailService> _mail;
    Inject<AuthService> _auth;
    Inject<UIService> _ui;

    BOOST_DESCRIBE_CLASS(MailButtonHud, (Component), (), (), (_openButton, _notification))
};

} // namespace Game
