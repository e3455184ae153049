#pragma once

#include "Engine/Core/Clock.h"

#include <map>
#include <optional>
#include <string>

namespace KorvaneServices {

namespace KVSConstants {

/// From which the times in tokens count: the start of 1970, UTC.
inline constexpr Engine::UtcTime Epoch;

} // namespace KVSConstants

/// A signed-in player: the server's two tokens (RFC 7519), and what they say. Their signatures are the server's to
/// check.
class Session {
public:
    /// Throws `KVSException` for a token that can't be read. The refresh token may be empty.
    Session(std::string authToken, std::string refreshToken, bool created,
            std::optional<Engine::UtcTime> createTime = std::nullopt);

    /// Takes new tokens. Variables that they do not mention stay. If it throws, all stays as it was.
    void Refresh(std::string authToken, std::string refreshToken);

    const std::string& AuthToken() const { return _authToken; }
    const std::string& RefreshToken() const { return _refreshToken; }
    /// Whether the sign-in that gave this session has made the account.
    bool Created() const { return _created; }
    Engine::UtcTime CreateTime() const { return _createTime; }
    Engine::UtcTime ExpireTime() const { return _expireTime; }
    /// The epoch, as long as there has been no refresh token.
    Engine::UtcTime RefreshExpireTime() const { return _refreshExpireTime; }
    const std::string& Username() const { return _username; }
    const std::string& UserId() const { return _userId; }
    const std::map<std::string, std::string>& Vars() const { return _vars; }

    bool HasExpired() const { return WillExpire(Engine::Clock::UtcNow()); }
    bool WillExpire(Engine::UtcTime time) const { return time > _expireTime; }
    bool HasRefreshExpired() const { return WillRefreshExpire(Engine::Clock::UtcNow()); }
    bool WillRefreshExpire(Engine::UtcTime time) const { return time > _refreshExpireTime; }

private:
    std::string _authToken;
    std::string _refreshToken;
    bool _created;
    Engine::UtcTime _createTime;
    Engine::UtcTime _expireTime;
    Engine::UtcTime _refreshExpireTime = KVSConstants::Epoch;
    std::string _username;
    std::string _userId;
    std::map<std::string, std::string> _vars;
};

} // namespace KorvaneServices
