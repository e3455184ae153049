#pragma once

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Task.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Screens/DisposableComponent.h"
#include "Game/Services/Screens/LocalizedText.h"

namespace Game {

class AuthService;
class UIService;

/// Signs in, so that the game is saved in the cloud, or shows that it is. Without a server it is hidden.
class SignInAuthButton final : public DisposableComponent {
public:
    /// Whose game service the icon and the texts speak of.
#ifdef __ANDROID__
    static constexpr bool IsOnAndroid = true;
#else
    static constexpr bool IsOnAndroid = false;
#endif

    void BuildView(AuthService& authService);

    /// A tap has ended with the player signed in.
    const Subject<>& OnSuccess() const
    {
        return _onSuccess;
    }

private:
    Task<> AuthorizeAsync(CancellationToken token);
    void UpdateView();
    void SetLoading(bool isLoading);
    void ShowFailure();

    Subject<> _onSuccess{*this};
    Ref<Button> _button;
    Ref<Image> _authIcon;
    std::string _iosAuthIcon;
    std::string _androidAuthIcon;
    Ref<SceneObject> _signedIcon;
    Ref<LocalizedText> _buttonText;
    Ref<CanvasGroup> _canvasGroup;
    Ref<SceneObject> _loadingIndicator;
    Inject<UIService> _uiService;
    Ref<AuthService> _authService;

    BOOST_DESCRIBE_CLASS(SignInAuthButton, (DisposableComponent), (), (),
                         (_button, _authIcon, _iosAuthIcon, _androidAuthIcon, _signedIcon, _buttonText, _canvasGroup,
                          _loadingIndicator))
};

} // namespace Game
