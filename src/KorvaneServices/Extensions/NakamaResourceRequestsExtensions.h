#pragma once

#include "KorvaneServices/Models/ResourceModels.h"
#include "KorvaneServices/Nakama/IClient.h"
#include "KorvaneServices/WebSockets/Envelopes.h"

/// Asking the members of a channel for items, and giving items away to a group.
namespace Nakama::NakamaResourceRequestsExtensions {

struct ResourceLimit {
    int MaxCount = 0;
};
KVS_RECORD(ResourceLimit, (MaxCount, "maxCount"))

struct ResourceRequestConfig {
    /// Between two requests.
    int Period = 0;
    /// By item key.
    std::map<std::string, ResourceLimit> Resources;
};
KVS_RECORD(ResourceRequestConfig, (Period, "requestTimeLimit"), (Resources, "resources"))

/// What a giveaway was paid with.
struct PurchaseProof {
    OptionalText TransactionId;
    OptionalText ProductId;
    OptionalText Token;
};

Engine::Task<std::optional<ResourceRequestConfig>> GetResourceRequestConfigAsync(IClient& client,
                                                                                 CallOptions options = {});

/// The player's own, if he has one.
Engine::Task<std::optional<KorvaneServices::ResourceRequestData>>
GetResourceRequestAsync(IClient& client, SessionPtr session, CallOptions options = {});
Engine::Task<KorvaneServices::ResourceRequestData> CreateResourceRequestAsync(IClient& client, SessionPtr session,
                                                                              std::string channelId,
                                                                              std::string resourceId,
                                                                              CallOptions options = {});
Engine::Task<KorvaneServices::ResourceRequestData>
CreateResourceRequestAsync(IClient& client, SessionPtr session, const KorvaneServices::ChannelInfo& channel,
                           std::string resourceId, CallOptions options = {});
/// Gives the request that the server reports afterwards.
Engine::Task<std::optional<KorvaneServices::ResourceRequestData>>
CloseResourceRequestAsync(IClient& client, SessionPtr session, CallOptions options = {});
Engine::Task<KorvaneServices::SendRequestedResourceResult>
SendRequestedResourceAsync(IClient& client, SessionPtr session, std::string channelId, std::string resourceId,
                           int amount, std::string recipientUserId, CallOptions options = {});
Engine::Task<KorvaneServices::SendRequestedResourceResult>
SendRequestedResourceAsync(IClient& client, SessionPtr session, const KorvaneServices::ChannelInfo& channel,
                           std::string resourceId, int amount, std::string recipientUserId, CallOptions options = {});
Engine::Task<KorvaneServices::ResorceRequestList>
GetGroupResourceRequestsAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options = {});

Engine::Task<KorvaneServices::GiveawayData> CreateGiveawayAsync(IClient& client, SessionPtr session,
                                                                std::string groupId, std::string reward,
                                                                int64_t itemCount, PurchaseProof purchase,
                                                                CallOptions options = {});
Engine::Task<> ClaimGiveawayAsync(IClient& client, SessionPtr session, std::string groupId, std::string messageId,
                                  std::string userId, CallOptions options = {});
Engine::Task<KorvaneServices::GiveawayList> GetGroupGiveawaysAsync(IClient& client, SessionPtr session,
                                                                   std::string groupId, CallOptions options = {});

} // namespace Nakama::NakamaResourceRequestsExtensions
