/*
 * Starts calls of the executor and of the extension functions against the test's server, and
 * compares what arrives there with the expected method, path, query and body. Where an answer is
 * scripted, a value read from it is mostly checked too, which ties the wire's keys to the members'
 * names. `Given` queues the answer, the call sends its request, and `Sends` runs frames until the
 * task is done before it looks at the request. Queries and bodies are compared as whole texts, so
 * the order of parameters and keys counts.
 */
#include "KorvaneServices/BackendTest.h"
#include "KorvaneServices/Extensions/NakamaChannelsExtensions.h"
#include "KorvaneServices/Extensions/NakamaCommonExtensions.h"
#include "KorvaneServices/Extensions/NakamaGameConfigExtensions.h"
#include "KorvaneServices/Extensions/NakamaGroupsExtentions.h"
#include "KorvaneServices/Extensions/NakamaLeaderboardsExtensions.h"
#include "KorvaneServices/Extensions/NakamaMailExtensions.h"
#include "KorvaneServices/Extensions/NakamaOffersExtensions.h"
#include "KorvaneServices/Extensions/NakamaResourceRequestsExtensions.h"
#include "KorvaneServices/Nakama/Client.h"
#include "KorvaneServices/Nakama/NakamaMethodExecutor.h"

namespace KorvaneServices {
namespace {

using Nakama::Texts;

// Lets a call be checked in one line, `Given(answer).Sends(call, line, body)`. What stands before
// the dot is evaluated before the arguments, so the answer is queued before the call begins.
class CallsTest : public BackendTest {
public:
    /// For the next request. Without one, the answer is empty.
    CallsTest& Given(std::string answer, Engine::HttpHeaders headers = {})
    {
        // Returning the test allows a chain of answers, one for each request that a single call
        // makes, in the order of the requests.
        server.Script({.body = std::move(answer), .headers = std::move(headers)});
        return *this;
    }

    /// Expects the last request of the call to be `line` ("GET /path?query") with `body`. Gives the call's result.
    template <class T>
    T Sends(const Engine::Task<T>& call, std::string_view line, std::string_view body = "")
    {
        // The request is recorded only once frames have run. It is compared before the result is
        // taken, so a mismatch is reported however the call has ended.
        RunUntil([&] { return call.IsDone(); });
        CheckLastRequest(line, body);
        return call.Result();
    }

    // The server and the session belong to the base class, so they exist before these members are
    // made from them.
    Nakama::Client& c =
        owner.AddDisposable(Engine::Make<Nakama::Client>(*Engine::ParseOrigin(server.Url("")), ServerKey));
    const Nakama::SessionPtr s = KVSConvert::ToNakamaSession(session);
    const Texts ab = {"a", "b"};
    // Shows up as `limit=5` and `cursor=x` in the queries below, and as `cacheable_cursor=x` for
    // notifications.
    const Nakama::Page page = {5, "x"};

private:
    void CheckLastRequest(std::string_view line, std::string_view body)
    {
        // Only the last request is compared, so a call that makes several needs a further check of
        // its own. A call that sends nothing must not come here, as `back` needs at least one
        // request.
        const Engine::ReceivedRequest got = server.Requests().back();
        EXPECT_EQ(got.method + " " + got.path + (got.query.empty() ? "" : "?") + got.query, line);
        EXPECT_EQ(got.body, body) << line;
        // The leading slash matters: "/version" is found in the path of the version call, but not
        // in a query such as `?version=1`.
        const bool needsNoSession = std::ranges::any_of(Texts{"/authenticate/", "/game_custom_configs/", "/version"},
                                                        [&](const auto& part) { return line.find(part) != line.npos; });
        // The check works both ways. Requests to the paths above must not carry the session's
        // token as bearer, and the others must carry exactly that.
        EXPECT_EQ(FindHeader(got.headers, "Authorization") == "Bearer " + s->AuthToken(), !needsNoSession) << line;
    }
};

// clang-format off
TEST_F(CallsTest, TheExecutorsFurtherOperationsTravelAndComeBackRight)
{
    NakamaMethodExecutor& x = NakamaMethodExecutor::Instance();
    // `Session` would refuse "T" for want of a payload, so the sign-in calls are expected to hand
    // the token on unread.
    const char* tokens = R"({"token":"T","refresh_token":"R","created":true})";
    const Nakama::SignInOptions me{.Username = "me", .Create = false, .Vars = {{{"k", "v"}}}};
    // One letter for each field, given by position, so that two swapped fields would show in the
    // body.
    const Nakama::GameCenterIdentity player{"b", "p", "u", "s", "g", "t"};
    const char* playerJson = R"({"bundle_id":"b","player_id":"p","public_key_url":"u","salt":"s","signature":"g","timestamp_seconds":"t"})";

    // The options are split: `Create` and `Username` go into the query, the variables into the
    // body next to the token.
    EXPECT_EQ(Given(tokens).Sends(x.AuthenticateAppleAsync(c, "t", me), "POST /v2/account/authenticate/apple?create=false&username=me", R"({"token":"t","vars":{"k":"v"}})").Token, "T");
    // Empty options send `create=true` and leave out the user name and the variables.
    EXPECT_EQ(Given(tokens).Sends(x.AuthenticateEmailAsync(c, "e", "p", {}), "POST /v2/account/authenticate/email?create=true", R"({"email":"e","password":"p"})").RefreshToken, "R");
    EXPECT_TRUE(Given(tokens).Sends(x.AuthenticateFacebookAsync(c, "t", true, {}), "POST /v2/account/authenticate/facebook?create=true&sync=true", R"({"token":"t"})").Created);
    EXPECT_EQ(Given(tokens).Sends(x.AuthenticateSteamAsync(c, "t", false, {}), "POST /v2/account/authenticate/steam?create=true&sync=false", R"({"token":"t"})").Token, "T");
    // No answer is scripted from here on, so the calls must cope with an empty one, and only their
    // requests are checked.
    Sends(x.LinkAppleAsync(c, s, "t"), "POST /v2/account/link/apple", R"({"token":"t"})");
    Sends(x.LinkCustomAsync(c, s, "i"), "POST /v2/account/link/custom", R"({"id":"i"})");
    Sends(x.LinkDeviceAsync(c, s, "i"), "POST /v2/account/link/device", R"({"id":"i"})");
    Sends(x.LinkEmailAsync(c, s, "e", "p"), "POST /v2/account/link/email", R"({"email":"e","password":"p"})");
    Sends(x.LinkFacebookAsync(c, s, "t", true), "POST /v2/account/link/facebook?sync=true", R"({"token":"t"})");
    Sends(x.LinkGameCenterAsync(c, s, player), "POST /v2/account/link/gamecenter", playerJson);
    Sends(x.LinkGoogleAsync(c, s, "t"), "POST /v2/account/link/google", R"({"token":"t"})");
    Sends(x.LinkSteamAsync(c, s, "t", false), "POST /v2/account/link/steam?sync=false", R"({"token":"t"})");
    // Unlinking sends the same bodies as linking. Facebook and Steam have no `sync` here, unlike
    // above.
    Sends(x.UnlinkAppleAsync(c, s, "t"), "POST /v2/account/unlink/apple", R"({"token":"t"})");
    Sends(x.UnlinkCustomAsync(c, s, "i"), "POST /v2/account/unlink/custom", R"({"id":"i"})");
    Sends(x.UnlinkDeviceAsync(c, s, "i"), "POST /v2/account/unlink/device", R"({"id":"i"})");
    Sends(x.UnlinkEmailAsync(c, s, "e", "p"), "POST /v2/account/unlink/email", R"({"email":"e","password":"p"})");
    Sends(x.UnlinkFacebookAsync(c, s, "t"), "POST /v2/account/unlink/facebook", R"({"token":"t"})");
    Sends(x.UnlinkGameCenterAsync(c, s, player), "POST /v2/account/unlink/gamecenter", playerJson);
    Sends(x.UnlinkGoogleAsync(c, s, "t"), "POST /v2/account/unlink/google", R"({"token":"t"})");
    Sends(x.UnlinkSteamAsync(c, s, "t"), "POST /v2/account/unlink/steam", R"({"token":"t"})");

    // `IsCheater` travels under the key "c". The user is taken with `value()` first, so the later
    // `->` is reached only if there is one.
    const Nakama::ApiAccount account = Given(R"({"devices":[{"id":"d"}],"user":{"gamecenter_id":"g","c":true}})").Sends(x.GetAccountAsync(c, s), "GET /v2/account");
    EXPECT_TRUE(account.Devices.at(0).Id == "d" && account.User.value().GamecenterId == "g" && account.User->IsCheater);
    // Goes to the client directly, not through the executor. The three lists must stay apart, as
    // ids, user names and Facebook ids.
    EXPECT_EQ(Given(R"({"users":[{"id":"a"}]})").Sends(c.GetUsersAsync(s, Texts{"a"}, Texts{"n"}, Texts{"f"}), "GET /v2/user?ids=a&usernames=n&facebook_ids=f").Users.at(0).Id, "a");
    EXPECT_EQ(Given(R"({"cursor":"y"})").Sends(x.ListUsersStorageObjectsAsync(c, s, "c", "u", page), "GET /v2/storage/c/u?limit=5&cursor=x").Cursor, "y");

    // A list of two repeats its parameter, and an empty one leaves it out. The next call has the
    // names filled and the ids empty.
    Sends(x.AddFriendsAsync(c, s, ab, {}), "POST /v2/friend?ids=a&ids=b");
    Sends(x.BlockFriendsAsync(c, s, {}, ab), "POST /v2/friend/block?usernames=a&usernames=b");
    Sends(x.DeleteFriendsAsync(c, s, Texts{"a"}, Texts{"n"}), "DELETE /v2/friend?ids=a&usernames=n");
    // The second friend has no user in the answer and must come back without one, not with an
    // empty user.
    const Nakama::ApiFriendList friends = Given(R"({"friends":[{"state":1,"user":{"id":"a"}},{}]})").Sends(x.ListFriendsAsync(c, s, 1, page), "GET /v2/friend?state=1&limit=5&cursor=x");
    EXPECT_TRUE(friends.Friends.at(0).User.value().Id == "a" && !friends.Friends.at(1).User);
    // Without a state the call fails with an exception. It goes through `Finish`, because `Sends`
    // would compare a request.
    EXPECT_THROW(Finish(x.ListFriendsAsync(c, s, {}, page)), ArgumentNullException);
    Sends(x.DeleteNotificationsAsync(c, s, ab), "DELETE /v2/notification?ids=a&ids=b");
    EXPECT_EQ(Given(R"({"notifications":[{"subject":"Hi"}]})").Sends(x.ListNotificationsAsync(c, s, page), "GET /v2/notification?limit=5&cacheable_cursor=x").Notifications.at(0).Subject, "Hi");

    const GroupProfile profile{"d", "a", "en"};
    Sends(x.AddGroupUsersAsync(c, s, "g", ab), "POST /v2/group/g/add?user_ids=a&user_ids=b");
    Sends(x.BanGroupUsersAsync(c, s, "g", ab), "POST /v2/group/g/ban?user_ids=a&user_ids=b");
    Sends(x.JoinGroupAsync(c, s, "g"), "POST /v2/group/g/join");
    Sends(x.LeaveGroupAsync(c, s, "g"), "POST /v2/group/g/leave");
    Sends(x.DeleteGroupAsync(c, s, "g"), "DELETE /v2/group/g");
    // The profile's three texts are spread over the body between the name and the size, and are
    // not nested.
    EXPECT_EQ(Given(R"({"id":"g"})").Sends(x.NakamaCreateGroupAsync(c, s, "n", profile, true, 9), "POST /v2/group", R"({"name":"n","description":"d","avatar_url":"a","lang_tag":"en","max_count":9,"open":true})").Id, "g");
    // Unlike the creation above, an update through this call sends no size.
    Sends(x.NakamaUpdateGroupAsync(c, s, "g", "n", profile, false), "PUT /v2/group/g", R"({"name":"n","description":"d","avatar_url":"a","lang_tag":"en","open":false})");
    Sends(x.NakamaPromoteGroupUsersAsync(c, s, "g", ab), "POST /v2/group/g/promote?user_ids=a&user_ids=b");
    Sends(x.NakamaDemoteGroupUsersAsync(c, s, "g", ab), "POST /v2/group/g/demote?user_ids=a&user_ids=b");
    Sends(x.NakamaKickGroupUsersAsync(c, s, "g", ab), "POST /v2/group/g/kick?user_ids=a&user_ids=b");
    // "exp" in the answer is the group's `Experience`, not an expiry. The 3 in the arguments
    // travels as `members`.
    EXPECT_EQ(Given(R"({"groups":[{"exp":7}]})").Sends(x.NakamaListGroupsAsync(c, s, "n", page, "en", 3, true), "GET /v2/group?name=n&lang_tag=en&open=true&members=3&limit=5&cursor=x").Groups.at(0).Experience, 7);
    EXPECT_EQ(Given(R"({"group_users":[{"user":{"id":"a"}}]})").Sends(x.NakamaListGroupUsersAsync(c, s, "g", 2, page), "GET /v2/group/g/user?state=2&limit=5&cursor=x").GroupUsers.at(0).User.Id, "a");
    EXPECT_EQ(Given(R"({"user_groups":[{"group":{"id":"g"}}]})").Sends(x.NakamaListUserGroupsAsync(c, s, "u", 2, page), "GET /v2/user/u/group?state=2&limit=5&cursor=x").UserGroups.at(0).Group.value().Id, "g");

    // The owners' records come under a key of their own, apart from the `records` that the next
    // call reads.
    EXPECT_EQ(Given(R"({"owner_records":[{"rank":3}]})").Sends(x.ListLeaderboardRecordsAsync(c, s, "b", ab, 99, page), "GET /v2/leaderboard/b?owner_ids=a&owner_ids=b&expiry=99&limit=5&cursor=x").OwnerRecords.at(0).RankNum, 3);
    // An empty expiry is left out of the query. The metadata arrives as an object and is handed on
    // as JSON text without the blank: `{"a": 1}` becomes `{"a":1}`.
    EXPECT_EQ(Given(R"({"records":[{"metadata":{"a": 1}}]})").Sends(x.ListLeaderboardRecordsAroundOwnerAsync(c, s, "b", "u", {}, page), "GET /v2/leaderboard/b/owner/u?limit=5&cursor=x").Records.at(0).Metadata, R"({"a":1})");
    // Both scores are sent as texts, "7" and "8", and the operator by its name. The answer's score
    // may be a plain number, as 17 is here.
    EXPECT_EQ(Given(R"({"score":17})").Sends(x.WriteLeaderboardRecordAsync(c, s, "b", 7, 8, "m", Nakama::ApiOperator::INCREMENT), "POST /v2/leaderboard/b", R"({"operator":"INCREMENT","metadata":"m","score":"7","subscore":"8"})").ScoreNum, 17);
    EXPECT_EQ(Given(R"({"prev_cursor":"p"})").Sends(x.NakamaListChannelMessagesAsync(c, s, "C", page, true), "GET /v2/channel/C?limit=5&forward=true&cursor=x").PrevCursor, "p");
}

TEST_F(CallsTest, TheExtensionCallsTravelAndComeBackRight)
{
    using namespace Nakama::NakamaChannelsExtensions;
    using namespace Nakama::NakamaCommonExtensions;
    using namespace Nakama::NakamaGameConfigExtensions;
    using namespace Nakama::NakamaGroupsExtentions;
    using namespace Nakama::NakamaLeaderboardsExtensions;
    using namespace Nakama::NakamaMailExtensions;
    using namespace Nakama::NakamaOffersExtensions;
    using namespace Nakama::NakamaResourceRequestsExtensions;
    // Two versions repeat the parameter in the query, while a single number, like the 7 below,
    // gives it once.
    const std::vector<int> versions = {1, 2};

    // The payload names all four keys and gives null for those that the answer lacks. Only "uid"
    // is known here, from "extra".
    EXPECT_EQ(Given(R"([{"extra":{"uid":"u"}}])").Sends(FetchLettersAsync(c, s, 7, {}), "GET /api/KEY/v1/mails/list?versions=7").Letters.at(0).TrackingPayload(), R"({"mail_id":null,"uid":"u","name":null,"id":null})");
    // An empty list must satisfy `HasHash` as well.
    EXPECT_TRUE(HasHash(Given("[]").Sends(FetchLettersAsync(c, s, versions, true), "GET /api/KEY/v1/mails/list?versions=1&versions=2&force_locale=true")));
    // The calls for one letter send a list of one, so they share the body's form with the calls
    // for several.
    Sends(ReadLetterAsync(c, s, "a"), "PUT /api/KEY/v1/mails/read", R"({"ids":["a"]})");
    // An empty selection is still sent, as `[]`, and does not cut the call short.
    Sends(ReadLettersAsync(c, s, {}), "PUT /api/KEY/v1/mails/read", R"({"ids":[]})");
    Sends(ClaimLetterAsync(c, s, "a"), "PUT /api/KEY/v1/mails/claimed", R"({"ids":["a"]})");
    Sends(ClaimLettersAsync(c, s, ab), "PUT /api/KEY/v1/mails/claimed", R"({"ids":["a","b"]})");
    Sends(DeleteLetterAsync(c, s, "a"), "DELETE /api/KEY/v1/mails", R"({"ids":["a"]})");
    Sends(DeleteLettersAsync(c, s, ab), "DELETE /api/KEY/v1/mails", R"({"ids":["a","b"]})");
    Sends(ResetDevLettersAsync(c, s), "GET /api/KEY/v1/mails/reset");

    EXPECT_EQ(Given(R"([{"id":"e"}])").Sends(FetchEventsAsync(c, s, versions, "B"), "GET /api/KEY/v1/events/generate?version=1&version=2&abGroup=B").Events.at(0).Id, "e");
    // Offers add the device and the advertising id to the query, though no argument carries them.
    // The events above go without.
    EXPECT_EQ(Given(R"([{"id":"o"}])").Sends(FetchOffersAsync(c, s, versions, "B"), "GET /api/KEY/v1/offers/generate?version=1&version=2&deviceId=this-device&idfa=ad-id&abGroup=B").Offers.at(0).Id, "o");
    EXPECT_TRUE(HasHash(Given("[]").Sends(FetchOffersAsync(c, s, 7, {}), "GET /api/KEY/v1/offers/generate?version=7&deviceId=this-device&idfa=ad-id")));
    Sends(ResetDevOffersAsync(c, s), "GET /api/KEY/v1/offers/reset");
    Sends(ResetUserEventsAsync(c, s), "DELETE /api/KEY/v1/user_events");

    // The resource's name lies inside the metadata, under "requestItemId", and must come out as
    // `ResourceId`.
    const char* wish = R"({"metadata":{"requestItemId":"Log"}})";
    const ChannelInfo channel{.Id = "C"};
    const char* help = R"({"channelId":"C","itemKey":"Log","itemCount":5,"userId":"u"})";
    // The wanted side of a trade is "to_entity" and "to_quantity" on the wire, read as
    // `WantedItemId` and `WantedItemCount`.
    EXPECT_EQ(Given(R"({"trades":[{"to_entity":4}]})").Sends(GetResourceTradesConfigAsync(c, s), "GET /api/KEY/v1/static/trades").Trades.at(0).WantedItemId, 4);
    EXPECT_EQ(Given(R"({"to_quantity":6})").Sends(TradeResourceAsync(c, s, 1, 2, 3), "POST /api/KEY/v1/trade/resources", R"({"entity":1,"quantity":2,"type":3})").WantedItemCount, 6);
    Sends(TradeResourceResetLimitAsync(c, s), "POST /api/KEY/v1/trade/resources/reset_limit");
    EXPECT_EQ(Given(wish).Sends(GetResourceRequestAsync(c, s), "GET /api/KEY/v1/lives").value().ResourceId, "Log");
    EXPECT_EQ(Given(wish).Sends(CreateResourceRequestAsync(c, s, "C", "Log"), "POST /api/KEY/v1/lives/request", R"({"channelId":"C","itemKey":"Log"})").ResourceId, "Log");
    // From a whole channel only the id is sent. With nothing scripted, the empty answer gives an
    // empty request and no error.
    EXPECT_TRUE(Sends(CreateResourceRequestAsync(c, s, channel, "Log"), "POST /api/KEY/v1/lives/request", R"({"channelId":"C","itemKey":"Log"})").IsEmpty());
    // Closing takes two requests: `wish` answers the removal, and "{}" the reading that follows.
    // `Sends` compares the second one, and "{}" means that no request is left.
    EXPECT_FALSE(Given(wish).Given("{}").Sends(CloseResourceRequestAsync(c, s), "GET /api/KEY/v1/lives"));
    // Counted from the end, index 1 is the request before the last, the removal itself.
    EXPECT_EQ(server.Requests().rbegin()[1].path, "/api/KEY/v1/lives/remove");
    // The amount is what was really taken: 5 sent less 2 returned gives 3. Without
    // "itemsReturned", as in the next call, all 5 count.
    EXPECT_EQ(Given(R"({"itemsReturned":2})").Sends(SendRequestedResourceAsync(c, s, "C", "Log", 5, "u"), "POST /api/KEY/v1/lives/response", help).Amount, 3);
    EXPECT_EQ(Given("{}").Sends(SendRequestedResourceAsync(c, s, channel, "Log", 5, "u"), "POST /api/KEY/v1/lives/response", help).Amount, 5);
    // Of the two entries only the one with metadata is kept, even though that metadata is empty.
    EXPECT_EQ(Given(R"([{"metadata":{}},{}])").Sends(GetGroupResourceRequestsAsync(c, s, "g"), "GET /api/KEY/v1/groups/g/request_resources/active").RequestList.size(), 1u);
    // The last argument holds the purchase's transaction, product and token in this order, and
    // they travel beside the reward.
    EXPECT_EQ(Given(R"({"message_id":"m"})").Sends(CreateGiveawayAsync(c, s, "g", "r", 3, {"x", "p", "t"}), "POST /api/KEY/v1/groups/g/giveaways_resources/give", R"({"reward":"r","item_count":3,"transaction_id":"x","product_id":"p","token":"t"})").MessageId, "m");
    Sends(ClaimGiveawayAsync(c, s, "g", "m", "u"), "POST /api/KEY/v1/groups/g/giveaways_resources/claim", R"({"message_id":"m","user_id":"u"})");
    EXPECT_EQ(Given(R"([{"metadata":{"itemCount":2}}])").Sends(GetGroupGiveawaysAsync(c, s, "g"), "GET /api/KEY/v1/groups/g/giveaways_resources/active").Giveaways.at(0).Metadata.ItemCount, 2);
    // These limits are fetched without a session, so the request must not carry its token.
    const auto limits = Given(R"({"requestTimeLimit":60,"resources":{"Log":{"maxCount":5}}})").Sends(GetResourceRequestConfigAsync(c), "GET /api/KEY/v1/game_custom_configs/lives_config");
    EXPECT_TRUE(limits.value().Period == 60 && limits->Resources.at("Log").MaxCount == 5);

    // The session is passed in, yet the request must go without its token, as the path ends in
    // "/version".
    EXPECT_EQ(Given(R"({"go":"1.21"})").Sends(GetServerInfoAsync(c, s), "GET /api/KEY/v1/version").GoVersion, "1.21");
    EXPECT_EQ(Given(R"({"levels":[{"max_size":30}]})").Sends(GetGroupLevelConfigAsync(c, s), "GET /api/KEY/v1/static/group/levels").LevelRequirements.at(0).MaxGroupSize, 30);
    // The service's name, "chat", becomes part of the path and not of the query.
    EXPECT_EQ(Given(R"({"port":80})").Sends(GetServiceHostAsync(c, s, "chat", 2), "GET /api/KEY/v1/chat/host?battler_num=2").Port, 80);
    // The text comes back exactly as sent, with the blank between the braces. JSON's null gives no
    // text at all in the call after it.
    EXPECT_EQ(Given("{ }").Sends(GetCustomGameConfigJsonAsync(c, "i"), "GET /api/KEY/v1/game_custom_configs/i"), "{ }");
    EXPECT_FALSE(Given("null").Sends(GetCustomGameConfigJsonAsync(c, "i"), "GET /api/KEY/v1/game_custom_configs/i"));
    EXPECT_EQ(Given("[1,2]").Sends(GetCustomGameConfigAsync<std::vector<int>>(c, "i"), "GET /api/KEY/v1/game_custom_configs/i"), versions);

    const char* groups = R"({"groups":[{"id":"g"}],"cursor":"y"})";
    const auto query = GroupFiltersQuery().SetFilter(ComparisonOperation::Less, 9);
    // Decoded, the parameter's value is {"field":1,"comparison":6,"value":9}, so `Less` travels as
    // 6.
    const std::string filter = "filter_fields=%7B%22field%22%3A1%2C%22comparison%22%3A6%2C%22value%22%3A9%7D";
    // A filter that is set travels in "filters" as {"1":4}. One that is reset goes into
    // "remove_filters" by its number alone.
    const GroupSettings settings{"d", "a", "en", true, R"({"m":1})", GroupFiltersModifier().SetFilter(4)};
    const GroupSettings unfiltered{.Filters = GroupFiltersModifier().ResetFilter()};
    // The values are given by position, so inserting a field into `GroupSearch` would shift those
    // behind it.
    const GroupSearch search{"n", "s", "en", 3, true, false, true, query, 5, "x", false, true, ab};
    EXPECT_EQ(Given(groups).Sends(ListGroupsExAsync(c, s, search), "GET /api/KEY/v1/groups?name=n&subname=s&lang_tag=en&size=3&open=true&is_full=false&check_users_groups=false&shuffle_groups=true&has_filters=true&limit=5&cursor=x&" + filter + "&group_ids=a&group_ids=b").Groups.at(0).Id, "g");
    // A search without settings still sends a limit of 50, and nothing else.
    EXPECT_EQ(Given(groups).Sends(ListGroupsExAsync(c, s, {}), "GET /api/KEY/v1/groups?limit=50").Cursor, "y");
    EXPECT_EQ(Given(groups).Sends(ListAcceptableGroupsAsync(c, s, {.Name = "n", .LangTags = ab, .Cursor = "x", .Query = query}), "GET /api/KEY/v1/groups/acceptable?name=n&lang_tags=a&lang_tags=b&limit=50&cursor=x&" + filter).Cursor, "y");
    // The metadata is given as text but must be sent as an object, not as a quoted string.
    EXPECT_EQ(Given(R"({"id":"g"})").Sends(CreateGroupExAsync(c, s, "n", 9, settings, false), "POST /api/KEY/v1/groups", R"({"name":"n","description":"d","avatar_url":"a","lang_tag":"en","max_count":9,"open":true,"exclusive":false,"metadata":{"m":1},"filters":{"1":4}})").Id, "g");
    // Exclusive creation uses the same path with "exclusive" set to true. Settings that are not
    // given stay out of the body.
    EXPECT_EQ(Given(R"({"id":"g"})").Sends(CreateGroupExclusivelyAsync(c, s, "n", 9, {}), "POST /api/KEY/v1/groups", R"({"name":"n","max_count":9,"exclusive":true})").Id, "g");
    // The size is called "max_size" in an update, but "max_count" in a creation.
    EXPECT_EQ(Given(R"({"name":"n"})").Sends(UpdateGroupExAsync(c, s, "g", "n", 9, settings), "PUT /api/KEY/v1/groups/g", R"({"name":"n","description":"d","avatar_url":"a","lang_tag":"en","max_size":9,"open":true,"metadata":{"m":1},"filters":{"1":4}})").Name, "n");
    // Without name, size and other settings, only the removal of the filter remains, so an update
    // touches nothing that it does not mention.
    Given("{}").Sends(UpdateGroupExAsync(c, s, "g", {}, {}, unfiltered), "PUT /api/KEY/v1/groups/g", R"({"remove_filters":[1]})");
    Sends(WriteGroupMetadataAsync(c, s, "g", R"({"m":1})"), "PUT /api/KEY/v1/groups/g", R"({"metadata":{"m":1}})");
    Sends(JoinGroupExclusivelyAsync(c, s, "g"), "POST /api/KEY/v1/groups/g/join");
    // Leaving sends the group in the body, whereas joining has it in the path.
    Sends(LeaveGroupExclusiveAsync(c, s, "g"), "POST /api/KEY/v1/groups/leave", R"({"id":"g"})");
    Sends(ChangeUserGroupAsync(c, s, "g"), "POST /api/KEY/v1/groups/change", R"({"id":"g"})");
    EXPECT_EQ(Given(R"({"cursor":"y"})").Sends(ListGroupUsersExAsync(c, s, "g", true, 1, 5, "x"), "GET /api/KEY/v1/groups/g/list?only_members=true&state=1&limit=5&cursor=x").Cursor, "y");
    // `Member` is sent as 2, and a state of 1 in the answer is read as `Admin`. The limit is not
    // given, so it is left out.
    EXPECT_EQ(Given(R"({"user_groups":[{"group":{},"state":1}]})").Sends(ListUserGroupsExAsync(c, s, "u", GroupUserState::Member, {}, "x"), "GET /api/KEY/v1/groups/list?id=u&state=2&cursor=x").Groups.at(0).State, GroupUserState::Admin);
    // The answer maps users to the reason for which they were not added. With several users this
    // is a result and no exception.
    EXPECT_EQ(Given(R"({"b":"banned"})").Sends(AddGroupUsersExclusivelyAsync(c, s, "g", ab), "POST /api/KEY/v1/groups/g/add", R"({"user_ids":["a","b"]})").Errors.at("b"), "banned");
    // The answer reports a failure for "b", but only "a" was to be added, so the call succeeds.
    Given(R"({"b":"banned"})").Sends(AddGroupUserExclusivelyAsync(c, s, "g", "a"), "POST /api/KEY/v1/groups/g/add", R"({"user_ids":["a"]})");
    // Now the reported user is the very one to be added, and the reason becomes the exception's
    // message.
    EXPECT_EQ(Engine::ErrorOf([&] { Given(R"({"b":"banned"})").Finish(AddGroupUserExclusivelyAsync(c, s, "g", "b")); }), "banned");
    Sends(PromoteGroupUsersAsync(c, s, "g", GroupUserState::Admin, ab), "POST /api/KEY/v1/groups/g/promote", R"({"state":1,"user_ids":["a","b"]})");
    Sends(DemoteGroupUsersAsync(c, s, "g", GroupUserState::Member, ab), "POST /api/KEY/v1/groups/g/demote", R"({"state":2,"user_ids":["a","b"]})");
    Sends(TransferSuperadminRightsAsync(c, s, "g", "u"), "POST /api/KEY/v1/groups/g/transfer", R"({"target":"u"})");
    // The longer kick keeps the path of the plain one and only adds `with_more_info=true` to its
    // query.
    Sends(KickGroupUsersExAsync(c, s, "g", ab, true), "POST /v2/group/g/kick?user_ids=a&user_ids=b&with_more_info=true");

    const char* boards = R"({"leaderboards":[{"name":"b"}]})";
    EXPECT_EQ(Given(boards).Sends(ListLeaderboardsAsync(c, s), "GET /api/KEY/v1/static/leaderboards").at(0).Name, "b");
    // The answer has no `ETag` header, which this call needs, so it fails although the body is
    // good.
    EXPECT_THROW(Given(boards).Finish(ListLeaderboardsWithEtagAsync(c, s)), KVSException);
    EXPECT_EQ(Given(boards, {{"ETag", "v1"}}).Sends(ListLeaderboardsWithEtagAsync(c, s), "GET /api/KEY/v1/static/leaderboards").Etag, "v1");
    // The given JSON is itself the body and is not wrapped under a key.
    Sends(JoinLeaderboardAsync(c, s, "b", R"({"a":1})"), "POST /api/KEY/v1/leaderboards/b/join", R"({"a":1})");
    EXPECT_EQ(Given(R"({"owner_league":2})").Sends(GetLeaderboardStateAsync(c, s, "b"), "GET /api/KEY/v1/leaderboards/b/owner_state").OwnerLeague, 2);
    // The states have no enclosing key in the answer: its top-level keys are the leaderboards'
    // names.
    EXPECT_EQ(Given(R"({"b":{"participate":true}})").Sends(ListLeaderboardStatesAsync(c, s), "GET /api/KEY/v1/leaderboards/boards_owner_status").States.at("b").Participate, true);
    EXPECT_EQ(Given(R"({"league":3})").Sends(ListLeaderboardLastRotationRecordsAsync(c, s, "b", 5, "x"), "GET /api/KEY/v1/leaderboards/b/last_rotation_for_owner?limit=5&cursor=x").League, 3);

    // The answer's "prev_cursor" must not come through here, where `forward` is false. The
    // executor's call above, with `forward=true`, hands it on.
    const auto messages = Given(R"({"messages":[{"content":"Hi"}],"prev_cursor":"p"})").Sends(ListChannelMessagesAsync(c, s, "C", page, false), "GET /v2/channel/C?limit=5&forward=false&cursor=x");
    EXPECT_TRUE(messages.Messages.at(0).Content == "Hi" && !messages.PrevCursor);
    Sends(RemoveChannelMessageAsync(c, s, "C", "m", true), "DELETE /api/KEY/v1/channel/C/message", R"({"message_id":"m","persistent":true})");
    // A group's channel is sent as type 3, and the group's id as "target".
    EXPECT_EQ(Given(R"({"channel_id":"C"})").Sends(BuildChannelAsync(c, s, "g", ChannelType::Group), "POST /api/KEY/v1/channel/build", R"({"target":"g","channel_type":3})").ChannelId, "C");
}
// clang-format on

} // namespace
} // namespace KorvaneServices
