#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"

// Items that change hands: trades with the backend, requests for help, and giveaways to a group.

namespace KorvaneServices {

/// A trade that is allowed.
struct ResourceTradeConfig {
    int64_t SentItemId = 0;
    int64_t SentItemCount = 0;
    int64_t WantedItemId = 0;
    int64_t WantedItemCount = 0;
    int64_t TradeType = 0;
    JsonValue ClientReward;
    OptionalList<int64_t> ServerEvents;
};
KVS_RECORD(ResourceTradeConfig, (SentItemId, "from_entity"), (SentItemCount, "from_quantity"),
           (WantedItemId, "to_entity"), (WantedItemCount, "to_quantity"), (TradeType, "type"),
           (ClientReward, "client_reward"), (ServerEvents, "server_events"))

struct ResourceTradesConfig {
    OptionalList<ResourceTradeConfig> Trades;
};
KVS_RECORD(ResourceTradesConfig, (Trades, "trades"))

struct TradeResourceResult {
    int64_t SentItemId = 0;
    int64_t SentItemCount = 0;
    int64_t WantedItemId = 0;
    int64_t WantedItemCount = 0;
    int TradeType = 0;
    JsonValue ClientRewardJson;
};
KVS_RECORD(TradeResourceResult, (SentItemId, "from_entity"), (SentItemCount, "from_quantity"),
           (WantedItemId, "to_entity"), (WantedItemCount, "to_quantity"), (TradeType, "type"),
           (ClientRewardJson, "client_reward"))

struct ResourceRequestDetails {
    OptionalText ChannelId;
    /// Who has sent items.
    OptionalTexts HelpUserIds;
    OptionalText ResourceId;
    /// Received so far.
    int Amount = 0;
    int RequestedAmount = 0;
    std::optional<UnixTime> NextRequestTime;
};
KVS_RECORD(ResourceRequestDetails, (ChannelId, "requestHelpChannelId"), (HelpUserIds, "requestHelpUserIds"),
           (ResourceId, "requestItemId"), (Amount, "requestItemCount"), (RequestedAmount, "requestItemMaxCount"),
           (NextRequestTime, "requestHelpNextTimestamp"))

/// A player asks the members of a channel for items.
struct ResourceRequest {
    std::optional<ResourceRequestDetails> Details;
    OptionalText MessageId;
    OptionalText UserId;
    std::optional<UtcTime> CreatedAt;
    std::optional<UtcTime> UpdatedAt;
    bool IsClosed = false;
};
KVS_RECORD(ResourceRequest, (Details, "metadata"), (MessageId, "messageId"), (UserId, "userId"),
           (CreatedAt, "created_at"), (UpdatedAt, "updated_at"), (IsClosed, "is_closed"))

struct ResourceRequestFulfillResult {
    /// Of the items that were sent, so many were not accepted.
    int ReturnedAmount = 0;
};
KVS_RECORD(ResourceRequestFulfillResult, (ReturnedAmount, "itemsReturned"))

struct GiveawayWinner {
    OptionalText Id;
    OptionalText DisplayName;
};
KVS_RECORD(GiveawayWinner, (Id, "id"), (DisplayName, "displayName"))

struct GiveawayDetails {
    OptionalText ChannelId;
    OptionalText MessageId;
    OptionalList<GiveawayWinner> Winners;
    /// Shares that were claimed.
    int64_t ItemCount = 0;
    /// A JSON text.
    OptionalText Reward;
    int64_t ItemMaxCount = 0;
};
KVS_RECORD(GiveawayDetails, (ChannelId, "channelId"), (MessageId, "messageId"), (Winners, "winners"),
           (ItemCount, "itemCount"), (Reward, "reward"), (ItemMaxCount, "itemMaxCount"))

struct Giveaway {
    OptionalText MessageId;
    OptionalText UserId;
    std::optional<GiveawayDetails> Details;
    std::optional<UtcTime> CreatedAt;
    std::optional<UtcTime> UpdatedAt;
    bool IsClosed = false;
};
KVS_RECORD(Giveaway, (MessageId, "message_id"), (UserId, "user_id"), (Details, "metadata"), (CreatedAt, "created_at"),
           (UpdatedAt, "updated_at"), (IsClosed, "is_closed"))

/// Without details there is no request, and so no result.
class ActiveResourceRequestResponse : public TypedResponse<ResourceRequest> {
protected:
    void ReadContent(const Engine::ReadSettings& settings) override
    {
        TypedResponse::ReadContent(settings);
        if (Result && !Result->Details)
            Result.reset();
    }
};

/// A list from which the entries without details are dropped.
template <class Entry>
class DetailedEntriesResponse : public TypedResponse<std::vector<Entry>> {
protected:
    void ReadContent(const Engine::ReadSettings& settings) override
    {
        TypedResponse<std::vector<Entry>>::ReadContent(settings);
        if (this->Result)
            std::erase_if(*this->Result, [](const Entry& entry) { return !entry.Details; });
    }
};

struct GetResourceTradesConfigResponse : TypedResponse<ResourceTradesConfig> {};

struct TradeResourceResponse : TypedResponse<TradeResourceResult> {};

struct GetResourceReqResponse : ActiveResourceRequestResponse {
    const auto& ResourceRequest() const { return Result; }
};

struct CreateResourceReqResponse : ActiveResourceRequestResponse {};

struct FulfillResourceReqResponse : TypedResponse<ResourceRequestFulfillResult> {};

struct GetGroupResourceReqResponse : DetailedEntriesResponse<ResourceRequest> {};

struct CreateGiveawayResponse : TypedResponse<Giveaway> {};

struct GetGroupGiveawaysResponse : DetailedEntriesResponse<Giveaway> {};

struct GetResourceTradesConfigRequest : SessionRequest<GetResourceTradesConfigResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/static/trades");
};

struct TradeResourceRequest : SessionRequest<TradeResourceResponse> {
    static constexpr Route route = Post("api/{AppKey}/v1/trade/resources").Needs("RequestBody");

    struct Body {
        int64_t ItemId = 0;
        int64_t ItemCount = 0;
        int TradeType = 0;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(TradeResourceRequest::Body, (ItemId, "entity"), (ItemCount, "quantity"), (TradeType, "type"))
BOOST_DESCRIBE_STRUCT(TradeResourceRequest, (), (RequestBody))

struct TradeResourceResetLimitRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/trade/resources/reset_limit");
};

struct GetResourceReqRequest : SessionRequest<GetResourceReqResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/lives");
};

struct CreateResourceReqRequest : SessionRequest<CreateResourceReqResponse> {
    static constexpr Route route = Post("api/{AppKey}/v1/lives/request").Needs("RequestBody", "ChannelId", "ItemKey");

    struct Body {
        std::string ChannelId;
        std::string ItemKey;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(CreateResourceReqRequest::Body, (ChannelId, "channelId"), (ItemKey, "itemKey"))
BOOST_DESCRIBE_STRUCT(CreateResourceReqRequest, (), (RequestBody))

struct FulfillResourceReqRequest : SessionRequest<FulfillResourceReqResponse> {
    static constexpr Route route =
        Post("api/{AppKey}/v1/lives/response").Needs("RequestBody", "ChannelId", "ItemKey", "RecipientUserId");

    struct Body {
        std::string ChannelId;
        std::string ItemKey;
        int Amount = 0;
        std::string RecipientUserId;
    };

    std::optional<Body> RequestBody;

    void ValidateRequest() const { CheckArgument(RequestBody.value().Amount > 0, "Amount"); }
};
KVS_RECORD(FulfillResourceReqRequest::Body, (ChannelId, "channelId"), (ItemKey, "itemKey"), (Amount, "itemCount"),
           (RecipientUserId, "userId"))
BOOST_DESCRIBE_STRUCT(FulfillResourceReqRequest, (), (RequestBody))

struct RemoveResourceReqRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/lives/remove");
};

struct GetGroupResourceReqRequest : SessionRequest<GetGroupResourceReqResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/groups/{GroupId}/request_resources/active");
    std::string GroupId;
};
BOOST_DESCRIBE_STRUCT(GetGroupResourceReqRequest, (), (GroupId))

struct CreateGiveawayRequest : SessionRequest<CreateGiveawayResponse> {
    static constexpr Route route =
        Post("api/{AppKey}/v1/groups/{GroupId}/giveaways_resources/give").Needs("RequestBody");

    struct Body {
        OptionalText Reward;
        int64_t ItemCount = 0;
        /// These three prove the purchase.
        OptionalText TransactionId;
        OptionalText ProductId;
        OptionalText Token;
    };

    std::string GroupId;
    std::optional<Body> RequestBody;
};
KVS_RECORD(CreateGiveawayRequest::Body, (Reward, "reward"), (ItemCount, "item_count"),
           (TransactionId, "transaction_id"), (ProductId, "product_id"), (Token, "token"))
BOOST_DESCRIBE_STRUCT(CreateGiveawayRequest, (), (GroupId, RequestBody))

struct ClaimGiveawayRequest : SessionRequest<> {
    static constexpr Route route =
        Post("api/{AppKey}/v1/groups/{GroupId}/giveaways_resources/claim").Needs("RequestBody", "MessageId", "UserId");

    struct Body {
        std::string MessageId;
        std::string UserId;
    };

    std::string GroupId;
    std::optional<Body> RequestBody;
};
KVS_RECORD(ClaimGiveawayRequest::Body, (MessageId, "message_id"), (UserId, "user_id"))
BOOST_DESCRIBE_STRUCT(ClaimGiveawayRequest, (), (GroupId, RequestBody))

struct GetGroupGiveawaysRequest : SessionRequest<GetGroupGiveawaysResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/groups/{GroupId}/giveaways_resources/active");
    std::string GroupId;
};
BOOST_DESCRIBE_STRUCT(GetGroupGiveawaysRequest, (), (GroupId))

} // namespace KorvaneServices
