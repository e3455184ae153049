/*
 * Sets the contract between `Client` and whatever carries its calls out: a virtual method for each
 * kind of call, with the calling client as first argument and a task as result. Signing in and
 * refreshing yield a plain `ApiSession`, which `Client` still has to turn into a session object.
 * The storage calls take the `Api...` records and not the ids and objects that callers give to
 * `Client`. No parameter has a default here, so the caller passes the options explicitly.
 */
#pragma once

#include "KorvaneServices/Nakama/IClient.h"

namespace Nakama {

/// Carries out the calls of `Client`, which has no transport of its own.
class IKVSMethodExecutor {
public:
    virtual ~IKVSMethodExecutor() = default;

    // The id and options come by value, so a task can keep them while it is suspended. `client` is
    // a reference and must outlive the task.
    virtual Engine::Task<ApiSession> AuthenticateCustomAsync(IClient& client, std::string id, SignInOptions signIn,
                                                             CallOptions options) = 0;
    virtual Engine::Task<ApiSession> AuthenticateDeviceAsync(IClient& client, std::string id, SignInOptions signIn,
                                                             CallOptions options) = 0;
    virtual Engine::Task<ApiSession> AuthenticateGameCenterAsync(IClient& client, GameCenterIdentity identity,
                                                                 SignInOptions signIn, CallOptions options) = 0;
    virtual Engine::Task<ApiSession> AuthenticateGoogleAsync(IClient& client, std::string token, SignInOptions signIn,
                                                             CallOptions options) = 0;
    // Takes the bare tokens, which suits both overloads in `Client`: a session can supply its two
    // tokens, but tokens alone are no session.
    virtual Engine::Task<> SessionLogoutAsync(IClient& client, std::string authToken, std::string refreshToken,
                                              CallOptions options) = 0;
    // The result holds the new tokens. Putting them into `session`, as `IClient` promises for a
    // `Session`, is a separate step.
    virtual Engine::Task<ApiSession> SessionRefreshAsync(IClient& client, SessionPtr session, SessionVars vars,
                                                         CallOptions options) = 0;

    virtual Engine::Task<> DeleteStorageObjectsAsync(IClient& client, SessionPtr session,
                                                     std::vector<ApiDeleteStorageObjectId> ids,
                                                     CallOptions options) = 0;
    virtual Engine::Task<ApiStorageObjects> ReadStorageObjectsAsync(IClient& client, SessionPtr session,
                                                                    std::vector<ApiReadStorageObjectId> ids,
                                                                    CallOptions options) = 0;
    virtual Engine::Task<ApiStorageObjectAcks> WriteStorageObjectsAsync(IClient& client, SessionPtr session,
                                                                        std::vector<ApiWriteStorageObject> objects,
                                                                        CallOptions options) = 0;
    // The name differs from `ListStorageObjectsAsync` in `Client`, so an override must use this
    // longer one.
    virtual Engine::Task<ApiStorageObjectList> NakamaListStorageObjectsAsync(IClient& client, SessionPtr session,
                                                                             std::string collection, int limit,
                                                                             OptionalText cursor,
                                                                             CallOptions options) = 0;

    virtual Engine::Task<> DeleteAccountAsync(IClient& client, SessionPtr session, CallOptions options) = 0;
    virtual Engine::Task<ApiUsers> GetUsersAsync(IClient& client, SessionPtr session, OptionalTexts ids,
                                                 OptionalTexts usernames, OptionalTexts facebookIds,
                                                 CallOptions options) = 0;
    // Returns no tokens, so the refresh that follows a change of name needs a call of its own.
    virtual Engine::Task<> UpdateAccountAsync(IClient& client, SessionPtr session, AccountUpdate update,
                                              CallOptions options) = 0;
};

} // namespace Nakama
