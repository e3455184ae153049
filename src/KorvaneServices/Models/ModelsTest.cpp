/*
 * Feeds JSON texts to the response types and checks what is read, how it is hashed and what the
 * models make of it. One helper reads a text into a response, and the other two build on it: one
 * hashes what was read, the other writes it back and compares the texts. Some tests go on to hand
 * a result to a model's constructor, and others build records and queries directly. Each test
 * makes its own data, so their order does not matter.
 */
#include "KorvaneServices/Models/ConfigurationModels.h"
#include "KorvaneServices/Models/GroupModels.h"
#include "KorvaneServices/Models/LeaderboardModels.h"
#include "KorvaneServices/Models/OfferModels.h"
#include "KorvaneServices/Models/ResourceModels.h"
#include "KorvaneServices/Requests/Friends.h"
#include "KorvaneServices/Requests/Mail.h"
#include "KorvaneServices/Requests/Storage.h"

#include <gmock/gmock.h>

namespace KorvaneServices {
namespace {

using namespace std::chrono_literals;
using namespace testing;

// Works for any response that can be made without arguments and filled from a text, so a test
// needs no server.
template <class Response>
Response Read(const std::string& json)
{
    Response response;
    response.FillFromJSON(json, {});
    return response;
}

template <class Response>
Response Hashed(const std::string& json)
{
    // Reading comes first, because the hash is taken from what the response then holds.
    Response response = Read<Response>(json);
    response.CalculateHash();
    return response;
}

/// Nothing is lost in reading only if every key is known, and stands for a member of the right type.
template <class Response>
void ExpectReadsAll(const std::string& json)
{
    // The comparison is of texts, not of trees: the samples must have their keys in the order in
    // which they are written, no spaces, and numbers spelled as the writer spells them.
    EXPECT_EQ(Engine::ToJson(Read<Response>(json).Result, Engine::WriteSettings::HttpBodies()), json);
}

// clang-format off
TEST(ModelsTest, AnswersAreReadByTheServersKeys)
{
    // The rating of 5000000000 lies above 2147483647, the largest 32-bit value, so it only
    // survives if the member is 64 bits wide.
    const std::string user = R"({"apple_id":"a","avatar_url":"b","create_time":"c","display_name":"d","edge_count":1,"facebook_id":"e","facebook_instant_game_id":"f","gamecenter_id":"g","google_id":"h","id":"i","lang_tag":"j","location":"k","metadata":"{}","online":true,"steam_id":"l","timezone":"m","update_time":"n","username":"o","rating":5000000000,"level":3,"resource_request_help":{"r":2},"c":true})";
    const std::string group = R"({"avatar_url":"a","create_time":"b","creator_id":"c","description":"d","edge_count":1,"id":"e","lang_tag":"f","max_count":2,"metadata":"{}","name":"g","open":true,"update_time":"h","filters":{"1":7},"rating":3,"exp":4,"level":5,"resource_request_help_times":6})";
    // The quotes are part of this text, so it is spliced in as a complete JSON value.
    const std::string time = R"("2030-01-02T03:04:05Z")";

    ExpectReadsAll<GetStorageObjectsResponse>(R"({"cursor":"x","objects":[{"collection":"c","key":"k","user_id":"u","version":"v","create_time":"a","permission_read":1,"permission_write":2,"update_time":"b","value":"{}"}]})");
    ExpectReadsAll<WriteStorageObjectsResponse>(R"({"acks":[{"collection":"c","key":"k","user_id":"u","version":"v"}]})");
    ExpectReadsAll<GetUserStorageDeclarationsResponse>(R"({"cursor":"x","objects":[{"collection":"c","key":"k","create_time":)" + time + R"(,"update_time":)" + time + "}]}");
    ExpectReadsAll<GetUsersResponse>(R"({"users":[)" + user + "]}");
    ExpectReadsAll<GetCurrentAccountResponse>(R"({"custom_id":"c","devices":[{"id":"d","vars":{"k":"v"}}],"disable_time":"t","email":"e","user":)" + user + R"(,"verify_time":"v","wallet":"{}"})");
    ExpectReadsAll<GetUserPurchaseDataResponse>(R"({"purchases_count":2,"last_purchase_time":)" + time + R"(,"money_spent":1.5,"avg_purchase_time":2.5,"max_purchase_value":3.5,"avg_purchase_value":4.5})");
    ExpectReadsAll<GetCurrentUserTradeStatsResponse>(R"({"trades_left":1,"max_trades":2,"last_trades_reset":)" + time + "}");
    ExpectReadsAll<GetMailResponse>(R"([{"id":"i","title":"t","description":"d","code":9,"attachment":[{"n":1}],"expired_at":)" + time + R"(,"created_at":)" + time + R"(,"metadata":{"m":1},"extra":{"mail_id":"a","uid":"b","name":"c","id":"d"},"read":true,"claimed":true}])");
    ExpectReadsAll<GenerateEventsResponse>(R"([{"id":"i","event_id":"e","started_at":10,"expire_at":20,"event_type":1,"version":2,"custom_data":{"c":1},"ab_group":"B"}])");
    ExpectReadsAll<GenerateOffersResponse>(R"([{"id":"i","uniqueId":"u","start":10,"expireAt":20,"duration":90,"priority":1,"offerType":2,"version":3,"productId":"p","discountProductId":"q","discountValue":"50%","extra":"x","loot":[1],"customData":{"c":1},"abGroup":"B","tags":["t"]}])");
    ExpectReadsAll<GetGroupLevelConfigResponse>(R"({"levels":[{"level":2,"exp":20,"max_size":30},{"level":1,"exp":10,"max_size":15}]})");
    ExpectReadsAll<GetServerInfoResponse>(R"({"go":"1.21"})");
    ExpectReadsAll<GetServiceHostResponse>(R"({"scheme":"https","host":"h","port":1,"region":"eu"})");
    // One trade carries two lists of different kinds, the reward as an object and the events as
    // numbers, and both must come back unchanged.
    ExpectReadsAll<GetResourceTradesConfigResponse>(R"({"trades":[{"from_entity":1,"from_quantity":2,"to_entity":3,"to_quantity":4,"type":5,"client_reward":{"r":1},"server_events":[6]}]})");
    ExpectReadsAll<TradeResourceResponse>(R"({"from_entity":1,"from_quantity":2,"to_entity":3,"to_quantity":4,"type":5,"client_reward":{"r":1}})");
    // One answer mixes two spellings, `messageId` beside `created_at`, so a key cannot be derived
    // from its neighbours and has to be given for each member.
    ExpectReadsAll<GetResourceReqResponse>(R"({"metadata":{"requestHelpChannelId":"c","requestHelpUserIds":["u"],"requestItemId":"i","requestItemCount":1,"requestItemMaxCount":5,"requestHelpNextTimestamp":60},"messageId":"m","userId":"u","created_at":)" + time + R"(,"updated_at":)" + time + R"(,"is_closed":true})");
    ExpectReadsAll<CreateGiveawayResponse>(R"({"message_id":"m","user_id":"u","metadata":{"channelId":"c","messageId":"m","winners":[{"id":"w","displayName":"W"}],"itemCount":1,"reward":"{}","itemMaxCount":5},"created_at":)" + time + R"(,"updated_at":)" + time + R"(,"is_closed":true})");
    ExpectReadsAll<GetGroupsResponse>(R"({"groups":[)" + group + R"(],"cursor":"x"})");
    // A member holds a whole group and a whole user, so the two listings below also check these
    // records when they are nested.
    const std::string member = R"({"group":)" + group + R"(,"state":2,"user":)" + user + R"(,"resource_request_help_times":1,"online":true,"last_online":)" + time + R"(,"join_time":)" + time + "}";
    ExpectReadsAll<GetGroupUsersResponse>(R"({"cursor":"x","group_users":[)" + member + "]}");
    // Here the cursor follows the list, while for the group users it precedes it. Swapping either
    // would fail the comparison of texts.
    ExpectReadsAll<GetUserGroupsResponse>(R"({"user_groups":[)" + member + R"(],"cursor":"x"})");
    ExpectReadsAll<AddGroupUsersExclusiveResponse>(R"({"u":"is in a group"})");
    ExpectReadsAll<GetFriendsResponse>(R"({"cursor":"x","friends":[{"state":1,"update_time":"t","user":)" + user + "}]}");
    ExpectReadsAll<GetNotificationsResponse>(R"({"cacheable_cursor":"x","notifications":[{"code":1,"content":"{}","create_time":"t","id":"i","persistent":true,"sender_id":"s","subject":"j"}]})");
    ExpectReadsAll<BuildChannelResponse>(R"({"target":"t","channel_type":3,"channel_id":"c"})");
    ExpectReadsAll<GetChannelMessagesResponse>(R"({"cacheable_cursor":"c","messages":[{"channel_id":"a","code":1,"content":"b","create_time":"c","group_id":"d","message_id":"e","persistent":true,"room_name":"f","sender_id":"g","update_time":"h","user_id_one":"i","user_id_two":"j","username":"k"}],"next_cursor":"n","prev_cursor":"p"})");
    ExpectReadsAll<GetLeaderboardsResponse>(R"({"leaderboards":[{"reset":{"Schedule":"s","ResetScore":true,"Promotions":true,"Shuffle":true},"settings":[{"Divisions":{"Number":1,"PlayersNumber":2},"PromoteNumber":3,"DemoteNumber":4,"RewardTopN":5,"PlaceRewards":[{"Place":1,"Rewards":[1]}],"ScoreRewards":[{"Score":2,"Rewards":[2]}]}],"id":"i","name":"n","type":6,"start_time":)" + time + R"(,"end_time":)" + time + "}]}");
    // The empty `owner_records` must come back as an empty list; leaving it out would fail the
    // comparison.
    ExpectReadsAll<GetLeaderboardRecordsResponse>(R"({"prev_cursor":"p","next_cursor":"n","owner_records":[],"records":[{"create_time":"a","expiry_time":"b","leaderboard_id":"c","max_num_score":1,"metadata":{"m":1},"num_score":2,"owner_id":"d","rank":3,"score":4,"subscore":5,"update_time":"e","username":"f","league":6,"display_name":"g","avatar_url":"h"}],"league":7})");
    ExpectReadsAll<GetLeaderboardStateResponse>(R"({"running_state":2,"owner_league":1,"owner_bucket":3,"next_tick":)" + time + R"(,"prev_tick":)" + time + R"(,"generation":4})");
    ExpectReadsAll<GetLeaderboardStatesListResponse>(R"({"board":{"state":5,"participate":false,"name":"n"}})");
}
// clang-format on

TEST(ModelsTest, AnswersAreTidiedAfterReading)
{
    // The first moment of year 1 stands for no time at all, so it is read as absent and not as a
    // very early purchase.
    EXPECT_FALSE(
        Read<GetUserPurchaseDataResponse>(R"({"last_purchase_time":"0001-01-01T00:00:00Z"})").Result->LastTime);
    // A message id alone does not make a request: without metadata, none is handed out.
    EXPECT_FALSE(Read<GetResourceReqResponse>(R"({"messageId":"m"})").ResourceRequest());
    EXPECT_FALSE(Read<CreateResourceReqResponse>("").Result);
    // A null list inside an answer becomes an empty list, but an answer that is null as a whole,
    // as in the next check, has no result.
    EXPECT_TRUE(Read<GetGroupsResponse>(R"({"groups":null})").Result.value().Groups.empty());
    EXPECT_FALSE(Read<GetGroupGiveawaysResponse>("null").Result);

    // Of these four entries two remain after reading: "a", whose metadata is empty but present,
    // and "c". The entry without metadata and the null are dropped.
    const auto giveaways = Read<GetGroupGiveawaysResponse>(
        R"([{"user_id":"a","metadata":{}}, {"user_id":"b"}, null, {"user_id":"c","metadata":{"reward":"[7]"}}])");
    EXPECT_EQ(giveaways.Result.value().size(), 2u);
    // "c" has moved from index 3 to index 1. Its reward is a JSON text inside a string, so "[7]"
    // is parsed a second time to give the list with 7.
    EXPECT_EQ(GiveawayList(giveaways.Result).Giveaways.at(1).Metadata.GetDeserializedReward<std::vector<int>>()->at(0),
              7);

    // Neither "soon" nor 5 is a time in the expected form. Each is read as absent, and the rest of
    // the board, such as its name, is still usable.
    const auto boards = Read<GetStaticLeaderboardsResponse>(R"([{"name":"n","start_time":"soon","end_time":5}])");
    const LeaderboardModel board(boards.Result.value().at(0));
    EXPECT_EQ(board.Name, "n");
    EXPECT_FALSE(board.StartTime || board.EndTime || board.ResetSettings || board.Leagues);
}

// Expected hashes are calculated here from JSON written out by hand, so a new, renamed or
// reordered member of an event changes them and fails this test.
TEST(ModelsTest, AHashIsThatOfTheJsonBeforeAnyHashWasSet)
{
    // This is the well-known MD5 digest of "abc" in lowercase hexadecimal digits.
    EXPECT_EQ(KVSUtil::CalculateHash("abc"), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(KVSUtil::CalculateHash(""), "");

    // Absent members count as null and the version as 0. The order is that of the writer: `id`
    // precedes `started_at`, although the answer below has them the other way round.
    const std::string event = R"({"Hash":null,"id":"i","event_id":null,"started_at":10,"expire_at":null,)"
                              R"("event_type":null,"version":0,"custom_data":null,"ab_group":null})";
    // The hash that the answer brings along is ignored: "theirs" appears nowhere in the expected
    // text, which has null in its place.
    const auto events = Hashed<GenerateEventsResponse>(R"([{"started_at":10,"id":"i","Hash":"theirs"}])");
    // The list's hash covers the brackets and the event with its hash still null. Were the events
    // given their hashes first, the list would be hashed from another text.
    EXPECT_EQ(events.Hash, KVSUtil::CalculateHash("[" + event + "]"));
    EXPECT_EQ(FetchEventsResult(events.Events(), events.Hash).Events.at(0).Hash, KVSUtil::CalculateHash(event));

    // Only the second letter differs between the two answers. The hash of the whole and that of
    // the second letter must change, while the first letter keeps its own, so a caller can tell
    // which letter is new.
    const auto before = Hashed<GetMailResponse>(R"([{"id":"a"},{"id":"b"}])");
    const auto after = Hashed<GetMailResponse>(R"([{"id":"a"},{"id":"b","read":true}])");
    EXPECT_NE(before.Hash, after.Hash);
    EXPECT_EQ(before.Letters()->at(0).Hash, after.Letters()->at(0).Hash);
    EXPECT_NE(before.Letters()->at(1).Hash, after.Letters()->at(1).Hash);
    // A letter without content still names its attachment in the JSON, but leaves out metadata and
    // extra. This decides which absent members take part in a hash.
    EXPECT_THAT(Engine::ToJson(MailLetter()), AllOf(HasSubstr("attachment"), Not(ContainsRegex("metadata|extra"))));
}

TEST(ModelsTest, CustomDataIsReadOnceAndAsOneType)
{
    // Only the duration and the loot are set, so the custom data is null and the loot is the array
    // of 1 and 2.
    const OfferModel offer({.DurationSeconds = 90, .Loot = JsonValue::Array{1, 2}});
    EXPECT_EQ(offer.Duration(), 90s);
    EXPECT_EQ(offer.GetDeserializedCustomData<int>(), nullptr);
    // Asking for null data as a second type is no error: a null result does not settle the type.
    EXPECT_EQ(offer.GetDeserializedCustomData<bool>(), nullptr);

    // A failed reading does not settle the type either, otherwise the next call, which asks for a
    // list, would throw.
    EXPECT_THROW(offer.GetDeserializedLoot<bool>(), Engine::JsonError);
    const auto loot = offer.GetDeserializedLoot<std::vector<int>>();
    EXPECT_EQ(*loot, std::vector({1, 2}));
    // The pointers are compared, not the contents: the second call must hand out the same object.
    EXPECT_EQ(offer.GetDeserializedLoot<std::vector<int>>(), loot);
    // The loot has by now been read as a list. The exception is about the type and not a
    // `JsonError`, so the type is checked before the JSON is read again.
    EXPECT_THROW(offer.GetDeserializedLoot<int>(), InvalidCastException);
}

// Absence is tried at two depths: the whole argument is missing, or a record is there but lacks a
// part that its model needs.
TEST(ModelsTest, AModelOfWhatIsAbsentIsAnErrorUnlessItHasAMeaning)
{
    const auto none = std::nullopt;
    EXPECT_THROW(FetchOffersResult(none, ""), ArgumentNullException);
    EXPECT_THROW(GroupLevelConfigModel{GroupLevelConfig()}, ArgumentNullException);
    EXPECT_THROW(ResourceTradesConfigModel{ResourceTradesConfig()}, ArgumentNullException);
    // The braces matter: with parentheses, this statement would declare a new variable called
    // `none` and construct it without an argument, instead of passing the absent value.
    EXPECT_THROW(ResorceRequestList{none}, ArgumentNullException);
    EXPECT_THROW(GroupModel{none}, ArgumentNullException);
    EXPECT_THROW(GroupUserListGroupUser{GroupUser()}, ArgumentNullException);
    EXPECT_THROW(LeaderboardRecordSnapshot{none}, ArgumentNullException);
    EXPECT_THROW(LeagueModel{LeaderboardLeagueRules()}.Divisions.Number(), ArgumentNullException);
    // This matcher needs something to call, hence the lambda. The part in parentheses is added to
    // the message by the exception, from the name of the parameter.
    EXPECT_THAT([&] { LeaderboardStateModel{none}; },
                ThrowsMessage<ArgumentNullException>("Leaderboard state cannot be null (Parameter 'state')"));

    // From here on absence is allowed. No request gives an empty model, while a request without
    // details, as in the next line, gives an amount of 0.
    EXPECT_TRUE(ResourceRequestData(none).IsEmpty());
    EXPECT_EQ(ResourceRequestData(ResourceRequest()).RequestedAmount, 0);
    EXPECT_TRUE(LeaderboardStateList(none).States.empty());
    // Each member is followed by a comma and a space, the last one too, and an absent cursor
    // prints as nothing.
    EXPECT_EQ(ApiGroupUserList(GetGroupUsersResult()).ToString(), "Cursor: , GroupUsers: [], ");
}

TEST(ModelsTest, ModelsSayWhatTheGameWantsToKnow)
{
    // Of 5 items sent, 2 came back, so 5 - 2 = 3 were accepted.
    EXPECT_EQ(SendRequestedResourceResult(Read<FulfillResourceReqResponse>(R"({"itemsReturned":2})").Result, 5).Amount,
              3);

    // Rank and score arrive as texts and the subscore as a number; all three must end up as
    // numbers. The second record is empty, to show what the defaults are.
    const auto page = Read<GetLeaderboardRecordsResponse>(
        R"({"records":[{"rank":"3","score":"1500","subscore":2,"metadata":{ "m": 1 }}, {}]})");
    const auto records = LeaderboardRecordSnapshot(page.Result).Records.value();
    EXPECT_EQ(std::tuple(records[0].RankNum, records[0].ScoreNum, records[0].SubscoreNum), std::tuple(3, 1500, 2));
    // The metadata came as an object with spaces in it, and is kept as a compact text. Where there
    // is none, the member is absent and not the text "null".
    EXPECT_EQ(records[0].Metadata, R"({"m":1})");
    EXPECT_FALSE(records[1].Metadata);

    // Only a few members are set, so the text below shows both how values print and how absent
    // ones do.
    const auto members = Read<GetGroupUsersResponse>(
        R"({"cursor":"x","group_users":[{"state":2,"user":{"gamecenter_id":"g","online":true,"username":"n"}}]})");
    // The number of edges prints as 0 where it was not given, unlike the absent texts, and true
    // prints as "True". The user's own closing comma is followed by that of the member around it.
    EXPECT_EQ(ApiGroupUserList(members.Result).ToString(),
              "Cursor: x, GroupUsers: [State: 2, User: AppleId: , AvatarUrl: , CreateTime: , DisplayName: , "
              "EdgeCount: 0, FacebookId: , FacebookInstantGameId: , GamecenterId: g, GoogleId: , Id: , LangTag: , "
              "Location: , Metadata: , Online: True, SteamId: , Timezone: , UpdateTime: , Username: n, , ], ");
}

TEST(ModelsTest, OfTheCallsToAFilterBuilderTheLastCounts)
{
    GroupFiltersQuery query;
    // Both calls concern the same field, so the second replaces the first: one filter remains,
    // with 10 and not 1.
    query.SetFilter(ComparisonOperation::Less, 1).SetFilter(ComparisonOperation::GreaterOrEqual, 10);
    ASSERT_EQ(query.Filters().size(), 1u);
    EXPECT_EQ(query.Filters()[0].ToString(), R"({"field":1,"comparison":3,"value":10})");

    GroupFiltersModifier modifier;
    // Setting after resetting cancels the removal: the value 7 is sent under key 1, and there is
    // nothing to remove.
    modifier.ResetFilter().SetFilter(7);
    EXPECT_EQ(Engine::ToJson(modifier.Filters()), R"({"1":7})");
    EXPECT_FALSE(modifier.RemoveFilters());
    // In the opposite order the value is dropped, and field 1 is listed for removal instead.
    modifier.ResetAllFilters();
    EXPECT_TRUE(modifier.Filters().IsNull());
    EXPECT_EQ(modifier.RemoveFilters(), std::vector({1}));
}

} // namespace
} // namespace KorvaneServices
