/*
 * Reads the claims in a token's middle part and turns them into the fields of a session. The
 * constructor goes through `Refresh`, so first and later tokens meet the same checks. `Refresh`
 * works on a copy and assigns it as its last step, which is how a refused token leaves the session
 * unchanged.
 */
#include "KorvaneServices/Common/Session.h"

#include "Engine/Core/Base64.h"
#include "Engine/Records/Json.h"
#include "KorvaneServices/Exceptions.h"

#include <cmath>

namespace KorvaneServices {
namespace {

using Engine::JsonValue;

// The end of the year 9999. Far beyond it, seconds no longer fit into a time.
constexpr double LatestExpiry = 253'402'300'799;

JsonValue ClaimsOf(const std::string& token)
{
    const size_t dot = token.find('.');
    if (dot == std::string::npos)
        throw KVSException("The session's token has no payload");
    // For "a.b.c" this is "b". Without a second dot, `find` gives `npos`, and the huge length
    // takes all that follows the first.
    const std::string payload = token.substr(dot + 1, token.find('.', dot + 1) - (dot + 1));
    try {
        return Engine::FromJson<JsonValue>(Engine::Base64::DecodeUrlSafe(payload), "a token");
    } catch (const std::exception&) {
        // Without the cause, which would quote the token.
        throw KVSException("The payload of the session's token is no JSON in Base64");
    }
}

// A claim that is no text is kept as its JSON, so a `uid` of 7 becomes "7".
std::string TextOf(const JsonValue& value)
{
    return value.IsText() ? value.AsText() : Engine::ToJson(value);
}

const JsonValue& Claim(const JsonValue& claims, const std::string& name)
{
    const JsonValue& claim = claims[name];
    if (claim.IsNull())
        throw KVSException("The session's token lacks the claim \"" + name + "\"");
    return claim;
}

Engine::UtcTime ExpiryOf(const JsonValue& claims)
{
    const JsonValue& seconds = Claim(claims, "exp");
    // The bound is checked before rounding, because `llrint` gives no usable result for a number
    // like 1e30.
    if (!seconds.IsNumber() || std::abs(seconds.AsNumber()) > LatestExpiry)
        throw KVSException("The claim \"exp\" of the session's token is no time in seconds since 1970");
    return KVSConstants::Epoch + std::chrono::seconds(std::llrint(seconds.AsNumber()));
}

} // namespace

Session::Session(std::string authToken, std::string refreshToken, bool created,
                 std::optional<Engine::UtcTime> createTime)
    : _created(created), _createTime(createTime.value_or(Engine::Clock::UtcNow()))
{
    Refresh(std::move(authToken), std::move(refreshToken));
}

void Session::Refresh(std::string authToken, std::string refreshToken)
{
    Session next = *this;
    const JsonValue claims = ClaimsOf(authToken);
    next._expireTime = ExpiryOf(claims);
    next._username = TextOf(Claim(claims, "usn"));
    next._userId = TextOf(Claim(claims, "uid"));
    // Variables are overwritten one by one, never cleared. A `vrs` that is absent or no object
    // changes none.
    if (const JsonValue& vars = claims["vrs"]; vars.IsObject())
        for (const auto& [name, value] : vars.AsObject())
            next._vars[name] = TextOf(value);
    // Without a refresh token its former expiry stays, though the token itself becomes empty
    // below.
    if (!refreshToken.empty())
        next._refreshExpireTime = ExpiryOf(ClaimsOf(refreshToken));
    // The tokens are moved only now, as the claims had to be read from them first.
    next._authToken = std::move(authToken);
    next._refreshToken = std::move(refreshToken);
    *this = std::move(next);
}

} // namespace KorvaneServices
