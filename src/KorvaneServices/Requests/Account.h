#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"

// The player's own account, and other users.

namespace KorvaneServices {

struct User {
    OptionalText AppleId;
    OptionalText AvatarUrl;
    OptionalText CreateTime;
    OptionalText DisplayName;
    /// The number of friends.
    int EdgeCount = 0;
    OptionalText FacebookId;
    OptionalText FacebookInstantGameId;
    OptionalText GameCenterId;
    OptionalText GoogleId;
    OptionalText Id;
    OptionalText LangTag;
    OptionalText Location;
    /// A JSON text.
    OptionalText Metadata;
    bool Online = false;
    OptionalText SteamId;
    OptionalText Timezone;
    OptionalText UpdateTime;
    OptionalText Username;
    int64_t Rating = 0;
    int64_t Level = 0;
    std::optional<std::map<std::string, int>> ResorceRequestHelpCount;
    bool IsCheater = false;
};
KVS_RECORD(User, (AppleId, "apple_id"), (AvatarUrl, "avatar_url"), (CreateTime, "create_time"),
           (DisplayName, "display_name"), (EdgeCount, "edge_count"), (FacebookId, "facebook_id"),
           (FacebookInstantGameId, "facebook_instant_game_id"), (GameCenterId, "gamecenter_id"),
           (GoogleId, "google_id"), (Id, "id"), (LangTag, "lang_tag"), (Location, "location"), (Metadata, "metadata"),
           (Online, "online"), (SteamId, "steam_id"), (Timezone, "timezone"), (UpdateTime, "update_time"),
           (Username, "username"), (Rating, "rating"), (Level, "level"),
           (ResorceRequestHelpCount, "resource_request_help"), (IsCheater, "c"))

struct UserCollection {
    OptionalList<User> Users;
};
KVS_RECORD(UserCollection, (Users, "users"))

struct AccountDevice {
    OptionalText Id;
    std::optional<TextMap> Vars;
};
KVS_RECORD(AccountDevice, (Id, "id"), (Vars, "vars"))

struct Account {
    OptionalText CustomId;
    OptionalList<AccountDevice> Devices;
    OptionalText DisableTime;
    OptionalText Email;
    std::optional<KorvaneServices::User> User;
    OptionalText VerifyTime;
    /// A JSON text.
    OptionalText Wallet;
};
KVS_RECORD(Account, (CustomId, "custom_id"), (Devices, "devices"), (DisableTime, "disable_time"), (Email, "email"),
           (User, "user"), (VerifyTime, "verify_time"), (Wallet, "wallet"))

struct UpdateCurrentAccountResult {
    OptionalText Username;
    OptionalText DisplayName;
    OptionalText AvatarUrl;
    OptionalText LangTag;
    OptionalText Location;
    OptionalText Timezone;
    OptionalText MetadataJson;
    std::optional<int64_t> Rating;
    std::optional<int64_t> Level;
};
KVS_RECORD(UpdateCurrentAccountResult, (Username, "username"), (DisplayName, "display_name"), (AvatarUrl, "avatar_url"),
           (LangTag, "lang_tag"), (Location, "location"), (Timezone, "timezone"), (MetadataJson, "metadata"),
           (Rating, "rating"), (Level, "level"))

struct UserPurchaseData {
    int Count = 0;
    std::optional<UtcTime> LastTime;
    float MoneySpent = 0;
    float AvgPeriod = 0;
    float MaxValue = 0;
    float AvgValue = 0;

    /// The server says "never" with the earliest time.
    void AfterRead()
    {
        if (LastTime == Engine::EarliestTime)
            LastTime.reset();
    }
};
KVS_RECORD(UserPurchaseData, (Count, "purchases_count"), (LastTime, "last_purchase_time"), (MoneySpent, "money_spent"),
           (AvgPeriod, "avg_purchase_time"), (MaxValue, "max_purchase_value"), (AvgValue, "avg_purchase_value"))

struct UserTradeStats {
    int64_t TradesLeft = 0;
    int64_t MaxTrades = 0;
    UtcTime LastTradesReset = Engine::EarliestTime;
};
KVS_RECORD(UserTradeStats, (TradesLeft, "trades_left"), (MaxTrades, "max_trades"),
           (LastTradesReset, "last_trades_reset"))

struct GetBlockedUserIdsResponse : TypedResponse<std::vector<std::string>> {};

struct GetCurrentAccountResponse : TypedResponse<Account> {
    const auto& Account() const { return Result; }
};

struct GetCurrentUserTradeStatsResponse : TypedResponse<UserTradeStats> {};

struct GetUserPurchaseDataResponse : TypedResponse<UserPurchaseData> {
    const auto& UserPurchaseData() const { return Result; }
};

struct GetUsersResponse : TypedResponse<UserCollection> {
    const auto& Users() const { return Result; }
};

/// The merged metadata, as a JSON text.
struct MergeUserMetadataResponse : TypedResponse<std::string> {};

struct UpdateCurrentAccountExResponse : TypedResponse<User> {};

struct BlockUsersRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/users/block").Needs("RequestBody");

    struct Body {
        OptionalTexts IDs;
        OptionalTexts Usernames;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(BlockUsersRequest::Body, (IDs, "ids"), (Usernames, "usernames"))
BOOST_DESCRIBE_STRUCT(BlockUsersRequest, (), (RequestBody))

struct UnblockUsersRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/users/unblock").Needs("RequestBody");

    using Body = BlockUsersRequest::Body;

    std::optional<Body> RequestBody;
};
BOOST_DESCRIBE_STRUCT(UnblockUsersRequest, (), (RequestBody))

struct GetBlockedUserIdsRequest : SessionRequest<GetBlockedUserIdsResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/users/block/list");
};

struct GetCurrentAccountRequest : SessionRequest<GetCurrentAccountResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/account").DevOnly();
};

struct NakamaGetAccountRequest : SessionRequest<GetCurrentAccountResponse> {
    static constexpr Route route = Get("/v2/account");
};

struct DeleteCurrentAccountRequest : SessionRequest<> {
    static constexpr Route route = Delete("/v2/account");
};

struct GetCurrentUserTradeStatsRequest : SessionRequest<GetCurrentUserTradeStatsResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/trade/resources/info");
};

struct GetUserPurchaseDataRequest : SessionRequest<GetUserPurchaseDataResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/user/money");
};

struct GetUsersRequest : SessionRequest<GetUsersResponse> {
    static constexpr Route route = Get("/v2/user");
    OptionalTexts IDs;
    OptionalTexts Usernames;
    OptionalTexts FacebookIDs;
};
KVS_RECORD(GetUsersRequest, (IDs, "ids"), (Usernames, "usernames"), (FacebookIDs, "facebook_ids"))

struct MergeUserMetadataRequest : SessionRequest<MergeUserMetadataResponse> {
    static constexpr Route route = Patch("api/{AppKey}/v1/user").WithBody("Metadata");
    AnyBody Metadata;
};
BOOST_DESCRIBE_STRUCT(MergeUserMetadataRequest, (), (Metadata))

struct WriteUserMetadataRequest : SessionRequest<> {
    static constexpr Route route = Put("api/{AppKey}/v1/user").WithBody("Metadata");
    AnyBody Metadata;
};
BOOST_DESCRIBE_STRUCT(WriteUserMetadataRequest, (), (Metadata))

struct UpdateCurrentAccountRequest : SessionRequest<> {
    // On a developer's device, the name holds the id that he signs in with.
    static constexpr Route route = Put("/v2/account").WithSecret("display_name");

    struct Body {
        OptionalText AvatarUrl;
        OptionalText DisplayName;
        OptionalText LangTag;
        OptionalText Location;
        OptionalText Timezone;
        OptionalText Username;
    };

    std::optional<Body> RequestBody;

    void ValidateRequest() const { CheckArgument(RequestBody.has_value(), "RequestBody"); }
};
KVS_RECORD(UpdateCurrentAccountRequest::Body, (AvatarUrl, "avatar_url"), (DisplayName, "display_name"),
           (LangTag, "lang_tag"), (Location, "location"), (Timezone, "timezone"), (Username, "username"))
BOOST_DESCRIBE_STRUCT(UpdateCurrentAccountRequest, (), (RequestBody))

struct UpdateCurrentAccountExRequest : SessionRequest<UpdateCurrentAccountExResponse> {
    static constexpr Route route = Put("api/{AppKey}/v1/user/profile");

    struct Body {
        OptionalText AvatarUrl;
        OptionalText DisplayName;
        OptionalText LangTag;
        OptionalText Location;
        OptionalText Timezone;
        OptionalText Username;
        std::optional<int64_t> Rating;
        std::optional<int64_t> Level;
    };

    std::optional<Body> RequestBody;

    void ValidateRequest() const { CheckArgument(RequestBody.has_value(), "RequestBody"); }
};
KVS_RECORD(UpdateCurrentAccountExRequest::Body, (AvatarUrl, "avatar_url"), (DisplayName, "display_name"),
           (LangTag, "lang_tag"), (Location, "location"), (Timezone, "timezone"), (Username, "username"),
           (Rating, "rating"), (Level, "level"))
BOOST_DESCRIBE_STRUCT(UpdateCurrentAccountExRequest, (), (RequestBody))

struct UpdateCurrentUserRatingRequest : SessionRequest<> {
    static constexpr Route route = Put("api/{AppKey}/v1/user/profile/rating");

    struct Body {
        int64_t Delta = 0;
    };

    std::optional<Body> RequestBody;

    void ValidateRequest() const { CheckArgument(RequestBody.has_value(), "RequestBody"); }
};
KVS_RECORD(UpdateCurrentUserRatingRequest::Body, (Delta, "delta"))
BOOST_DESCRIBE_STRUCT(UpdateCurrentUserRatingRequest, (), (RequestBody))

} // namespace KorvaneServices
