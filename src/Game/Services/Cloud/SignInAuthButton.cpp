/*
 * Runs a sign-in from the tap to its outcome: the button shows that it is loading while the auth
 * service gets a session, then is redrawn, and either the subscribers hear of the success or a
 * popup opens. The outcome is read from the auth service and not from how the request ended, so
 * the view and the signal rest on the same state.
 */
#include "Game/Services/Cloud/SignInAuthButton.h"

#include "Engine/Core/Cancelled.h"
#include "Engine/Core/Log.h"
#include "Game/ResourceMap/System_UI/NoInternetPopup.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Screens/SystemPopups.h"
#include "Game/Services/Screens/UIService.h"

namespace Game {

void SignInAuthButton::BuildView(AuthService& authService)
{
    // The click subscription belongs to `Disposables()`. A second build must end the earlier one
    // first, or a tap would start two sign-ins.
    Dispose();
    _authService = authService;
    _button->Object().SetActive(authService.HasServer());
    _button->OnClick().Subscribe(Disposables(), [this] { AuthorizeAsync(DisposeToken()).Forget(); });
    _authIcon->SetSprite(IsOnAndroid ? _androidAuthIcon : _iosAuthIcon);
    UpdateView();
}

Task<> SignInAuthButton::AuthorizeAsync(CancellationToken)
{
    SetLoading(true); // a silent server takes many seconds
    try {
        co_await _authService->GetCachedOrCreateNewSessionAsync(true);
    } catch (const Cancelled&) {
        // Being cancelled is no failed sign-in: it passes on to the caller, without a log entry or
        // the popup.
        throw;
    } catch (...) {
        // Other errors stop here, so that the button leaves its loading state and the check below
        // can choose the popup.
        Log::Failure("Signing in");
    }
    SetLoading(false);
    // This must follow `SetLoading(false)`, which enables the button and shows its icon whatever
    // the outcome; for a player who is signed in, both are taken back here.
    UpdateView();
    if (_authService->IsAuthorizedWithSocial())
        _onSuccess.Emit();
    else
        ShowFailure();
}

// There is no game service to send the player to: signing in by the device's id fails only on the way to the server.
void SignInAuthButton::ShowFailure()
{
    _uiService->Show<NoInternetPopup>(
        *this,
        {UIScreenType::NoInternetPopup, ResourceMap::System_UI::NoInternetPopup, MultiScreenStrategy::ShowOverlay},
        [](NoInternetPopup& popup) { popup.BuildView(); });
}

void SignInAuthButton::SetLoading(bool isLoading)
{
    _button->SetInteractable(!isLoading);
    _authIcon->Object().SetActive(!isLoading);
    _buttonText->Object().SetActive(!isLoading);
    _loadingIndicator->SetActive(isLoading);
}

void SignInAuthButton::UpdateView()
{
    constexpr float SignedInAlpha = 0.4f;
    const bool isSignedIn = _authService->IsAuthorizedWithSocial();
    _button->SetInteractable(!isSignedIn);
    _buttonText->SetValue(isSignedIn ? "cloud_saves_button_sign_out" : "cloud_saves_button_sign_in");
    _canvasGroup->SetAlpha(isSignedIn ? SignedInAlpha : 1);
    _authIcon->Object().SetActive(!isSignedIn);
    _signedIcon->SetActive(isSignedIn);
}

} // namespace Game
