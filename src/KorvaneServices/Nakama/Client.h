#pragma once

#include "Engine/Net/Url.h"
#include "KorvaneServices/Nakama/IClient.h"

namespace Nakama {

class ILogger {
public:
    virtual ~ILogger() = default;

    virtual void WarnFormat(std::string_view message) = 0;
};

/// The game's calls to the game server. Each goes through the backend client, which must be initialised, and fails as
/// `ExecuteRequestAsync` does: a refusal is an `ApiResponseException`. No call renews an expired session by itself.
///
///     const auto reading = client.ReadStorageObjectsAsync(session, {{"saves", "SessionData"}}, token);
///     const ApiStorageObjects found = co_await reading;
///
/// The mail and the publisher's other calls are in Extensions/.
class Client final : public IClient {
public:
    static constexpr int DefaultTimeout = 15;

    Client(Engine::UrlOrigin address, std::string serverKey);

    const std::string& Host() const override { return _address.host; }
    int Port() const override { return _address.port; }
    const std::string& Scheme() const override { return _address.scheme; }
    const std::string& ServerKey() const override { return _serverKey; }
    int Timeout() const override { return DefaultTimeout; }

    Engine::Task<SessionPtr> AuthenticateCustomAsync(std::string id, SignInOptions signIn = {},
                                                     CallOptions options = {});
    Engine::Task<SessionPtr> AuthenticateDeviceAsync(std::string id, SignInOptions signIn = {},
                                                     CallOptions options = {});
    Engine::Task<SessionPtr> AuthenticateGameCenterAsync(GameCenterIdentity identity, SignInOptions signIn = {},
                                                         CallOptions options = {});
    Engine::Task<SessionPtr> AuthenticateGoogleAsync(std::string token, SignInOptions signIn = {},
                                                     CallOptions options = {});

    Engine::Task<> SessionLogoutAsync(SessionPtr session, CallOptions options = {});
    Engine::Task<> SessionLogoutAsync(std::string authToken, std::string refreshToken, CallOptions options = {});
    Engine::Task<SessionPtr> SessionRefreshAsync(SessionPtr session, SessionVars vars = {},
                                                 CallOptions options = {}) override;

    Engine::Task<> DeleteStorageObjectsAsync(SessionPtr session, std::vector<StorageObjectId> ids,
                                             CallOptions options = {});
    /// What the server does not hold is left out.
    Engine::Task<ApiStorageObjects> ReadStorageObjectsAsync(SessionPtr session, std::vector<StorageObjectId> ids,
                                                            CallOptions options = {});
    Engine::Task<ApiStorageObjectAcks>
    WriteStorageObjectsAsync(SessionPtr session, std::vector<WriteStorageObject> objects, CallOptions options = {});
    Engine::Task<ApiStorageObjectList> ListStorageObjectsAsync(SessionPtr session, std::string collection, int limit,
                                                               OptionalText cursor = {}, CallOptions options = {});

    Engine::Task<> DeleteAccountAsync(SessionPtr session, CallOptions options = {});
    Engine::Task<ApiUsers> GetUsersAsync(SessionPtr session, OptionalTexts ids, OptionalTexts usernames = {},
                                         OptionalTexts facebookIds = {}, CallOptions options = {}) override;
    /// After a change of the user name it refreshes the session, whose tokens hold that name.
    Engine::Task<> UpdateAccountAsync(SessionPtr session, AccountUpdate update, CallOptions options = {});

    /// Null for none.
    std::shared_ptr<ILogger> Logger;

private:
    Engine::Task<SessionPtr> ToSession(Engine::Task<ApiSession> signingIn);
    void WarnOfShortLifetimes(const ISession& session) const;

    Engine::UrlOrigin _address;
    std::string _serverKey;
};

} // namespace Nakama
