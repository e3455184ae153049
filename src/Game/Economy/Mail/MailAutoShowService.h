#pragma once

#include "Game/Base/DispatchSources.h"

namespace Game {

class AuthService;
class ICurrentGameMode;
class ITutorialProgress;
class MailAutoShowState;
class MailPopupPresenter;
class MailService;
struct CloudFeaturesContent;

/// Has one chance in a run to open the mail unasked: the first quiet moment in the prison. If nothing is unread then,
/// the chance has passed.
class MailAutoShowService final : public IMailAutoShow {
public:
    MailAutoShowService(const MailService& mail, MailAutoShowState& state, const AuthService& auth,
                        MailPopupPresenter& presenter, const CloudFeaturesContent& cloudFeatures,
                        const ICurrentGameMode& mode, const ITutorialProgress& tutorial);

    bool ReadyToDispatch() const override;
    void TryShowMailPopup() override;

private:
    bool IsTutorialFarEnough() const;

    const MailService& _mail;
    MailAutoShowState& _state;
    const AuthService& _auth;
    MailPopupPresenter& _presenter;
    const CloudFeaturesContent& _cloudFeatures;
    const ICurrentGameMode& _mode;
    const ITutorialProgress& _tutorial;
};

} // namespace Game
