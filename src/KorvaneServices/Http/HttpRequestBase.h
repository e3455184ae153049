#pragma once

#include "KorvaneServices/Common/Session.h"
#include "KorvaneServices/Exceptions.h"
#include "KorvaneServices/Http/HttpResponseBase.h"
#include "KorvaneServices/Http/Route.h"
#include "KorvaneServices/Http/ServerCredentials.h"

namespace KorvaneServices {

class IRetrySettings {
public:
    virtual ~IRetrySettings() = default;

    /// In all, the first included.
    virtual int AttemptCount() const = 0;
    /// In milliseconds. It is asked once for each wait, so it may grow.
    virtual int GetNextRetryInterval() = 0;
};

class ISessionRefreshProvider {
public:
    virtual ~ISessionRefreshProvider() = default;

    /// Gives the session new tokens, in place.
    virtual Engine::Task<> Refresh(std::shared_ptr<Session> session) = 0;
};

/// The settings of one call, whatever it asks for. They may be changed until it is executed.
class HttpRequestBase {
public:
    HttpRequestBase();

    void SetServerInfo(std::string scheme, std::string host, int port, std::string serverKey);
    void AddCustomHeader(std::string name, std::string value);

    /// Required: there is no default server.
    std::optional<ServerCredentials> ServerInfo;
    /// `ExecuteRequestAsync` sets it.
    Engine::CancellationToken CancellationToken;
    /// Without them, the request is sent once.
    std::shared_ptr<IRetrySettings> RetrySettings;
    /// Of each attempt.
    std::chrono::milliseconds Timeout = std::chrono::seconds(15);
    std::shared_ptr<ISessionRefreshProvider> SessionRefreshProvider;
    Engine::HttpHeaders CustomHeaders;
    /// In place of the route's.
    OptionalText CustomMethod;
    /// After the request's own. A list gives one pair for each element.
    JsonValue::Object CustomQuery;
    /// For reading the answer.
    Engine::ReadSettings JsonSerializerSettings;
    /// Marks its lines in the log, through all attempts.
    std::string RequestId;

    // A request that needs more than its route can say declares one of these again. They are not virtual, so that
    // requests stay plain records; `AnyRequest` calls those of the actual type.

    /// Runs after the route's checks.
    void ValidateRequest() const {}
    void ValidateResponse(const HttpResponseBase&) const {}
    /// 200 to 299, and 304.
    bool IsValidHttpResponseCode(int status) const;
    /// What stands for `{*}`.
    std::string PathSegment() const { return {}; }
    /// In place of the route's path, and of as many segments as it likes.
    OptionalText RelativePath() const { return {}; }
    /// They go before the common ones.
    Engine::HttpHeaders OwnHeaders() const { return {}; }
};

/// The base of a request that needs no signed-in player. It is a described record with a `route`. Its members that are
/// neither in the path nor the body make the query, in their order and under their keys.
template <class TResponse = HttpResponseBase>
class Request : public HttpRequestBase {
public:
    using Response = TResponse;
};

/// The settings of a call in the name of a player.
class HttpSessionRequest : public HttpRequestBase {
public:
    /// Its token is read at each attempt. Without one, the server is told "Bearer " alone.
    std::shared_ptr<KorvaneServices::Session> Session;
};

/// The base of a request in the name of a player. The session goes first, or is set afterwards:
///
///     GetGroupUsersRequest request{session, groupId};
///     GetGroupUsersRequest request{.Id = groupId, .Limit = 20};
template <class TResponse = HttpResponseBase>
class SessionRequest : public HttpSessionRequest {
public:
    using Response = TResponse;

    SessionRequest() = default;
    SessionRequest(std::shared_ptr<KorvaneServices::Session> session) { Session = std::move(session); }
};

} // namespace KorvaneServices
