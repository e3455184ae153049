/*
 * Builds the resource models from optional records and settles what absence means for each. What a
 * model cannot do without is demanded, and throws if it is missing; missing giveaway details or a
 * missing request are replaced by default ones.
 */
#include "KorvaneServices/Models/ResourceModels.h"

namespace KorvaneServices {
namespace {

// Keeps the order but skips entries without details, so an index here need not match one in the
// answer.
template <class Model, class Entry>
std::vector<Model> ModelsOfDetailed(const OptionalList<Entry>& list)
{
    std::vector<Model> models;
    for (const Entry& entry : Required(list, "list"))
        if (entry.Details)
            models.emplace_back(entry);
    return models;
}

} // namespace

// The config is checked before its trades, each under its own name.
ResourceTradesConfigModel::ResourceTradesConfigModel(const std::optional<ResourceTradesConfig>& config)
    : Trades(ModelsOf<ResourceTradeConfigModel>(Required(Required(config, "config").Trades, "trades")))
{
}

TradeResourceResultData::TradeResourceResultData(const std::optional<TradeResourceResult>& result)
    : TradeResourceResult(Required(result, "result"))
{
}

GiveawayMetadata::GiveawayMetadata(const std::optional<GiveawayDetails>& details)
    : GiveawayDetails(details.value_or(GiveawayDetails()))
{
}

// The base is initialized first, so `Details` is already filled here.
GiveawayData::GiveawayData(const std::optional<Giveaway>& giveaway)
    : Giveaway(Required(giveaway, "giveaway")), Metadata(Details)
{
}

GiveawayList::GiveawayList(const OptionalList<Giveaway>& list) : Giveaways(ModelsOfDetailed<GiveawayData>(list)) {}

ResourceRequestData::ResourceRequestData(const std::optional<ResourceRequest>& request)
    : ResourceRequest(request.value_or(ResourceRequest())),
      ResourceRequestDetails(request && request->Details ? *request->Details : ResourceRequestDetails()),
      _isEmpty(!request)
{
}

ResorceRequestList::ResorceRequestList(const OptionalList<ResourceRequest>& list)
    : RequestList(ModelsOfDetailed<ResourceRequestData>(list))
{
}

// The sent amount is widened before the subtraction: sending 5 with 2 returned gives 3.
SendRequestedResourceResult::SendRequestedResourceResult(const std::optional<ResourceRequestFulfillResult>& result,
                                                         int sentAmount)
    : ResourceRequestFulfillResult(Required(result, "result")), Amount(int64_t(sentAmount) - ReturnedAmount)
{
}

} // namespace KorvaneServices
