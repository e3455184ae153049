#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Data/Sections/CloudFeaturesContent.h"
#include "KorvaneServices/Nakama/Client.h"

namespace Game {

/// The one gate to the game server: it has the client, signs the player in by an id that only he can read, and keeps
/// his session, in memory only. Ask for the session anew before each call, for it expires.
class AuthService final : public BaseDisposable {
public:
    /// An address that is empty, or can't be read, means that there is no server.
    void Initialize(const CloudFeaturesContent& cloudFeatures);

    /// Without one there is never a session, and nothing is sent or reported.
    bool HasServer() const { return static_cast<bool>(_client); }
    /// Throws without a server.
    Nakama::Client& Client() const { return *_client; }
    /// The section that names the server.
    const CloudFeaturesContent& CloudFeatures() const { return _cloudFeatures; }

    /// Null if signing in fails. It signs in anew at the user's request, when the session is about to expire, and after
    /// the server has refused a token.
    Task<Nakama::SessionPtr> GetCachedOrCreateNewSessionAsync(bool userRequest);
    const Nakama::SessionPtr& CachedSession() const { return _cachedSession; }
    /// A session must last for the calls of one upload, however slow they are.
    static bool IsAboutToExpire(const Nakama::ISession& session);

    /// From the first successful sign-in on. This platform has no game service, so the device's sign-in counts as one.
    bool IsAuthorizedWithSocial() const { return _isAuthorizedWithSocial; }
    /// Also while the sign-in is under way.
    bool IsAuthorizedWithDeviceId() const { return _isAuthorizedWithDeviceId; }

    /// Tells the server the display name and the language, every five minutes until that has worked. A later call ends
    /// the earlier one.
    Task<> UpdateAccountInfo(CancellationToken token = {});

    /// A server's error may repeat what it was sent: this makes its text fit for a log or the analytics.
    std::string MaskSecrets(std::string_view text, const Nakama::ISession& session) const;

private:
    Task<Nakama::SessionPtr> AuthenticateByDeviceAsync();
    void LoadSignInId();
    Task<> KeepUpdatingAccountAsync(CancellationToken token);
    Task<bool> TryUpdateAccountAsync(CancellationToken token);
    void HandleRequestError(const std::exception_ptr& error);

    CloudFeaturesContent _cloudFeatures;
    Owned<Nakama::Client> _client{*this};
    Owned<BaseDisposable> _accountUpdate{*this};
    Nakama::SessionPtr _cachedSession;
    std::optional<std::string> _displayName;
    bool _isAuthorizedWithSocial = false;
    bool _isAuthorizedWithDeviceId = false;
    /// Empty until it is needed: a `CustomDeviceID` goes first.
    std::string _signInId;
};

} // namespace Game
