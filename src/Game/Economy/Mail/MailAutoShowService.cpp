/*
 * Decides when the mail may open unasked and opens it. ReadyToDispatch only looks at the present
 * conditions and changes nothing, while TryShowMailPopup uses up the chance in the shared state,
 * after which ReadyToDispatch stays false. TryShowMailPopup does not check the conditions itself,
 * so the caller has to ask first.
 */
#include "Game/Economy/Mail/MailAutoShowService.h"

#include "Engine/Net/Reachability.h"
#include "Game/Data/Sections/CloudFeaturesContent.h"
#include "Game/Economy/Mail/MailAutoShowState.h"
#include "Game/Economy/Mail/MailPopupPresenter.h"
#include "Game/Economy/Mail/MailService.h"
#include "Game/Keys/TutorialLines.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Saves/ITutorialProgress.h"
#include "Game/Services/Timers/ICurrentGameMode.h"

namespace Game {

MailAutoShowService::MailAutoShowService(const MailService& mail, MailAutoShowState& state, const AuthService& auth,
                                         MailPopupPresenter& presenter, const CloudFeaturesContent& cloudFeatures,
                                         const ICurrentGameMode& mode, const ITutorialProgress& tutorial)
    : _mail(mail),
      _state(state),
      _auth(auth),
      _presenter(presenter),
      _cloudFeatures(cloudFeatures),
      _mode(mode),
      _tutorial(tutorial)
{
}

bool MailAutoShowService::ReadyToDispatch() const
{
    // The checks stop at the first false, so the network is asked about only when all else allows
    // the popup.
    return !_state.IsAutoShowSuppressed() && _cloudFeatures.Mail.AutoShowEnabled &&
           _mode.CurrentGameMode() == GameMode::Level && _auth.IsAuthorizedWithSocial() && IsTutorialFarEnough() &&
           IsNetworkReachable();
}

void MailAutoShowService::TryShowMailPopup()
{
    // Set before the popup opens, so ReadyToDispatch is already false for whatever runs meanwhile.
    _state.SuppressAutoShow();
    if (_mail.HasAtLeastOneUnreadLetter())
        _presenter.ShowMailPopup();
}

bool MailAutoShowService::IsTutorialFarEnough() const
{
    const std::string& segment = _cloudFeatures.Mail.AutoShowAfterTutorialStep;
    // With no segment named in the content, the tutorial sets no condition.
    return segment.empty() || _tutorial.IsTutorialSegmentCompleted(TutorialLines::Main, segment);
}

} // namespace Game
