#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"

// Signing in, binding further ways of signing in to an account, renewing and ending sessions.

namespace KorvaneServices {

enum class AuthenticationType {
    Device,
    Custom,
    Email,
    Apple,
    Google,
    GameCenter,
    Steam,
    Facebook,
    FacebookInstantGame
};
BOOST_DESCRIBE_ENUM(AuthenticationType, Device, Custom, Email, Apple, Google, GameCenter, Steam, Facebook,
                    FacebookInstantGame)

struct DeviceAuthInfo {
    std::string Id;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::Device;
};
KVS_RECORD(DeviceAuthInfo, (Id, "id"), (Vars, "vars"))

struct CustomAuthInfo {
    std::string Id;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::Custom;
};
KVS_RECORD(CustomAuthInfo, (Id, "id"), (Vars, "vars"))

struct EmailAuthInfo {
    std::string Email;
    std::string Password;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::Email;
};
KVS_RECORD(EmailAuthInfo, (Email, "email"), (Password, "password"), (Vars, "vars"))

struct AppleAuthInfo {
    std::string Token;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::Apple;
};
KVS_RECORD(AppleAuthInfo, (Token, "token"), (Vars, "vars"))

struct GoogleAuthInfo {
    std::string Token;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::Google;
};
KVS_RECORD(GoogleAuthInfo, (Token, "token"), (Vars, "vars"))

struct GameCenterAuthInfo {
    std::string BundleId;
    std::string PlayerId;
    std::string PublicKeyUrl;
    std::string Salt;
    std::string Signature;
    std::string TimestampSeconds;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::GameCenter;
};
KVS_RECORD(GameCenterAuthInfo, (BundleId, "bundle_id"), (PlayerId, "player_id"), (PublicKeyUrl, "public_key_url"),
           (Salt, "salt"), (Signature, "signature"), (TimestampSeconds, "timestamp_seconds"), (Vars, "vars"))

struct SteamAuthInfo {
    std::string Token;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::Steam;
};
KVS_RECORD(SteamAuthInfo, (Token, "token"), (Vars, "vars"))

struct FacebookAuthInfo {
    std::string Token;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::Facebook;
};
KVS_RECORD(FacebookAuthInfo, (Token, "token"), (Vars, "vars"))

struct FacebookInstantGameAuthInfo {
    std::string SignedPlayerInfo;
    std::optional<TextMap> Vars;

    static constexpr AuthenticationType Type = AuthenticationType::FacebookInstantGame;
};
KVS_RECORD(FacebookInstantGameAuthInfo, (SignedPlayerInfo, "signed_player_info"), (Vars, "vars"))

/// Any of the nine records above.
class AnyAuthInfo {
public:
    AnyAuthInfo() = default;

    template <WireRecord Info>
    AnyAuthInfo(const Info& info) : _type(Info::Type), _json(AnyBody(info))
    {
    }

    AuthenticationType Type() const { return _type; }
    const JsonValue& Json() const { return _json; }

    /// The name of its type, in lower case.
    std::string PathSegment() const;

private:
    AuthenticationType _type = AuthenticationType::Device;
    JsonValue _json;
};

struct WebApiSession {
    /// Whether this call has made the account.
    bool Created = false;
    OptionalText RefreshToken;
    OptionalText Token;
};
KVS_RECORD(WebApiSession, (Created, "created"), (RefreshToken, "refresh_token"), (Token, "token"))

struct WebApiSessionResponse : TypedResponse<WebApiSession> {
    const auto& Session() const { return Result; }
};

struct ForceLinkResponse : TypedResponse<std::string> {
    const auto& AuthorizationToken() const { return Result; }
};

struct AuthenticateRequest : Request<WebApiSessionResponse> {
    static constexpr Route route = Post("/v2/account/authenticate/{*}")
                                       .WithBasicAuthorisation()
                                       .WithBody("AuthInfo")
                                       .Needs("AuthInfo")
                                       .WithSecret("id");
    std::optional<AnyAuthInfo> AuthInfo;
    bool Create = false;
    OptionalText Username;
    std::optional<bool> Sync;

    std::string PathSegment() const { return AuthInfo.value().PathSegment(); }
};
KVS_RECORD(AuthenticateRequest, (AuthInfo, "AuthInfo"), (Create, "create"), (Username, "username"), (Sync, "sync"))

struct LinkRequest : SessionRequest<> {
    static constexpr Route route = Post("/v2/account/link/{*}").WithBody("AuthInfo").Needs("AuthInfo").WithSecret("id");
    std::optional<AnyAuthInfo> AuthInfo;
    std::optional<bool> Sync;

    std::string PathSegment() const { return AuthInfo.value().PathSegment(); }
};
KVS_RECORD(LinkRequest, (AuthInfo, "AuthInfo"), (Sync, "sync"))

struct UnlinkRequest : SessionRequest<> {
    static constexpr Route route =
        Post("/v2/account/unlink/{*}").WithBody("AuthInfo").Needs("AuthInfo").WithSecret("id");
    std::optional<AnyAuthInfo> AuthInfo;

    std::string PathSegment() const { return AuthInfo.value().PathSegment(); }
};
BOOST_DESCRIBE_STRUCT(UnlinkRequest, (), (AuthInfo))

struct ForceLinkRequest : SessionRequest<ForceLinkResponse> {
    static constexpr Route route =
        Post("api/{AppKey}/v1/login/force_link").Needs("ServiceName", "ServiceID").WithSecretAnswer();
    std::string ServiceName;
    std::string ServiceID;
};
KVS_RECORD(ForceLinkRequest, (ServiceName, "serviceName"), (ServiceID, "serviceId"))

/// It is authorised by the token that it ends.
struct LogoutRequest : Request<> {
    static constexpr Route route = Post("/v2/session/logout").Needs("RequestBody");

    struct Body {
        OptionalText RefreshToken;
        OptionalText Token;
    };

    std::optional<Body> RequestBody;

    Engine::HttpHeaders OwnHeaders() const;
};
KVS_RECORD(LogoutRequest::Body, (RefreshToken, "refresh_token"), (Token, "token"))
BOOST_DESCRIBE_STRUCT(LogoutRequest, (), (RequestBody))

struct RefreshSessionRequest : Request<WebApiSessionResponse> {
    static constexpr Route route = Post("/v2/account/session/refresh").WithBasicAuthorisation().Needs("RequestBody");

    struct Body {
        /// Always 0.
        int AuthenticationType = 0;
        /// The refresh token.
        OptionalText Token;
        std::optional<TextMap> Vars;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(RefreshSessionRequest::Body, (AuthenticationType, "AuthenticationType"), (Token, "token"), (Vars, "vars"))
BOOST_DESCRIBE_STRUCT(RefreshSessionRequest, (), (RequestBody))

} // namespace KorvaneServices

template <>
struct Engine::StoredForm<KorvaneServices::AnyAuthInfo> {
    using Stored = JsonValue;
    static KorvaneServices::AnyAuthInfo Read(const JsonValue&);
    static JsonValue Write(const KorvaneServices::AnyAuthInfo& info) { return info.Json(); }
};
