#pragma once

#include "KorvaneServices/Models/Modelling.h"
#include "KorvaneServices/Requests/Resources.h"

namespace KorvaneServices {

class ResourceTradeConfigModel : public ResourceTradeConfig {
public:
    explicit ResourceTradeConfigModel(const ResourceTradeConfig& trade) : ResourceTradeConfig(trade) {}

    template <class T>
    std::shared_ptr<T> GetDeserializedClientReward(const Engine::ReadSettings& settings = {}) const
    {
        return _clientReward.Get<T>(ClientReward, settings);
    }

private:
    DeserializedOnce _clientReward;
};

struct ResourceTradesConfigModel {
    explicit ResourceTradesConfigModel(const std::optional<ResourceTradesConfig>& config);

    std::vector<ResourceTradeConfigModel> Trades;
};

class TradeResourceResultData : public TradeResourceResult {
public:
    explicit TradeResourceResultData(const std::optional<TradeResourceResult>& result);

    const JsonValue& ClientReward() const { return ClientRewardJson; }

    template <class T>
    std::shared_ptr<T> GetDeserializedClientReward(const Engine::ReadSettings& settings = {}) const
    {
        return _clientReward.Get<T>(ClientRewardJson, settings);
    }

private:
    DeserializedOnce _clientReward;
};

using GiveawayWinnerData = GiveawayWinner;

/// Without details, all is absent or 0.
class GiveawayMetadata : public GiveawayDetails {
public:
    explicit GiveawayMetadata(const std::optional<GiveawayDetails>& details);

    const OptionalText& RewardJson() const { return Reward; }

    template <class T>
    std::shared_ptr<T> GetDeserializedReward(const Engine::ReadSettings& settings = {}) const
    {
        return _reward.Get<T>(Reward, settings);
    }

private:
    DeserializedOnce _reward;
};

struct GiveawayData : Giveaway {
    explicit GiveawayData(const std::optional<Giveaway>& giveaway);

    GiveawayMetadata Metadata;
};

/// Of the entries that have details.
struct GiveawayList {
    explicit GiveawayList(const OptionalList<Giveaway>& list);

    std::vector<GiveawayData> Giveaways;
};

/// A request with its details beside its own members. What it was made without is absent or 0.
class ResourceRequestData : public ResourceRequest, public ResourceRequestDetails {
public:
    explicit ResourceRequestData(const std::optional<ResourceRequest>& request);

    /// Whether it was made without a request.
    bool IsEmpty() const { return _isEmpty; }

private:
    bool _isEmpty;
};

/// Of the entries that have details.
struct ResorceRequestList {
    explicit ResorceRequestList(const OptionalList<ResourceRequest>& list);

    std::vector<ResourceRequestData> RequestList;
};

struct SendRequestedResourceResult : ResourceRequestFulfillResult {
    SendRequestedResourceResult(const std::optional<ResourceRequestFulfillResult>& result, int sentAmount);

    /// Of the items that were sent, so many were accepted.
    int64_t Amount;
};

} // namespace KorvaneServices
