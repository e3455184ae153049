/*
 * Turns the game's calls into calls on the shared method executor, handing it this client each
 * time. Sign-ins make a session of the tokens that come back, and storage calls first convert ids
 * and objects to the API's records. A refresh renews the caller's session in place where it can,
 * and changing the username brings one about. The executor has to be set before the first call.
 */
#include "KorvaneServices/Nakama/Client.h"

#include "KorvaneServices/Exceptions.h"
#include "KorvaneServices/Nakama/IKVSMethodExecutor.h"
#include "KorvaneServices/Nakama/KVSInject.h"

namespace Nakama {
namespace {

using Engine::Task;

// Both limits are compared with differences between a session's times, so they are in the same
// unit as those.
constexpr int ShortestLifetime = 70;
constexpr int ShortestRefreshLifetime = 3700;

// Looked up anew for each call, so nothing here holds on to an executor that has been replaced.
IKVSMethodExecutor& Executor()
{
    if (!KVSInject::MethodExecutor)
        throw std::logic_error("The game server's client is used before KorvaneServices are initialized");
    return *KVSInject::MethodExecutor;
}

// The reference is only good while the caller's pointer keeps the session alive.
const ISession& Required(const SessionPtr& session)
{
    if (!session)
        throw KorvaneServices::ArgumentNullException("session");
    return *session;
}

SessionPtr NewSession(const ApiSession& tokens)
{
    return std::make_shared<Session>(tokens.Token.value_or(""), tokens.RefreshToken.value_or(""), tokens.Created);
}

// Works for both kinds of id because each has these two members. What else they have, a version or
// a user id, stays absent.
template <class ApiId>
std::vector<ApiId> ToApiIds(const std::vector<StorageObjectId>& ids)
{
    std::vector<ApiId> apiIds;
    for (const StorageObjectId& id : ids)
        apiIds.push_back({.Collection = id.Collection, .Key = id.Key});
    return apiIds;
}

} // namespace

Client::Client(Engine::UrlOrigin address, std::string serverKey)
    : _address(std::move(address)), _serverKey(std::move(serverKey))
{
}

Task<SessionPtr> Client::AuthenticateCustomAsync(std::string id, SignInOptions signIn, CallOptions options)
{
    return ToSession(Executor().AuthenticateCustomAsync(*this, std::move(id), std::move(signIn), options));
}

Task<SessionPtr> Client::AuthenticateDeviceAsync(std::string id, SignInOptions signIn, CallOptions options)
{
    return ToSession(Executor().AuthenticateDeviceAsync(*this, std::move(id), std::move(signIn), options));
}

Task<SessionPtr> Client::AuthenticateGameCenterAsync(GameCenterIdentity identity, SignInOptions signIn,
                                                     CallOptions options)
{
    return ToSession(Executor().AuthenticateGameCenterAsync(*this, std::move(identity), std::move(signIn), options));
}

Task<SessionPtr> Client::AuthenticateGoogleAsync(std::string token, SignInOptions signIn, CallOptions options)
{
    return ToSession(Executor().AuthenticateGoogleAsync(*this, std::move(token), std::move(signIn), options));
}

// The task is taken by value, so the coroutine itself keeps it until it has finished.
Task<SessionPtr> Client::ToSession(Task<ApiSession> signingIn)
{
    const ApiSession tokens = co_await signingIn;
    co_return NewSession(tokens);
}

Task<> Client::SessionLogoutAsync(SessionPtr session, CallOptions options)
{
    // The tokens are handed on as texts, so the logout does not depend on the session object
    // afterwards.
    const ISession& ending = Required(session);
    return SessionLogoutAsync(ending.AuthToken(), ending.RefreshToken(), options);
}

Task<> Client::SessionLogoutAsync(std::string authToken, std::string refreshToken, CallOptions options)
{
    return Executor().SessionLogoutAsync(*this, std::move(authToken), std::move(refreshToken), options);
}

Task<SessionPtr> Client::SessionRefreshAsync(SessionPtr session, SessionVars vars, CallOptions options)
{
    // Done before the request: a missing session is reported without asking the server, and the
    // lifetimes are those from before the refresh.
    WarnOfShortLifetimes(Required(session));
    const Task<ApiSession> refreshing = Executor().SessionRefreshAsync(*this, session, vars, options);
    const ApiSession tokens = co_await refreshing;

    // Only the library's own kind of session can be updated. For another implementation of the
    // interface a new session is returned and the old one keeps its tokens, so callers should go
    // on with the returned pointer.
    auto* own = dynamic_cast<Session*>(session.get());
    if (!own)
        co_return NewSession(tokens);
    // Whoever shares this pointer sees the new tokens at once.
    own->Update(tokens.Token.value_or(""), tokens.RefreshToken.value_or(""));
    co_return session;
}

void Client::WarnOfShortLifetimes(const ISession& session) const
{
    // Sessions that are not marked as created are not checked.
    if (!Logger || !session.Created())
        return;
    // A session that expires 60 after its creation is reported, one with exactly 70 is not. The
    // refresh lifetime is measured from the same creation time, and both warnings can appear
    // together.
    if (session.ExpireTime() - session.CreateTime() < ShortestLifetime)
        Logger->WarnFormat("Session lifetime too short, please set '--session.token_expiry_sec' option. "
                           "See the documentation for more info: docs/backend.md");
    if (session.RefreshExpireTime() - session.CreateTime() < ShortestRefreshLifetime)
        Logger->WarnFormat(
            "Session refresh lifetime too short, please set '--session.refresh_token_expiry_sec' option. "
            "See the documentation for more info: docs/backend.md");
}

Task<> Client::DeleteStorageObjectsAsync(SessionPtr session, std::vector<StorageObjectId> ids, CallOptions options)
{
    return Executor().DeleteStorageObjectsAsync(*this, session, ToApiIds<ApiDeleteStorageObjectId>(ids), options);
}

Task<ApiStorageObjects> Client::ReadStorageObjectsAsync(SessionPtr session, std::vector<StorageObjectId> ids,
                                                        CallOptions options)
{
    return Executor().ReadStorageObjectsAsync(*this, session, ToApiIds<ApiReadStorageObjectId>(ids), options);
}

Task<ApiStorageObjectAcks> Client::WriteStorageObjectsAsync(SessionPtr session, std::vector<WriteStorageObject> objects,
                                                            CallOptions options)
{
    std::vector<ApiWriteStorageObject> writes;
    // The list belongs to this call, so its texts can be moved out. The permissions are constants
    // of the type, and without a version the write is not tied to one.
    for (WriteStorageObject& object : objects)
        writes.push_back({.Collection = std::move(object.Collection),
                          .Key = std::move(object.Key),
                          .PermissionRead = object.PermissionRead,
                          .PermissionWrite = object.PermissionWrite,
                          .Value = std::move(object.Value)});
    return Executor().WriteStorageObjectsAsync(*this, session, std::move(writes), options);
}

Task<ApiStorageObjectList> Client::ListStorageObjectsAsync(SessionPtr session, std::string collection, int limit,
                                                           OptionalText cursor, CallOptions options)
{
    return Executor().NakamaListStorageObjectsAsync(*this, session, std::move(collection), limit, std::move(cursor),
                                                    options);
}

Task<> Client::DeleteAccountAsync(SessionPtr session, CallOptions options)
{
    return Executor().DeleteAccountAsync(*this, session, options);
}

Task<ApiUsers> Client::GetUsersAsync(SessionPtr session, OptionalTexts ids, OptionalTexts usernames,
                                     OptionalTexts facebookIds, CallOptions options)
{
    return Executor().GetUsersAsync(*this, session, std::move(ids), std::move(usernames), std::move(facebookIds),
                                    options);
}

Task<> Client::UpdateAccountAsync(SessionPtr session, AccountUpdate update, CallOptions options)
{
    // The update is passed without moving it, because its username is needed again after the wait.
    const Task<> updating = Executor().UpdateAccountAsync(*this, session, update, options);
    co_await updating;
    // Compared only once the update has succeeded. An update without a username, or with the one
    // the session already has, costs no second request.
    if (update.Username && *update.Username != Required(session).Username()) {
        const Task<SessionPtr> refreshing = SessionRefreshAsync(session, std::nullopt, options);
        co_await refreshing;
    }
}

} // namespace Nakama
