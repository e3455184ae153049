/*
 * Keeps a session for each custom id and signs in only when there is none or it is about to
 * expire. A failed sign-in becomes null, while a cancellation passes through to the caller.
 * Logging out removes the session only once the server call has succeeded; `ForgetSession` is the
 * way to drop it regardless.
 */
#include "Game/Debug/Saves/AuthDebugService.h"

#include "Game/Services/Cloud/AuthService.h"

namespace Game {

Nakama::Client& AuthDebugService::Client() const
{
    return _auth.Client();
}

Task<Nakama::SessionPtr> AuthDebugService::GetSessionForCustomUserAsync(std::string userId, CancellationToken token)
{
    const auto cached = _cachedSessions.find(userId);
    if (cached != _cachedSessions.end() && !AuthService::IsAboutToExpire(*cached->second))
        co_return cached->second;
    // A cached session is returned even without a server; this check guards `Client()`, which
    // would throw.
    if (!_auth.HasServer())
        co_return nullptr;
    try {
        const auto signingIn = Client().AuthenticateCustomAsync(userId, {}, token);
        const Nakama::SessionPtr session = co_await signingIn;
        // Stored only after success, replacing an expiring session of the same id.
        _cachedSessions[userId] = session;
        co_return session;
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
        co_return nullptr;
    }
}

Task<> AuthDebugService::ClearCachedSession(std::string userId)
{
    if (!_cachedSessions.contains(userId))
        co_return;
    try {
        const Task<> leaving = Client().SessionLogoutAsync(_cachedSessions.at(userId));
        co_await leaving;
        ForgetSession(userId);
    } catch (const Cancelled&) {
        throw;
    } catch (const std::exception&) {
    }
}

} // namespace Game
