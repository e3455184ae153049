#include "KorvaneServices/Extensions/NakamaOffersExtensions.h"

#include "KorvaneServices/KorvaneServices.h"
#include "KorvaneServices/Nakama/KVSInject.h"
#include "KorvaneServices/Nakama/NakamaCall.h"

namespace Nakama::NakamaOffersExtensions {

using namespace KorvaneServices;
using Engine::Task;

Task<FetchEventsResult> FetchEventsAsync(IClient& client, SessionPtr session, std::vector<int> versions,
                                         OptionalText abGroup, CallOptions options)
{
    const GenerateEventsRequest request{.Versions = versions, .ABGroup = abGroup};
    return NakamaCall(client, session, options).Read(request, [](const GenerateEventsResponse& response) {
        return FetchEventsResult(response.Events(), response.Hash);
    });
}

Task<FetchOffersResult> FetchOffersAsync(IClient& client, SessionPtr session, std::vector<int> versions,
                                         OptionalText abGroup, CallOptions options)
{
    const GenerateOffersRequest request{
        .Versions = versions, .DeviceId = Instance().DeviceId(), .Idfa = Instance().Idfa(), .ABGroup = abGroup};
    return NakamaCall(client, session, options).Read(request, [](const GenerateOffersResponse& response) {
        return FetchOffersResult(response.Offers(), response.Hash);
    });
}

Task<FetchOffersResult> FetchOffersAsync(IClient& client, SessionPtr session, int version, OptionalText abGroup,
                                         CallOptions options)
{
    return FetchOffersAsync(client, session, std::vector{version}, abGroup, options);
}

Task<> ResetDevOffersAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Send(ResetDevOffersRequest());
}

Task<> ResetUserEventsAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Send(ResetUserEventsRequest());
}

} // namespace Nakama::NakamaOffersExtensions
