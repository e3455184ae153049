#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"

// The game server keeps the records. The publisher's API describes the boards: leagues, divisions, rewards and resets.

namespace KorvaneServices {

enum class LeaderboardType { Unknown, Global, Shuffle, Promotion, GroupedDivisions, ClanLeagues, PromotionV2 };
BOOST_DESCRIBE_ENUM(LeaderboardType, Unknown, Global, Shuffle, Promotion, GroupedDivisions, ClanLeagues, PromotionV2)

enum class LeaderboardRunningState { Unknown, Prepare, Run, Reset, Closing, Pause };
BOOST_DESCRIBE_ENUM(LeaderboardRunningState, Unknown, Prepare, Run, Reset, Closing, Pause)

enum class LeaderboardRecordUpdateType { NO_OVERRIDE, BEST, SET, INCREMENT, DECREMENT };
BOOST_DESCRIBE_ENUM(LeaderboardRecordUpdateType, NO_OVERRIDE, BEST, SET, INCREMENT, DECREMENT)

} // namespace KorvaneServices

template <>
inline constexpr bool Engine::StoredByName<KorvaneServices::LeaderboardRecordUpdateType> = true;

namespace KorvaneServices {

struct LeaderboardResetRules {
    OptionalText Schedule;
    bool ResetScore = false;
    bool Promotions = false;
    bool Shuffle = false;
};
KVS_RECORD(LeaderboardResetRules, (Schedule, "Schedule"), (ResetScore, "ResetScore"), (Promotions, "Promotions"),
           (Shuffle, "Shuffle"))

struct LeaderboardDivisionRules {
    /// Of divisions.
    int Amount = 0;
    /// In each.
    int PlayersNumber = 0;
};
KVS_RECORD(LeaderboardDivisionRules, (Amount, "Number"), (PlayersNumber, "PlayersNumber"))

struct LeaderboardPlaceReward {
    int64_t Place = 0;
    JsonValue Rewards;
};
KVS_RECORD(LeaderboardPlaceReward, (Place, "Place"), (Rewards, "Rewards"))

struct LeaderboardScoreReward {
    int64_t Score = 0;
    JsonValue Rewards;
};
KVS_RECORD(LeaderboardScoreReward, (Score, "Score"), (Rewards, "Rewards"))

struct LeaderboardLeagueRules {
    std::optional<LeaderboardDivisionRules> DivisionRules;
    int PromoteNumber = 0;
    int DemoteNumber = 0;
    int RewardTop = 0;
    OptionalList<LeaderboardPlaceReward> PlaceRewards;
    OptionalList<LeaderboardScoreReward> ScoreRewards;
};
KVS_RECORD(LeaderboardLeagueRules, (DivisionRules, "Divisions"), (PromoteNumber, "PromoteNumber"),
           (DemoteNumber, "DemoteNumber"), (RewardTop, "RewardTopN"), (PlaceRewards, "PlaceRewards"),
           (ScoreRewards, "ScoreRewards"))

struct Leaderboard {
    std::optional<LeaderboardResetRules> ResetRules;
    OptionalList<LeaderboardLeagueRules> LeagueRules;
    OptionalText Id;
    /// By which the publisher's paths know it.
    OptionalText Name;
    LeaderboardType Type = LeaderboardType::Unknown;
    IgnoreErrorIsoDateTime StartTime;
    IgnoreErrorIsoDateTime EndTime;
};
KVS_RECORD(Leaderboard, (ResetRules, "reset"), (LeagueRules, "settings"), (Id, "id"), (Name, "name"), (Type, "type"),
           (StartTime, "start_time"), (EndTime, "end_time"))

struct GetLeaderboardsResult {
    OptionalList<Leaderboard> Leaderboards;
};
KVS_RECORD(GetLeaderboardsResult, (Leaderboards, "leaderboards"))

struct LeaderboardRecord {
    OptionalText CreateTime;
    OptionalText ExpiryTime;
    OptionalText LeaderboardId;
    /// How many scores may be sent.
    int MaxNumScore = 0;
    JsonValue Metadata;
    int NumScore = 0;
    OptionalText OwnerId;
    int Rank = 0;
    int64_t Score = 0;
    /// Breaks ties.
    int64_t Subscore = 0;
    OptionalText UpdateTime;
    OptionalText Username;
    std::optional<int> League;
    OptionalText DisplayName;
    OptionalText AvatarUrl;
};
KVS_RECORD(LeaderboardRecord, (CreateTime, "create_time"), (ExpiryTime, "expiry_time"),
           (LeaderboardId, "leaderboard_id"), (MaxNumScore, "max_num_score"), (Metadata, "metadata"),
           (NumScore, "num_score"), (OwnerId, "owner_id"), (Rank, "rank"), (Score, "score"), (Subscore, "subscore"),
           (UpdateTime, "update_time"), (Username, "username"), (League, "league"), (DisplayName, "display_name"),
           (AvatarUrl, "avatar_url"))

struct GetLeaderboardRecordsResult {
    OptionalText PrevCursor;
    OptionalText NextCursor;
    OptionalList<LeaderboardRecord> OwnerRecords;
    OptionalList<LeaderboardRecord> Records;
    int League = 0;
};
KVS_RECORD(GetLeaderboardRecordsResult, (PrevCursor, "prev_cursor"), (NextCursor, "next_cursor"),
           (OwnerRecords, "owner_records"), (Records, "records"), (League, "league"))

/// Where the player stands on one board.
struct LeaderboardState {
    LeaderboardRunningState RunningState = LeaderboardRunningState::Unknown;
    int64_t OwnerLeague = 0;
    int64_t OwnerBucket = 0;
    UtcTime NextTick = Engine::EarliestTime;
    UtcTime PreviousTick = Engine::EarliestTime;
    int64_t Generation = 0;
};
KVS_RECORD(LeaderboardState, (RunningState, "running_state"), (OwnerLeague, "owner_league"),
           (OwnerBucket, "owner_bucket"), (NextTick, "next_tick"), (PreviousTick, "prev_tick"),
           (Generation, "generation"))

struct LeaderboardReducedState {
    LeaderboardRunningState RunningState = LeaderboardRunningState::Unknown;
    std::optional<bool> Participate;
    OptionalText Name;
};
KVS_RECORD(LeaderboardReducedState, (RunningState, "state"), (Participate, "participate"), (Name, "name"))

struct LeaderboardRecordUpdate {
    LeaderboardRecordUpdate() = default;
    LeaderboardRecordUpdate(LeaderboardRecordUpdateType type, OptionalText metadata, int64_t score, int64_t subscore)
        : UpdateType(type),
          Metadata(std::move(metadata)),
          Score(std::to_string(score)),
          Subscore(std::to_string(subscore))
    {
    }

    LeaderboardRecordUpdateType UpdateType = LeaderboardRecordUpdateType::NO_OVERRIDE;
    OptionalText Metadata;
    /// The server wants these two as texts.
    std::string Score = "0";
    std::string Subscore = "0";
};
KVS_RECORD(LeaderboardRecordUpdate, (UpdateType, "operator"), (Metadata, "metadata"), (Score, "score"),
           (Subscore, "subscore"))

struct GetLeaderboardRecordsResponse : TypedResponse<GetLeaderboardRecordsResult> {};

struct GetLeaderboardsResponse : TypedResponse<GetLeaderboardsResult> {};

struct GetLeaderboardStateResponse : TypedResponse<LeaderboardState> {};

struct GetLeaderboardStatesListResponse : TypedResponse<std::map<std::string, LeaderboardReducedState>> {};

struct WriteLeaderboardRecordResponse : TypedResponse<LeaderboardRecord> {};

struct GetStaticLeaderboardsResponse : TypedResponse<std::vector<Leaderboard>> {};

struct GetLeaderboardRecordsRequest : SessionRequest<GetLeaderboardRecordsResponse> {
    static constexpr Route route = Get("/v2/leaderboard/{LeaderboardId}").Needs("LeaderboardId");
    std::string LeaderboardId;
    OptionalTexts OwnerIDs;
    OptionalText Expiry;
    std::optional<int> Limit;
    OptionalText Cursor;
};
KVS_RECORD(GetLeaderboardRecordsRequest, (LeaderboardId, "LeaderboardId"), (OwnerIDs, "owner_ids"), (Expiry, "expiry"),
           (Limit, "limit"), (Cursor, "cursor"))

struct GetLeaderboardRecordsAroundOwnerRequest : SessionRequest<GetLeaderboardRecordsResponse> {
    static constexpr Route route =
        Get("/v2/leaderboard/{LeaderboardId}/owner/{UserId}").Needs("LeaderboardId", "UserId");
    std::string LeaderboardId;
    std::string UserId;
    OptionalText Expiry;
    std::optional<int> Limit;
    OptionalText Cursor;
};
KVS_RECORD(GetLeaderboardRecordsAroundOwnerRequest, (LeaderboardId, "LeaderboardId"), (UserId, "UserId"),
           (Expiry, "expiry"), (Limit, "limit"), (Cursor, "cursor"))

struct WriteLeaderboardRecordRequest : SessionRequest<WriteLeaderboardRecordResponse> {
    static constexpr Route route = Post("/v2/leaderboard/{LeaderboardId}").Needs("LeaderboardId");
    std::string LeaderboardId;
    std::optional<LeaderboardRecordUpdate> RequestBody;
};
BOOST_DESCRIBE_STRUCT(WriteLeaderboardRecordRequest, (), (LeaderboardId, RequestBody))

struct GetLeaderboardsRequest : SessionRequest<GetLeaderboardsResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/static/leaderboards").StaticCache();
};

struct GetLeaderboardStateRequest : SessionRequest<GetLeaderboardStateResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/leaderboards/{LeaderboardName}/owner_state");
    std::string LeaderboardName;

    void ValidateRequest() const { CheckArgument(!LeaderboardName.empty(), "LeaderboardName"); }
};
BOOST_DESCRIBE_STRUCT(GetLeaderboardStateRequest, (), (LeaderboardName))

struct GetLeaderboardStatesListRequest : SessionRequest<GetLeaderboardStatesListResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/leaderboards/boards_owner_status");
};

struct JoinLeaderboardRequest : SessionRequest<> {
    static constexpr Route route =
        Post("api/{AppKey}/v1/leaderboards/{LeaderboardName}/join").WithBody("CustomBodyJson").Needs("LeaderboardName");
    std::string LeaderboardName;
    OptionalText CustomBodyJson;
};
BOOST_DESCRIBE_STRUCT(JoinLeaderboardRequest, (), (LeaderboardName, CustomBodyJson))

struct GetLeaderboardRecordsLastHistoryRequest : SessionRequest<GetLeaderboardRecordsResponse> {
    static constexpr Route route =
        Get("api/{AppKey}/v1/leaderboards/{LeaderboardId}/last_rotation_for_owner").Needs("LeaderboardId");
    std::string LeaderboardId;
    std::optional<int> Limit;
    OptionalText Cursor;
};
KVS_RECORD(GetLeaderboardRecordsLastHistoryRequest, (LeaderboardId, "LeaderboardId"), (Limit, "limit"),
           (Cursor, "cursor"))

} // namespace KorvaneServices
