/*
 * Awaitable calls that fetch server-wide settings, look up a service's host and trade resources.
 * The settings calls need only the client and session, while the host lookup and the trade take
 * further arguments that go into their requests.
 */
#pragma once

#include "KorvaneServices/Models/ConfigurationModels.h"
#include "KorvaneServices/Models/ResourceModels.h"
#include "KorvaneServices/Nakama/IClient.h"

/// Facts about the server, and trades with it.
namespace Nakama::NakamaCommonExtensions {

Engine::Task<KorvaneServices::ServerInfoModel> GetServerInfoAsync(IClient& client, SessionPtr session,
                                                                  CallOptions options = {});
Engine::Task<KorvaneServices::GroupLevelConfigModel> GetGroupLevelConfigAsync(IClient& client, SessionPtr session,
                                                                              CallOptions options = {});
// battlerNum has no default, so a caller without one must pass std::nullopt.
Engine::Task<KorvaneServices::ServiceHostModel> GetServiceHostAsync(IClient& client, SessionPtr session,
                                                                    std::string serviceName,
                                                                    std::optional<int> battlerNum,
                                                                    CallOptions options = {});

Engine::Task<KorvaneServices::ResourceTradesConfigModel>
GetResourceTradesConfigAsync(IClient& client, SessionPtr session, CallOptions options = {});
// itemId and itemCount have the same type and stand side by side, so the compiler will not catch a
// swapped pair. tradeType is a plain int and is sent as given.
Engine::Task<KorvaneServices::TradeResourceResultData> TradeResourceAsync(IClient& client, SessionPtr session,
                                                                          int64_t itemId, int64_t itemCount,
                                                                          int tradeType, CallOptions options = {});
// Takes no item or trade type, so a caller cannot narrow the reset to one of them.
Engine::Task<> TradeResourceResetLimitAsync(IClient& client, SessionPtr session, CallOptions options = {});

} // namespace Nakama::NakamaCommonExtensions
