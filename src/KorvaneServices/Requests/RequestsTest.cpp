#include "KorvaneServices/BackendTest.h"
#include "KorvaneServices/Http/CustomHttpSessionRequest.h"
#include "KorvaneServices/Nakama/ApiResponseException.h"
#include "KorvaneServices/Requests/Authentication.h"
#include "KorvaneServices/Requests/Channels.h"
#include "KorvaneServices/Requests/Configuration.h"
#include "KorvaneServices/Requests/Friends.h"
#include "KorvaneServices/Requests/Handshake.h"
#include "KorvaneServices/Requests/Leaderboards.h"
#include "KorvaneServices/Requests/Mail.h"
#include "KorvaneServices/Requests/NakamaGroups.h"
#include "KorvaneServices/Requests/Offers.h"
#include "KorvaneServices/Requests/Resources.h"
#include "KorvaneServices/Requests/Storage.h"

namespace KorvaneServices {
namespace {

using namespace testing;
using Engine::HttpHeaders;
using Texts = std::vector<std::string>;
using TextSet = std::set<std::string>;

enum class Sender { Player, Developer, ServerKey, EndingToken, Anybody };

class RequestsTest : public BackendTest {
protected:
    RequestsTest()
    {
        // An empty list is the least that the three answers with hashes accept.
        server.AnswerWith([](const Engine::ReceivedRequest& request) {
            const bool hashed = request.path.ends_with("/generate") || request.path.ends_with("/mails/list");
            return Engine::ScriptedAnswer{.body = hashed ? "[]" : ""};
        });
    }

    /// Expects the request to arrive as `line` ("GET /path?query") and `body`, which is null for none.
    template <class R>
    void Sends(R request, const char* line, const char* body = nullptr, Sender sender = Sender::Player)
    {
        typesSent.insert(typeid(R).name());
        Check(ToAnyRequest(std::move(request)), line, body, sender);
    }

    /// Expects the request to be refused because that member is missing.
    template <class R>
    void Lacks(R request, const std::string& member)
    {
        Refuses(std::move(request), "Value cannot be null. (Parameter '" + member + "')");
    }

    template <class R>
    void Refuses(R request, const std::string& message)
    {
        CheckRefusal(ToAnyRequest(std::move(request)), message);
    }

    const std::shared_ptr<Session>& s = session;
    TextSet typesSent;

private:
    void Check(std::shared_ptr<AnyRequest> request, const char* line, const char* body, Sender sender)
    {
        SCOPED_TRACE(line);
        Finish(Begin(request));
        Engine::ReceivedRequest got = server.Requests().back();
        EXPECT_EQ(got.method + " " + got.path + (got.query.empty() ? "" : "?") + got.query, line);
        EXPECT_EQ(got.body, body ? body : "");

        HttpHeaders expected = {{"Accept-Encoding", "gzip, deflate"}};
        if (sender == Sender::Player || sender == Sender::Developer)
            expected.push_back({"Authorization", "Bearer " + session->AuthToken()});
        if (sender == Sender::ServerKey)
            expected.push_back({"Authorization", "Basic c2VydmVyLWtleTo="});
        if (sender == Sender::EndingToken)
            expected.push_back({"Authorization", "Bearer T"});
        expected.insert(expected.end(), {{"X-Serverkey", ServerKey}, {"X-Appkey", "KEY"}, {"X-SDK-Version", "1.1.52"}});
        expected.insert(expected.end(), request->Settings().CustomHeaders.begin(),
                        request->Settings().CustomHeaders.end());
        if (sender == Sender::Developer)
            for (const char* name : {"Request-Type", "Request-Type2", "Request-Type3"})
                expected.push_back({name, "customDev"});
        expected.push_back({"Accept", "application/json"});
        if (body)
            expected.push_back({"Content-Encoding", "gzip"});
        std::erase_if(got.headers,
                      [](const auto& header) { return header.name == "Host" || header.name == "Content-Length"; });
        EXPECT_EQ(Lines(got.headers), Lines(expected));
    }

    void CheckRefusal(std::shared_ptr<AnyRequest> request, const std::string& message)
    {
        SCOPED_TRACE(request->Kind.route.path);
        EXPECT_THAT([&] { Finish(Begin(request)); }, ThrowsMessage<std::invalid_argument>(message));
        EXPECT_EQ(server.ConnectionsAccepted(), 0);
    }

    static std::string Lines(const HttpHeaders& headers)
    {
        std::string lines;
        for (const auto& [name, value] : headers)
            lines += name + ": " + value + "\n";
        return lines;
    }
};

// clang-format off
TEST_F(RequestsTest, EveryRequestTravelsInItsOwnForm)
{
    using enum Sender;
    const Texts ab = {"a", "b c"};
    const TextSet aba = {"a", "b", "a"};
    const std::vector<int> versions = {1, 2};

    Sends(AuthenticateRequest{.AuthInfo = DeviceAuthInfo{"d"}, .Create = true, .Username = "me", .Sync = false}, "POST /v2/account/authenticate/device?create=true&username=me&sync=false", R"({"id":"d"})", ServerKey);
    Sends(LinkRequest{s, GoogleAuthInfo{"g"}, true}, "POST /v2/account/link/google?sync=true", R"({"token":"g"})");
    Sends(UnlinkRequest{s, SteamAuthInfo{"t"}}, "POST /v2/account/unlink/steam", R"({"token":"t"})");
    Sends(ForceLinkRequest{s, "n", "i"}, "POST /api/KEY/v1/login/force_link?serviceName=n&serviceId=i");
    Sends(LogoutRequest{.RequestBody = {{.RefreshToken = "R", .Token = "T"}}}, "POST /v2/session/logout", R"({"refresh_token":"R","token":"T"})", EndingToken);
    Sends(RefreshSessionRequest{.RequestBody = {{.Token = "R", .Vars = TextMap{{"k", "v"}}}}}, "POST /v2/account/session/refresh", R"({"AuthenticationType":0,"token":"R","vars":{"k":"v"}})", ServerKey);

    const std::vector<StorageObjectIdentifier> byVersion = {{.Collection = "c", .Key = "k", .Version = "v"}};
    const std::vector<StorageObjectIdentifier> byUser = {{.Collection = "c", .Key = "k", .UserId = "u"}};
    const std::vector<StorageObjectUpdate> updates = {{"c", "k", "{}", "v", 1, 2}, {"c", "l", "1"}};
    Sends(DeleteAllStorageExceptRequest{s, {{byVersion}}}, "DELETE /api/KEY/v1/storage/except", R"({"storages":[{"collection":"c","key":"k","version":"v"}]})");
    Sends(DeleteStorageObjectsRequest{s, {{byVersion}}}, "PUT /v2/storage/delete", R"({"object_ids":[{"collection":"c","key":"k","version":"v"}]})");
    Sends(GetStorageCollectionRequest{s, "c", "u", 100, "x"}, "GET /v2/storage/c?user_id=u&limit=100&cursor=x");
    Sends(GetStorageObjectsRequest{s, {{byUser}}}, "POST /v2/storage", R"({"object_ids":[{"collection":"c","key":"k","user_id":"u"}]})");
    Sends(GetUsersStorageCollectionRequest{s, "c", "u", 5, "x"}, "GET /v2/storage/c/u?limit=5&cursor=x");
    Sends(GetUserStorageDeclarationsRequest{s, {{"x", 5}}}, "POST /api/KEY/v1/storage/keys", R"({"cursor":"x","limit":5})");
    Sends(WriteStorageObjectsRequest{s, {{updates}}}, "PUT /v2/storage?idfa=ad-id&device_id=this-device&app_key=KEY&build_version=1.2.3&level=12&ptime=3600",
          R"({"objects":[{"collection":"c","key":"k","value":"{}","version":"v","permission_read":1,"permission_write":2},{"collection":"c","key":"l","value":"1","permission_read":0,"permission_write":0}]})");

    Sends(BlockUsersRequest{s, {{ab, Texts{"n"}}}}, "POST /api/KEY/v1/users/block", R"({"ids":["a","b c"],"usernames":["n"]})");
    Sends(DeleteCurrentAccountRequest{s}, "DELETE /v2/account");
    Sends(GetBlockedUserIdsRequest{s}, "GET /api/KEY/v1/users/block/list");
    Sends(GetCurrentAccountRequest{s}, "GET /api/KEY/v1/account", nullptr, Developer);
    Sends(GetCurrentUserTradeStatsRequest{s}, "GET /api/KEY/v1/trade/resources/info");
    Sends(GetUserPurchaseDataRequest{s}, "GET /api/KEY/v1/user/money");
    Sends(GetUsersRequest{s, ab, Texts{"n"}, Texts{"f"}}, "GET /v2/user?ids=a&ids=b%20c&usernames=n&facebook_ids=f");
    Sends(MergeUserMetadataRequest{s, R"({"a":1})"}, "PATCH /api/KEY/v1/user", R"({"a":1})");
    Sends(UnblockUsersRequest{s, {{ab, Texts{"n"}}}}, "POST /api/KEY/v1/users/unblock", R"({"ids":["a","b c"],"usernames":["n"]})");
    Sends(UpdateCurrentAccountExRequest{s, {{"a", "d", "en", "l", "t", "u", 7, 5}}}, "PUT /api/KEY/v1/user/profile", R"({"avatar_url":"a","display_name":"d","lang_tag":"en","location":"l","timezone":"t","username":"u","rating":7,"level":5})");
    Sends(UpdateCurrentAccountRequest{s, {{"a", "d", "en", "l", "t", "u"}}}, "PUT /v2/account", R"({"avatar_url":"a","display_name":"d","lang_tag":"en","location":"l","timezone":"t","username":"u"})");
    Sends(UpdateCurrentUserRatingRequest{s, {{.Delta = -3}}}, "PUT /api/KEY/v1/user/profile/rating", R"({"delta":-3})");
    Sends(WriteUserMetadataRequest{s, AccountDevice{.Id = "d"}}, "PUT /api/KEY/v1/user", R"({"id":"d"})");

    Sends(GetMailRequest{s, versions, false}, "GET /api/KEY/v1/mails/list?versions=1&versions=2&force_locale=false");
    Sends(ReadLettersRequest{s, {{Texts()}}}, "PUT /api/KEY/v1/mails/read", R"({"ids":[]})");
    Sends(ClaimLettersRequest{s, {{ab}}}, "PUT /api/KEY/v1/mails/claimed", R"({"ids":["a","b c"]})");
    Sends(DeleteLettersRequest{s, {{ab}}}, "DELETE /api/KEY/v1/mails", R"({"ids":["a","b c"]})");
    Sends(DevResetLettersRequest{s}, "GET /api/KEY/v1/mails/reset");

    Sends(GenerateEventsRequest{s, versions, "B"}, "GET /api/KEY/v1/events/generate?version=1&version=2&abGroup=B");
    Sends(GenerateOffersRequest{s, versions, "d", "i", "B"}, "GET /api/KEY/v1/offers/generate?version=1&version=2&deviceId=d&idfa=i&abGroup=B");
    Sends(ResetDevOffersRequest{s}, "GET /api/KEY/v1/offers/reset");
    Sends(ResetUserEventsRequest{s}, "DELETE /api/KEY/v1/user_events");

    Sends(GetCustomGameConfigRequest<>{.ID = "raw"}, "GET /api/KEY/v1/game_custom_configs/raw", nullptr, Anybody);
    Sends(GetCustomGameConfigRequest<ServiceHost>{.ID = "typed"}, "GET /api/KEY/v1/game_custom_configs/typed", nullptr, Anybody);
    Sends(GetGroupLevelConfigRequest{s}, "GET /api/KEY/v1/static/group/levels");
    Sends(GetServerInfoRequest{}, "GET /api/KEY/v1/version", nullptr, Anybody);
    Sends(GetServiceHostRequest{s, "battle", 3}, "GET /api/KEY/v1/battle/host?battler_num=3");

    Sends(GetResourceTradesConfigRequest{s}, "GET /api/KEY/v1/static/trades");
    Sends(TradeResourceRequest{s, {{10, 3, 1}}}, "POST /api/KEY/v1/trade/resources", R"({"entity":10,"quantity":3,"type":1})");
    Sends(TradeResourceResetLimitRequest{s}, "POST /api/KEY/v1/trade/resources/reset_limit");
    Sends(GetResourceReqRequest{s}, "GET /api/KEY/v1/lives");
    Sends(CreateResourceReqRequest{s, {{"c", "k"}}}, "POST /api/KEY/v1/lives/request", R"({"channelId":"c","itemKey":"k"})");
    Sends(FulfillResourceReqRequest{s, {{"c", "k", 5, "u"}}}, "POST /api/KEY/v1/lives/response", R"({"channelId":"c","itemKey":"k","itemCount":5,"userId":"u"})");
    Sends(RemoveResourceReqRequest{s}, "POST /api/KEY/v1/lives/remove");
    Sends(GetGroupResourceReqRequest{s, "g"}, "GET /api/KEY/v1/groups/g/request_resources/active");
    Sends(CreateGiveawayRequest{s, "g", {{"r", 4, "t", "p", "k"}}}, "POST /api/KEY/v1/groups/g/giveaways_resources/give", R"({"reward":"r","item_count":4,"transaction_id":"t","product_id":"p","token":"k"})");
    Sends(ClaimGiveawayRequest{s, "g", {{"m", "u"}}}, "POST /api/KEY/v1/groups/g/giveaways_resources/claim", R"({"message_id":"m","user_id":"u"})");
    Sends(GetGroupGiveawaysRequest{s, "g"}, "GET /api/KEY/v1/groups/g/giveaways_resources/active");

    const std::vector<FilterQuery> filters = {{1, ComparisonOperation::GreaterOrEqual, 10}, {1, ComparisonOperation::Less, 20}};
    Sends(GetGroupsRequest{s, "n", "s", "en", 9, true, false, true, false, true, 50, "x", filters, ab},
          "GET /api/KEY/v1/groups?name=n&subname=s&lang_tag=en&size=9&open=true&is_full=false&check_users_groups=true&shuffle_groups=false&has_filters=true&limit=50&cursor=x"
          "&filter_fields=%7B%22field%22%3A1%2C%22comparison%22%3A3%2C%22value%22%3A10%7D&filter_fields=%7B%22field%22%3A1%2C%22comparison%22%3A6%2C%22value%22%3A20%7D&group_ids=a&group_ids=b%20c");
    Sends(GetSuitableGroupsRequest{s, "n", Texts{"en", "de"}, 50, "x", std::vector{filters[0]}},
          "GET /api/KEY/v1/groups/acceptable?name=n&lang_tags=en&lang_tags=de&limit=50&cursor=x&filter_fields=%7B%22field%22%3A1%2C%22comparison%22%3A3%2C%22value%22%3A10%7D");
    Sends(GetGroupUsersRequest{s, "g", false, 2, 0, "x"}, "GET /api/KEY/v1/groups/g/list?only_members=false&state=2&limit=0&cursor=x");
    Sends(GetUserGroupsRequest{s, "u/1", 2, 5, "x"}, "GET /api/KEY/v1/groups/list?id=u%2F1&state=2&limit=5&cursor=x");
    Sends(CreateGroupRequest{s, {{"n", "d", "a", "en", 30, true, false, R"({ "m": 1 })", GroupFilterList{7}}}}, "POST /api/KEY/v1/groups",
          R"({"name":"n","description":"d","avatar_url":"a","lang_tag":"en","max_count":30,"open":true,"exclusive":false,"metadata":{"m":1},"filters":{"1":7}})");
    Sends(UpdateGroupExRequest{s, "g", {{"n", "d", "a", "en", 30, true, R"({"m":1})", R"({"1":7})", versions}}}, "PUT /api/KEY/v1/groups/g",
          R"({"name":"n","description":"d","avatar_url":"a","lang_tag":"en","max_size":30,"open":true,"metadata":{"m":1},"filters":{"1":7},"remove_filters":[1,2]})");
    Sends(WriteGroupMetadataRequest{s, "g", {{.Metadata = R"({"m":1})"}}}, "PUT /api/KEY/v1/groups/g", R"({"metadata":{"m":1}})");
    Sends(JoinGroupExclusiveRequest{s, "g"}, "POST /api/KEY/v1/groups/g/join");
    Sends(LeaveGroupExclusiveRequest{s, {{.GroupId = "g"}}}, "POST /api/KEY/v1/groups/leave", R"({"id":"g"})");
    Sends(ChangeUserGroupRequest{s, {{.GroupId = "g"}}}, "POST /api/KEY/v1/groups/change", R"({"id":"g"})");
    Sends(AddGroupUsersExclusiveRequest{s, "g", {{ab}}}, "POST /api/KEY/v1/groups/g/add", R"({"user_ids":["a","b c"]})");
    Sends(PromoteGroupUsersRequest{s, "g", {{1, aba}}}, "POST /api/KEY/v1/groups/g/promote", R"({"state":1,"user_ids":["a","b"]})");
    Sends(DemoteGroupUsersRequest{s, "g", {{2, aba}}}, "POST /api/KEY/v1/groups/g/demote", R"({"state":2,"user_ids":["a","b"]})");
    Sends(TransferSuperadminRightsRequest{s, "g", {{.UserId = "u"}}}, "POST /api/KEY/v1/groups/g/transfer", R"({"target":"u"})");

    Sends(NakamaCreateGroupRequest{s, {{"n", "d", "a", "en", 30, true}}}, "POST /v2/group", R"({"name":"n","description":"d","avatar_url":"a","lang_tag":"en","max_count":30,"open":true})");
    Sends(NakamaUpdateGroupRequest{s, "g", {{"n", "d", "a", "en", false}}}, "PUT /v2/group/g", R"({"name":"n","description":"d","avatar_url":"a","lang_tag":"en","open":false})");
    Sends(DeleteGroupRequest{s, "g"}, "DELETE /v2/group/g");
    Sends(NakamaGetGroupsRequest{s, "n", "en", true, 9, 5, "x"}, "GET /v2/group?name=n&lang_tag=en&open=true&members=9&limit=5&cursor=x");
    Sends(NakamaGetGroupUsersRequest{s, "g", 2, 0, "x"}, "GET /v2/group/g/user?state=2&limit=0&cursor=x");
    Sends(NakamaGetUserGroupsRequest{s, "u", 2, 5, "x"}, "GET /v2/user/u/group?state=2&limit=5&cursor=x");
    Sends(JoinGroupRequest{s, "g"}, "POST /v2/group/g/join");
    Sends(LeaveGroupRequest{s, "g"}, "POST /v2/group/g/leave");
    Sends(AddGroupUsersRequest{s, "g", ab}, "POST /v2/group/g/add?user_ids=a&user_ids=b%20c");
    Sends(KickGroupUsersRequest{s, "g", ab, true}, "POST /v2/group/g/kick?user_ids=a&user_ids=b%20c&with_more_info=true");
    Sends(NakamaKickGroupUsersRequest{s, "g", ab}, "POST /v2/group/g/kick?user_ids=a&user_ids=b%20c");
    Sends(BanGroupUsersRequest{s, "g", ab}, "POST /v2/group/g/ban?user_ids=a&user_ids=b%20c");
    Sends(NakamaPromoteGroupUsersRequest{s, "g", aba}, "POST /v2/group/g/promote?user_ids=a&user_ids=b");
    Sends(NakamaDemoteGroupUsersRequest{s, "g", aba}, "POST /v2/group/g/demote?user_ids=a&user_ids=b");
    Sends(NakamaGetAccountRequest{s}, "GET /v2/account");

    Sends(AddFriendsRequest{s, ab, Texts{"n"}}, "POST /v2/friend?ids=a&ids=b%20c&usernames=n");
    Sends(BlockFriendsRequest{s, ab, Texts{"n"}}, "POST /v2/friend/block?ids=a&ids=b%20c&usernames=n");
    Sends(DeleteFriendsRequest{s, ab, Texts{"n"}}, "DELETE /v2/friend?ids=a&ids=b%20c&usernames=n");
    Sends(GetFriendsRequest{s, 0, 100, "x"}, "GET /v2/friend?state=0&limit=100&cursor=x");
    Sends(DeleteNotificationsRequest{s, ab}, "DELETE /v2/notification?ids=a&ids=b%20c");
    Sends(GetNotificationsRequest{s, 5, "C"}, "GET /v2/notification?limit=5&cacheable_cursor=C");

    Sends(BuildChannelRequest{s, {{"t", 3}}}, "POST /api/KEY/v1/channel/build", R"({"target":"t","channel_type":3})");
    Sends(DeleteChannelMessageRequest{s, "C", {{"M", true}}}, "DELETE /api/KEY/v1/channel/C/message", R"({"message_id":"M","persistent":true})");
    Sends(GetChannelMessagesRequest{s, "C", 50, true, "x"}, "GET /v2/channel/C?limit=50&forward=true&cursor=x");

    Sends(GetLeaderboardRecordsRequest{s, "L", ab, "e", 5, "x"}, "GET /v2/leaderboard/L?owner_ids=a&owner_ids=b%20c&expiry=e&limit=5&cursor=x");
    Sends(GetLeaderboardRecordsAroundOwnerRequest{s, "L", "u", "e", 5, "x"}, "GET /v2/leaderboard/L/owner/u?expiry=e&limit=5&cursor=x");
    Sends(WriteLeaderboardRecordRequest{s, "L", {{LeaderboardRecordUpdateType::BEST, "m", 1500, 0}}}, "POST /v2/leaderboard/L", R"({"operator":"BEST","metadata":"m","score":"1500","subscore":"0"})");
    Sends(GetLeaderboardsRequest{s}, "GET /api/KEY/v1/static/leaderboards");
    Sends(GetLeaderboardStateRequest{s, "N"}, "GET /api/KEY/v1/leaderboards/N/owner_state");
    Sends(GetLeaderboardStatesListRequest{s}, "GET /api/KEY/v1/leaderboards/boards_owner_status");
    Sends(JoinLeaderboardRequest{s, "N", "{ }"}, "POST /api/KEY/v1/leaderboards/N/join", "{ }");
    Sends(GetLeaderboardRecordsLastHistoryRequest{s, "L", 5, "x"}, "GET /api/KEY/v1/leaderboards/L/last_rotation_for_owner?limit=5&cursor=x");

    EXPECT_EQ(typesSent.size(), 97u);
    EXPECT_EQ(server.ConnectionsAccepted(), 1);
}

TEST_F(RequestsTest, EachWayOfSigningInHasItsSegmentAndItsKeys)
{
    const auto signsIn = [&](AnyAuthInfo info, const std::string& segment, const char* body) {
        Sends(AuthenticateRequest{.AuthInfo = info}, ("POST /v2/account/authenticate/" + segment + "?create=false").c_str(), body, Sender::ServerKey);
    };
    signsIn(DeviceAuthInfo{"d", TextMap()}, "device", R"({"id":"d","vars":{}})");
    signsIn(CustomAuthInfo{"c", TextMap{{"k", "v"}}}, "custom", R"({"id":"c","vars":{"k":"v"}})");
    signsIn(EmailAuthInfo{"e", "p"}, "email", R"({"email":"e","password":"p"})");
    signsIn(AppleAuthInfo{"t"}, "apple", R"({"token":"t"})");
    signsIn(GoogleAuthInfo{"t"}, "google", R"({"token":"t"})");
    signsIn(GameCenterAuthInfo{"b", "p", "u", "s", "g", "9"}, "gamecenter", R"({"bundle_id":"b","player_id":"p","public_key_url":"u","salt":"s","signature":"g","timestamp_seconds":"9"})");
    signsIn(SteamAuthInfo{"t"}, "steam", R"({"token":"t"})");
    signsIn(FacebookAuthInfo{"t"}, "facebook", R"({"token":"t"})");
    signsIn(FacebookInstantGameAuthInfo{"i"}, "facebookinstantgame", R"({"signed_player_info":"i"})");
}

TEST_F(RequestsTest, WhatIsAbsentOrEmptyStaysAtHome)
{
    Sends(GetStorageCollectionRequest{s, "c", ""}, "GET /v2/storage/c");
    Sends(DeleteFriendsRequest{s, Texts(), Texts{""}}, "DELETE /v2/friend");
    Sends(AddGroupUsersRequest{s, "g", Texts()}, "POST /v2/group/g/add");
    Sends(UpdateCurrentAccountRequest{s, {{.DisplayName = "", .LangTag = "en"}}}, "PUT /v2/account", R"({"display_name":"","lang_tag":"en"})");
    Sends(UpdateGroupExRequest{s, "g", {{.Metadata = " "}}}, "PUT /api/KEY/v1/groups/g", "{}");
    Sends(JoinLeaderboardRequest{s, "N"}, "POST /api/KEY/v1/leaderboards/N/join");
    Sends(MergeUserMetadataRequest{s}, "PATCH /api/KEY/v1/user");

    Execute(DeleteCurrentAccountRequest{});
    EXPECT_EQ(Engine::FindHeader(server.Requests().back().headers, "Authorization"), "Bearer");
}

TEST_F(RequestsTest, AnIdIsOneSegmentEscapedOnce)
{
    Sends(JoinGroupRequest{s, "../a/b?c#d"}, "POST /v2/group/..%2Fa%2Fb%3Fc%23d/join");
    Sends(LeaveGroupRequest{s, "%2e%2e é"}, "POST /v2/group/%252e%252e%20%C3%A9/leave");
}

TEST_F(RequestsTest, AFreeFormRequestBringsEverythingItself)
{
    const CustomHttpRequestModel model{"PUT", "/my path/a%2Fb/", {{"X-Mine", "1"}},
        {{"n", 0}, {"yes", true}, {"none", JsonValue()}, {"list", JsonValue::Array{"a b", 2}}}, JsonValue(JsonValue::Object{{"k", JsonValue()}})};
    Sends(CustomHttpSessionRequest<>(s, model), "PUT /my%20path/a%2Fb?n=0&yes=true&list=a%20b&list=2", R"({"k":null})", Sender::Developer);

    server.Script({.body = R"({"port":7})"});
    EXPECT_EQ(Execute(CustomHttpSessionRequest<ServiceHost>(s, {"GET", "host"})).Result.value().Port, 7);
}

TEST_F(RequestsTest, TheFirstCheckThatFailsIsNamedAndNothingIsSent)
{
    Lacks(AuthenticateRequest{}, "AuthInfo");
    Lacks(LinkRequest{}, "AuthInfo");
    Lacks(UnlinkRequest{}, "AuthInfo");
    Lacks(ForceLinkRequest{}, "ServiceName");
    Lacks(ForceLinkRequest{s, "n"}, "ServiceID");
    Lacks(LogoutRequest{}, "RequestBody");
    Lacks(RefreshSessionRequest{}, "RequestBody");
    Lacks(GetUsersStorageCollectionRequest{}, "Collection");
    Lacks(GetUsersStorageCollectionRequest{s, "c"}, "UserId");
    Lacks(WriteStorageObjectsRequest{}, "RequestBody");
    Lacks(BlockUsersRequest{}, "RequestBody");
    Refuses(UpdateCurrentAccountRequest{}, "RequestBody");
    Lacks(GetMailRequest{}, "Versions");
    Lacks(ReadLettersRequest{s, ReadLettersRequest::Body()}, "IDs");
    Lacks(GenerateOffersRequest{}, "Versions");
    Lacks(GetCustomGameConfigRequest<>{}, "ID");
    Refuses(GetServiceHostRequest{}, "ServiceName cannot be null or empty. (Parameter 'ServiceName')");
    Lacks(ClaimGiveawayRequest{s, "g"}, "RequestBody");
    Lacks(ClaimGiveawayRequest{s, "g", {{"", ""}}}, "MessageId");
    Lacks(FulfillResourceReqRequest{s, {{"c", "", 0, ""}}}, "ItemKey");
    Lacks(FulfillResourceReqRequest{s, {{"c", "k", 0, ""}}}, "RecipientUserId");
    Refuses(FulfillResourceReqRequest{s, {{"c", "k", 0, "u"}}}, "Amount");
    Lacks(GetUserGroupsRequest{}, "Id");
    Lacks(CreateGroupRequest{}, "Name");
    Lacks(ChangeUserGroupRequest{s, {{.GroupId = ""}}}, "GroupId");
    Lacks(PromoteGroupUsersRequest{}, "Id");
    Lacks(PromoteGroupUsersRequest{s, "g", {{.State = 1}}}, "UserIds");
    Lacks(BanGroupUsersRequest{s, "g"}, "Users");
    Lacks(BuildChannelRequest{}, "Target");
    Lacks(DeleteChannelMessageRequest{s, "C"}, "RequestBody");
    Refuses(GetLeaderboardStateRequest{}, "LeaderboardName");

    Lacks(GetGroupGiveawaysRequest{}, "GroupId");
    Refuses(JoinGroupRequest{s, ".."}, "Id can't be '..'");
    Refuses(GetStorageCollectionRequest{s, "."}, "Collection can't be '.'");
    Refuses(CustomHttpSessionRequest<>(s, {"GET", "a/../b"}), "A segment of RelativePath can't be '..'");
    Refuses(CustomHttpSessionRequest<>(s, {"", "a"}), "Http Method is not specified in the request (Parameter 'HttpMethod')");
    Refuses(LogoutRequest{.RequestBody = {{.Token = "T\r\nX: 1"}}}, "The value of the header 'Authorization' holds a line break or NUL");
    EXPECT_THAT([] { JsonObject("[1]"); }, ThrowsMessage<std::invalid_argument>("Failed to convert string to json object."));
}
// clang-format on

TEST_F(RequestsTest, TheHandshakeWantsTheAnswerToItsKey)
{
    WebSocketsHandshakeRequest request(*session, "en", true);
    request.SecWebSocketKey = "dGhlIHNhbXBsZSBub25jZQ==";
    EXPECT_EQ(Execute(request).SecWebSocketAccept, "s3pPLMBiTxaQ9kYGzzhZRbK+xOo=");
    const Engine::ReceivedRequest got = server.Requests().at(0);
    EXPECT_EQ(got.path + "?" + got.query, "/ws?lang=en&status=true&token=" + session->AuthToken());
    EXPECT_THAT(got.headers, IsSupersetOf(HttpHeaders{{"Connection", "Upgrade"}, {"Sec-WebSocket-Version", "13"}}));
    EXPECT_THAT(logger->lines, Each(Not(HasSubstr(session->AuthToken()))));

    server.Script({.status = 101, .headers = {{"sec-websocket-accept", "wrong"}}});
    EXPECT_EQ(Engine::ErrorOf([&] { Execute(request); }),
              "Invalid Sec-WebSocket-Accept header. Expected: s3pPLMBiTxaQ9kYGzzhZRbK+xOo=, Actual: wrong");
    server.Script({.status = 200});
    EXPECT_THROW(Execute(request), Nakama::ApiResponseException);
}

} // namespace
} // namespace KorvaneServices
