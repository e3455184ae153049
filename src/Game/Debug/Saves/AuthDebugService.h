#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"
#include "KorvaneServices/Nakama/Client.h"

#include <map>

namespace Game {

class AuthService;

/// Signs in to accounts other than the player's, by their custom ids, and keeps their sessions.
class AuthDebugService final : public BaseDisposable {
public:
    explicit AuthDebugService(const AuthService& auth) : _auth(auth) {}

    /// Throws without a server.
    Nakama::Client& Client() const;

    /// Makes the account if there is none. Null if signing in fails.
    Task<Nakama::SessionPtr> GetSessionForCustomUserAsync(std::string userId, CancellationToken token);
    /// Logs out. If that fails, the session is kept.
    Task<> ClearCachedSession(std::string userId);
    /// The server is not told.
    void ForgetSession(const std::string& userId) { _cachedSessions.erase(userId); }

private:
    const AuthService& _auth;
    std::map<std::string, Nakama::SessionPtr> _cachedSessions;
};

} // namespace Game
