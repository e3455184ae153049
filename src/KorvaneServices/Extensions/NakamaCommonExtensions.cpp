/*
 * Reads server settings and trades resources through one pattern. A request object goes into a
 * NakamaCall made for that call alone; Modelled names the type the reply is read as, and Send
 * serves the call that returns no value. The functions share no state and do not check their
 * arguments before sending.
 */
#include "KorvaneServices/Extensions/NakamaCommonExtensions.h"

#include "KorvaneServices/Nakama/NakamaCall.h"

namespace Nakama::NakamaCommonExtensions {

using namespace KorvaneServices;
using Engine::Task;

Task<ServerInfoModel> GetServerInfoAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Modelled<ServerInfoModel>(GetServerInfoRequest());
}

Task<GroupLevelConfigModel> GetGroupLevelConfigAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Modelled<GroupLevelConfigModel>(GetGroupLevelConfigRequest());
}

Task<ServiceHostModel> GetServiceHostAsync(IClient& client, SessionPtr session, std::string serviceName,
                                           std::optional<int> battlerNum, CallOptions options)
{
    // A missing battlerNum stays missing in the request and is not replaced by 0, so the two
    // remain distinct.
    const GetServiceHostRequest request{.ServiceName = serviceName, .BattlerNum = battlerNum};
    return NakamaCall(client, session, options).Modelled<ServiceHostModel>(request);
}

Task<ResourceTradesConfigModel> GetResourceTradesConfigAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Modelled<ResourceTradesConfigModel>(GetResourceTradesConfigRequest());
}

Task<TradeResourceResultData> TradeResourceAsync(IClient& client, SessionPtr session, int64_t itemId, int64_t itemCount,
                                                 int tradeType, CallOptions options)
{
    // The body is filled by position: id, count, trade type. Arguments 7, 3, 1 therefore send item
    // 7, count 3, type 1, and the order here must follow the order of the body's members.
    return NakamaCall(client, session, options)
        .Modelled<TradeResourceResultData>(TradeResourceRequest{.RequestBody = {{itemId, itemCount, tradeType}}});
}

Task<> TradeResourceResetLimitAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Send(TradeResourceResetLimitRequest());
}

} // namespace Nakama::NakamaCommonExtensions
