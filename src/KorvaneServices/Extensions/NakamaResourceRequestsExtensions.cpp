#include "KorvaneServices/Extensions/NakamaResourceRequestsExtensions.h"

#include "KorvaneServices/Extensions/NakamaGameConfigExtensions.h"
#include "KorvaneServices/Nakama/NakamaCall.h"

namespace Nakama::NakamaResourceRequestsExtensions {

using namespace KorvaneServices;
using Engine::Task;

Task<std::optional<ResourceRequestConfig>> GetResourceRequestConfigAsync(IClient& client, CallOptions options)
{
    return NakamaGameConfigExtensions::GetCustomGameConfigAsync<ResourceRequestConfig>(client, "lives_config", options);
}

Task<std::optional<ResourceRequestData>> GetResourceRequestAsync(IClient& client, SessionPtr session,
                                                                 CallOptions options)
{
    const GetResourceReqRequest request{};
    return NakamaCall(client, session, options).Read(request, [](const GetResourceReqResponse& response) {
        return response.Result ? std::optional(ResourceRequestData(response.Result)) : std::nullopt;
    });
}

Task<ResourceRequestData> CreateResourceRequestAsync(IClient& client, SessionPtr session, std::string channelId,
                                                     std::string resourceId, CallOptions options)
{
    const CreateResourceReqRequest request{.RequestBody = {{.ChannelId = channelId, .ItemKey = resourceId}}};
    return NakamaCall(client, session, options).Modelled<ResourceRequestData>(request);
}

Task<ResourceRequestData> CreateResourceRequestAsync(IClient& client, SessionPtr session, const ChannelInfo& channel,
                                                     std::string resourceId, CallOptions options)
{
    return CreateResourceRequestAsync(client, session, channel.Id.value_or(""), resourceId, options);
}

Task<std::optional<ResourceRequestData>> CloseResourceRequestAsync(IClient& client, SessionPtr session,
                                                                   CallOptions options)
{
    const Task<> removing = NakamaCall(client, session, options).Send(RemoveResourceReqRequest());
    co_await removing;
    const auto asking = GetResourceRequestAsync(client, session, options);
    co_return co_await asking;
}

Task<SendRequestedResourceResult> SendRequestedResourceAsync(IClient& client, SessionPtr session, std::string channelId,
                                                             std::string resourceId, int amount,
                                                             std::string recipientUserId, CallOptions options)
{
    const FulfillResourceReqRequest request{.RequestBody = {{channelId, resourceId, amount, recipientUserId}}};
    return NakamaCall(client, session, options).Read(request, [amount](const FulfillResourceReqResponse& response) {
        return SendRequestedResourceResult(response.Result, amount);
    });
}

Task<SendRequestedResourceResult> SendRequestedResourceAsync(IClient& client, SessionPtr session,
                                                             const ChannelInfo& channel, std::string resourceId,
                                                             int amount, std::string recipientUserId,
                                                             CallOptions options)
{
    return SendRequestedResourceAsync(client, session, channel.Id.value_or(""), resourceId, amount, recipientUserId,
                                      options);
}

Task<ResorceRequestList> GetGroupResourceRequestsAsync(IClient& client, SessionPtr session, std::string groupId,
                                                       CallOptions options)
{
    return NakamaCall(client, session, options)
        .Modelled<ResorceRequestList>(GetGroupResourceReqRequest{.GroupId = groupId});
}

Task<GiveawayData> CreateGiveawayAsync(IClient& client, SessionPtr session, std::string groupId, std::string reward,
                                       int64_t itemCount, PurchaseProof purchase, CallOptions options)
{
    const CreateGiveawayRequest request{
        .GroupId = groupId,
        .RequestBody = {{reward, itemCount, purchase.TransactionId, purchase.ProductId, purchase.Token}}};
    return NakamaCall(client, session, options).Modelled<GiveawayData>(request);
}

Task<> ClaimGiveawayAsync(IClient& client, SessionPtr session, std::string groupId, std::string messageId,
                          std::string userId, CallOptions options)
{
    return NakamaCall(client, session, options)
        .Send(ClaimGiveawayRequest{.GroupId = groupId, .RequestBody = {{.MessageId = messageId, .UserId = userId}}});
}

Task<GiveawayList> GetGroupGiveawaysAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options)
{
    return NakamaCall(client, session, options).Modelled<GiveawayList>(GetGroupGiveawaysRequest{.GroupId = groupId});
}

} // namespace Nakama::NakamaResourceRequestsExtensions
