/*
 * Reads and deletes chat channel messages and builds channels. Each function fills a request
 * object from its arguments and hands it to a NakamaCall made from the client, the session and the
 * options, then returns the resulting Task unawaited. Nothing is kept between calls.
 */
#include "KorvaneServices/Extensions/NakamaChannelsExtensions.h"

#include "KorvaneServices/Nakama/NakamaCall.h"

namespace Nakama::NakamaChannelsExtensions {

using namespace KorvaneServices;
using Engine::Task;

Task<ApiChannelMessageList> ListChannelMessagesAsync(IClient& client, SessionPtr session, std::string channelId,
                                                     Page page, bool forward, CallOptions options)
{
    const GetChannelMessagesRequest request{
        .ChannelId = channelId, .Limit = page.Limit, .Forward = forward, .Cursor = page.Cursor};
    // The converter passed beside the request is what gives ApiChannelMessageList, where
    // BuildChannelAsync names its model as a template argument instead.
    return NakamaCall(client, session, options).Converted(request, KVSConvert::ToNakamaChannelMessageList);
}

Task<> RemoveChannelMessageAsync(IClient& client, SessionPtr session, std::string channelId, std::string messageId,
                                 std::optional<bool> persistent, CallOptions options)
{
    // An absent persistent is passed on as absent, not turned into false.
    return NakamaCall(client, session, options)
        .Send(DeleteChannelMessageRequest{.ChannelId = channelId, .RequestBody = {{messageId, persistent}}});
}

Task<BuildChannelResultModel> BuildChannelAsync(IClient& client, SessionPtr session, std::string target,
                                                ChannelType channelType, CallOptions options)
{
    // The body holds the channel type as an int, hence the cast.
    const BuildChannelRequest request{.RequestBody = {{target, static_cast<int>(channelType)}}};
    return NakamaCall(client, session, options).Modelled<BuildChannelResultModel>(request);
}

} // namespace Nakama::NakamaChannelsExtensions
