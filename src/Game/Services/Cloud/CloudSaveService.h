#pragma once

#include "Engine/Container/Container.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "KorvaneServices/Nakama/Session.h"

namespace Game {

class AnalyticsContextService;
class AuthService;
class CloudCopyService;
class CustomPrefs;
class IPurchaseNotices;
class TutorialSaveService;
struct CloudFeaturesContent;

/// Uploads the saves that have changed: at the start, every `SaveEachSeconds`, and at once after a purchase or a gift,
/// when the program comes back, and when the tutorial reaches `SaveAfterTutorial`. Before that segment it uploads
/// nothing. What fails goes with the next round. Quitting uploads nothing, and neither does starting or coming back
/// with a game from the cloud that has sent nothing yet. Whether an upload may go out is up to `CloudCopyService`.
class CloudSaveService final : public BaseDisposable, public IInitializable {
public:
    CloudSaveService(AuthService& auth, CloudCopyService& cloudCopy, CustomPrefs& prefs,
                     AnalyticsContextService& analyticsContext, TutorialSaveService& tutorial,
                     IPurchaseNotices& purchases);

    void Initialize() override;

    /// For the rest of the run. An upload that is under way is broken off.
    void StopWorking() { _working.Reset(); }

    /// The server has given what it won't give again.
    void NotifyOfGift() { _forceImportantEvent = true; }

    /// One round at once, whatever the section and the tutorial say.
    void SetForceDebugSaveSignal() { _forceDebugSaveSignal = true; }

private:
    Task<> StartInfiniteSaveAsync(CancellationToken token);
    Task<> WaitForNextRoundAsync(CancellationToken token);
    Task<> RunRoundAsync(CancellationToken token);
    Task<> SaveToCloudAsync(Nakama::SessionPtr session, CancellationToken token);
    bool IsSaveAllowed() const;

    AuthService& _auth;
    CloudCopyService& _cloudCopy;
    CustomPrefs& _prefs;
    AnalyticsContextService& _analyticsContext;
    const TutorialSaveService& _tutorial;
    /// The one that names the server, also if the game has fallen back to the built-in sections.
    const CloudFeaturesContent& _cloudFeatures;
    Owned<BaseDisposable> _working{*this, Make<BaseDisposable>()};
    bool _forceDebugSaveSignal = false;
    bool _forceImportantEvent = false;
};

} // namespace Game
