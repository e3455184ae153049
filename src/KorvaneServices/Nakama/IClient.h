#pragma once

#include "Engine/Core/Task.h"
#include "KorvaneServices/Nakama/ApiRecords.h"
#include "KorvaneServices/Nakama/Retry.h"
#include "KorvaneServices/Nakama/Session.h"

namespace Nakama {

/// What the executor and the extension calls need of a client.
class IClient : public Engine::BaseDisposable {
public:
    virtual const std::string& Host() const = 0;
    virtual int Port() const = 0;
    virtual const std::string& Scheme() const = 0;
    virtual const std::string& ServerKey() const = 0;
    /// Of each request, in seconds.
    virtual int Timeout() const = 0;

    virtual Engine::Task<ApiUsers> GetUsersAsync(SessionPtr session, OptionalTexts ids, OptionalTexts usernames = {},
                                                 OptionalTexts facebookIds = {}, CallOptions options = {}) = 0;

    /// A `Session` gets the new tokens in place, and is the result. For another kind, the result is a new one.
    virtual Engine::Task<SessionPtr> SessionRefreshAsync(SessionPtr session, SessionVars vars = {},
                                                         CallOptions options = {}) = 0;
};

} // namespace Nakama
