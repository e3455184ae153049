#include "KorvaneServices/Nakama/NakamaMethodExecutor.h"

#include "KorvaneServices/Nakama/NakamaCall.h"
#include "KorvaneServices/Requests/Account.h"
#include "KorvaneServices/Requests/Authentication.h"
#include "KorvaneServices/Requests/Storage.h"

namespace KorvaneServices {
namespace {

using namespace KVSConvert;
using Engine::Task;

Task<Nakama::ApiSession> Authenticate(Nakama::IClient& client, AnyAuthInfo authInfo,
                                      const Nakama::SignInOptions& signIn, const Nakama::CallOptions& options,
                                      std::optional<bool> sync = {})
{
    const AuthenticateRequest request{
        .AuthInfo = std::move(authInfo), .Create = signIn.Create, .Username = signIn.Username, .Sync = sync};
    return NakamaCall(client, nullptr, options).Converted(request, ToNakamaApiSession);
}

GameCenterAuthInfo AuthInfoOf(const Nakama::GameCenterIdentity& identity, Nakama::SessionVars vars = {})
{
    return {.BundleId = identity.BundleId,
            .PlayerId = identity.PlayerId,
            .PublicKeyUrl = identity.PublicKeyUrl,
            .Salt = identity.Salt,
            .Signature = identity.Signature,
            .TimestampSeconds = identity.Timestamp,
            .Vars = std::move(vars)};
}

template <class ApiId>
GetStorageObjectsRequest::Body BodyOf(const std::vector<ApiId>& ids)
{
    std::vector<StorageObjectIdentifier> identifiers;
    for (const ApiId& id : ids)
        identifiers.push_back(ToKVSStorageObjectIdentifier(id));
    return {std::move(identifiers)};
}

} // namespace

NakamaMethodExecutor& NakamaMethodExecutor::Instance()
{
    static NakamaMethodExecutor executor;
    return executor;
}

Task<Nakama::ApiSession> NakamaMethodExecutor::AuthenticateCustomAsync(IClient& client, std::string id,
                                                                       SignInOptions signIn, CallOptions options)
{
    return Authenticate(client, CustomAuthInfo{id, signIn.Vars}, signIn, options);
}

Task<Nakama::ApiSession> NakamaMethodExecutor::AuthenticateDeviceAsync(IClient& client, std::string id,
                                                                       SignInOptions signIn, CallOptions options)
{
    return Authenticate(client, DeviceAuthInfo{id, signIn.Vars}, signIn, options);
}

Task<Nakama::ApiSession> NakamaMethodExecutor::AuthenticateGameCenterAsync(IClient& client, GameCenterIdentity identity,
                                                                           SignInOptions signIn, CallOptions options)
{
    return Authenticate(client, AuthInfoOf(identity, signIn.Vars), signIn, options);
}

Task<Nakama::ApiSession> NakamaMethodExecutor::AuthenticateGoogleAsync(IClient& client, std::string token,
                                                                       SignInOptions signIn, CallOptions options)
{
    return Authenticate(client, GoogleAuthInfo{token, signIn.Vars}, signIn, options);
}

Task<> NakamaMethodExecutor::SessionLogoutAsync(IClient& client, std::string authToken, std::string refreshToken,
                                                CallOptions options)
{
    return NakamaCall(client, nullptr, options)
        .Send(LogoutRequest{.RequestBody = {{.RefreshToken = refreshToken, .Token = authToken}}});
}

Task<Nakama::ApiSession> NakamaMethodExecutor::SessionRefreshAsync(IClient& client, SessionPtr session,
                                                                   SessionVars vars, CallOptions options)
{
    if (!session)
        throw ArgumentNullException("session");
    const RefreshSessionRequest request{.RequestBody = {{.Token = session->RefreshToken(), .Vars = vars}}};
    return NakamaCall(client, session, options).Converted(request, ToNakamaApiSession);
}

Task<> NakamaMethodExecutor::DeleteStorageObjectsAsync(IClient& client, SessionPtr session,
                                                       std::vector<Nakama::ApiDeleteStorageObjectId> ids,
                                                       CallOptions options)
{
    return NakamaCall(client, session, options).Send(DeleteStorageObjectsRequest{.RequestBody = BodyOf(ids)});
}

Task<Nakama::ApiStorageObjects>
NakamaMethodExecutor::ReadStorageObjectsAsync(IClient& client, SessionPtr session,
                                              std::vector<Nakama::ApiReadStorageObjectId> ids, CallOptions options)
{
    // An empty answer must not pass for "none of them exists": the caller would write over what is there.
    return NakamaCall(client, session, options)
        .ConvertedRequired(GetStorageObjectsRequest{.RequestBody = BodyOf(ids)}, ToNakamaStorageObjects);
}

Task<Nakama::ApiStorageObjectAcks>
NakamaMethodExecutor::WriteStorageObjectsAsync(IClient& client, SessionPtr session,
                                               std::vector<Nakama::ApiWriteStorageObject> objects, CallOptions options)
{
    WriteStorageObjectsRequest request;
    std::vector<StorageObjectUpdate>& updates = request.RequestBody.emplace().Objects.emplace();
    for (Nakama::ApiWriteStorageObject& object : objects)
        updates.push_back(ToKVSStorageObjectUpdate(std::move(object)));
    return NakamaCall(client, session, options).Converted(std::move(request), ToNakamaStorageObjectAcks);
}

Task<Nakama::ApiStorageObjectList>
NakamaMethodExecutor::NakamaListStorageObjectsAsync(IClient& client, SessionPtr session, std::string collection,
                                                    int limit, OptionalText cursor, CallOptions options)
{
    const GetStorageCollectionRequest request{.Collection = collection, .UserId = "", .Limit = limit, .Cursor = cursor};
    return NakamaCall(client, session, options).ConvertedRequired(request, ToNakamaStorageObjectList);
}

Task<> NakamaMethodExecutor::DeleteAccountAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Send(DeleteCurrentAccountRequest());
}

Task<Nakama::ApiUsers> NakamaMethodExecutor::GetUsersAsync(IClient& client, SessionPtr session, OptionalTexts ids,
                                                           OptionalTexts usernames, OptionalTexts facebookIds,
                                                           CallOptions options)
{
    const GetUsersRequest request{.IDs = ids, .Usernames = usernames, .FacebookIDs = facebookIds};
    return NakamaCall(client, session, options).Converted(request, ToNakamaUsers);
}

Task<> NakamaMethodExecutor::UpdateAccountAsync(IClient& client, SessionPtr session, Nakama::AccountUpdate update,
                                                CallOptions options)
{
    const UpdateCurrentAccountRequest::Body body{.AvatarUrl = update.AvatarUrl,
                                                 .DisplayName = update.DisplayName,
                                                 .LangTag = update.LangTag,
                                                 .Location = update.Location,
                                                 .Timezone = update.Timezone,
                                                 .Username = update.Username};
    return NakamaCall(client, session, options).Send(UpdateCurrentAccountRequest{.RequestBody = body});
}

Task<Nakama::ApiSession> NakamaMethodExecutor::AuthenticateAppleAsync(IClient& client, std::string token,
                                                                      SignInOptions signIn, CallOptions options)
{
    return Authenticate(client, AppleAuthInfo{token, signIn.Vars}, signIn, options);
}

Task<Nakama::ApiSession> NakamaMethodExecutor::AuthenticateEmailAsync(IClient& client, std::string email,
                                                                      std::string password, SignInOptions signIn,
                                                                      CallOptions options)
{
    return Authenticate(client, EmailAuthInfo{email, password, signIn.Vars}, signIn, options);
}

Task<Nakama::ApiSession> NakamaMethodExecutor::AuthenticateFacebookAsync(IClient& client, std::string token,
                                                                         bool importFriends, SignInOptions signIn,
                                                                         CallOptions options)
{
    return Authenticate(client, FacebookAuthInfo{token, signIn.Vars}, signIn, options, importFriends);
}

Task<Nakama::ApiSession> NakamaMethodExecutor::AuthenticateSteamAsync(IClient& client, std::string token,
                                                                      bool importFriends, SignInOptions signIn,
                                                                      CallOptions options)
{
    return Authenticate(client, SteamAuthInfo{token, signIn.Vars}, signIn, options, importFriends);
}

Task<> NakamaMethodExecutor::LinkAppleAsync(IClient& client, SessionPtr session, std::string token, CallOptions options)
{
    return NakamaCall(client, session, options).Send(LinkRequest{.AuthInfo = AppleAuthInfo{token}});
}

Task<> NakamaMethodExecutor::LinkCustomAsync(IClient& client, SessionPtr session, std::string id, CallOptions options)
{
    return NakamaCall(client, session, options).Send(LinkRequest{.AuthInfo = CustomAuthInfo{id}});
}

Task<> NakamaMethodExecutor::LinkDeviceAsync(IClient& client, SessionPtr session, std::string id, CallOptions options)
{
    return NakamaCall(client, session, options).Send(LinkRequest{.AuthInfo = DeviceAuthInfo{id}});
}

Task<> NakamaMethodExecutor::LinkEmailAsync(IClient& client, SessionPtr session, std::string email,
                                            std::string password, CallOptions options)
{
    return NakamaCall(client, session, options).Send(LinkRequest{.AuthInfo = EmailAuthInfo{email, password}});
}

Task<> NakamaMethodExecutor::LinkFacebookAsync(IClient& client, SessionPtr session, std::string token,
                                               std::optional<bool> importFriends, CallOptions options)
{
    return NakamaCall(client, session, options)
        .Send(LinkRequest{.AuthInfo = FacebookAuthInfo{token}, .Sync = importFriends});
}

Task<> NakamaMethodExecutor::LinkGameCenterAsync(IClient& client, SessionPtr session, GameCenterIdentity identity,
                                                 CallOptions options)
{
    return NakamaCall(client, session, options).Send(LinkRequest{.AuthInfo = AuthInfoOf(identity)});
}

Task<> NakamaMethodExecutor::LinkGoogleAsync(IClient& client, SessionPtr session, std::string token,
                                             CallOptions options)
{
    return NakamaCall(client, session, options).Send(LinkRequest{.AuthInfo = GoogleAuthInfo{token}});
}

Task<> NakamaMethodExecutor::LinkSteamAsync(IClient& client, SessionPtr session, std::string token, bool sync,
                                            CallOptions options)
{
    return NakamaCall(client, session, options).Send(LinkRequest{.AuthInfo = SteamAuthInfo{token}, .Sync = sync});
}

Task<> NakamaMethodExecutor::UnlinkAppleAsync(IClient& client, SessionPtr session, std::string token,
                                              CallOptions options)
{
    return NakamaCall(client, session, options).Send(UnlinkRequest{.AuthInfo = AppleAuthInfo{token}});
}

Task<> NakamaMethodExecutor::UnlinkCustomAsync(IClient& client, SessionPtr session, std::string id, CallOptions options)
{
    return NakamaCall(client, session, options).Send(UnlinkRequest{.AuthInfo = CustomAuthInfo{id}});
}

Task<> NakamaMethodExecutor::UnlinkDeviceAsync(IClient& client, SessionPtr session, std::string id, CallOptions options)
{
    return NakamaCall(client, session, options).Send(UnlinkRequest{.AuthInfo = DeviceAuthInfo{id}});
}

Task<> NakamaMethodExecutor::UnlinkEmailAsync(IClient& client, SessionPtr session, std::string email,
                                              std::string password, CallOptions options)
{
    return NakamaCall(client, session, options).Send(UnlinkRequest{.AuthInfo = EmailAuthInfo{email, password}});
}

Task<> NakamaMethodExecutor::UnlinkFacebookAsync(IClient& client, SessionPtr session, std::string token,
                                                 CallOptions options)
{
    return NakamaCall(client, session, options).Send(UnlinkRequest{.AuthInfo = FacebookAuthInfo{token}});
}

Task<> NakamaMethodExecutor::UnlinkGameCenterAsync(IClient& client, SessionPtr session, GameCenterIdentity identity,
                                                   CallOptions options)
{
    return NakamaCall(client, session, options).Send(UnlinkRequest{.AuthInfo = AuthInfoOf(identity)});
}

Task<> NakamaMethodExecutor::UnlinkGoogleAsync(IClient& client, SessionPtr session, std::string token,
                                               CallOptions options)
{
    return NakamaCall(client, session, options).Send(UnlinkRequest{.AuthInfo = GoogleAuthInfo{token}});
}

Task<> NakamaMethodExecutor::UnlinkSteamAsync(IClient& client, SessionPtr session, std::string token,
                                              CallOptions options)
{
    return NakamaCall(client, session, options).Send(UnlinkRequest{.AuthInfo = SteamAuthInfo{token}});
}

Task<Nakama::ApiAccount> NakamaMethodExecutor::GetAccountAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Converted(NakamaGetAccountRequest(), ToNakamaAccount);
}

Task<Nakama::ApiStorageObjectList>
NakamaMethodExecutor::ListUsersStorageObjectsAsync(IClient& client, SessionPtr session, std::string collection,
                                                   std::string userId, Page page, CallOptions options)
{
    const GetUsersStorageCollectionRequest request{
        .Collection = collection, .UserId = userId, .Limit = page.Limit, .Cursor = page.Cursor};
    return NakamaCall(client, session, options).ConvertedRequired(request, ToNakamaStorageObjectList);
}

} // namespace KorvaneServices
