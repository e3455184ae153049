#pragma once

#include "KorvaneServices/Common/Session.h"

#include <memory>

namespace Nakama {

/// A signed-in player. Times are in seconds since 1970. The tokens belong in no log and no file.
class ISession {
public:
    virtual ~ISession() = default;

    virtual const std::string& AuthToken() const = 0;
    /// Whether the sign-in has made the account.
    virtual bool Created() const = 0;
    virtual int64_t CreateTime() const = 0;
    virtual int64_t ExpireTime() const = 0;
    /// 0 as long as there has been no refresh token.
    virtual int64_t RefreshExpireTime() const = 0;
    virtual const std::string& RefreshToken() const = 0;
    virtual const std::string& Username() const = 0;
    virtual const std::string& UserId() const = 0;
};

/// Shared, for a refresh changes a session in place.
using SessionPtr = std::shared_ptr<ISession>;

class Session final : public ISession {
public:
    /// Throws for a token that can't be read. The refresh token may be empty.
    Session(std::string authToken, std::string refreshToken, bool created)
        : _tokens(std::move(authToken), std::move(refreshToken), created)
    {
    }

    const std::string& AuthToken() const override { return _tokens.AuthToken(); }
    bool Created() const override { return _tokens.Created(); }
    int64_t CreateTime() const override { return InSeconds(_tokens.CreateTime()); }
    int64_t ExpireTime() const override { return InSeconds(_tokens.ExpireTime()); }
    int64_t RefreshExpireTime() const override { return InSeconds(_tokens.RefreshExpireTime()); }
    const std::string& RefreshToken() const override { return _tokens.RefreshToken(); }
    const std::string& Username() const override { return _tokens.Username(); }
    const std::string& UserId() const override { return _tokens.UserId(); }
    const std::map<std::string, std::string>& Vars() const { return _tokens.Vars(); }

private:
    friend class Client;

    void Update(std::string authToken, std::string refreshToken)
    {
        _tokens.Refresh(std::move(authToken), std::move(refreshToken));
    }

    static int64_t InSeconds(Engine::UtcTime time)
    {
        return std::chrono::floor<std::chrono::seconds>(time).time_since_epoch().count();
    }

    KorvaneServices::Session _tokens;
};

} // namespace Nakama
