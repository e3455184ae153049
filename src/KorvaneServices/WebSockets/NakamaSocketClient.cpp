#include "KorvaneServices/WebSockets/NakamaSocketClient.h"

#include "KorvaneServices/Exceptions.h"
#include "KorvaneServices/WebSockets/ChatRequests.h"

namespace KorvaneServices {

NakamaSocketClient::NakamaSocketClient(ServerCredentials serverInfo, SocketAdapterOptions options)
    : KVSSocketClientBase(std::move(serverInfo), options)
{
}

Engine::Task<std::shared_ptr<Channel>> NakamaSocketClient::JoinChatAsync(std::string target, ChannelType type,
                                                                         bool persistence, bool hidden)
{
    const JoinChatRequest request{.Hidden = hidden, .Persistence = persistence, .Target = target, .Type = type};
    const auto joining = SendRequestAsync(request);
    const std::optional<ChannelInfo> info = co_await joining;
    if (!info || !info->Id)
        throw KVSException("The server has not let the player join '" + target + "'");

    const auto channel = std::make_shared<Channel>(*info, *this);
    _openChannels[*info->Id] = channel;
    co_return channel;
}

std::vector<std::shared_ptr<Channel>> NakamaSocketClient::OpenChannels() const
{
    std::vector<std::shared_ptr<Channel>> channels;
    for (const auto& [id, channel] : _openChannels)
        channels.push_back(channel);
    return channels;
}

void NakamaSocketClient::ProcessMessage(const std::string& message)
{
    const auto envelope = Engine::FromJson<BulkWebSocketMessage>(message, "A message from the socket");
    if (envelope.CID && !envelope.CID->empty()) {
        Answer(*envelope.CID, envelope);
    } else if (envelope.Error) {
        const WebSocketException error(WebSocketException::Kind::InvalidState, envelope.Error->Message.value_or(""));
        ReceivedError.Emit(std::make_exception_ptr(error));
    } else if (envelope.ChannelMessage) {
        if (const auto channel = FindChannelOrNull(envelope.ChannelMessage->ChannelId))
            channel->ReceivedChannelMessage.Emit(*envelope.ChannelMessage);
    } else if (envelope.ChannelPresenceEvent) {
        if (const auto channel = FindChannelOrNull(envelope.ChannelPresenceEvent->ChannelId))
            channel->ReceivedChannelPresence.Emit(*envelope.ChannelPresenceEvent);
    } else {
        ReceivedUnknownMessage.Emit(message);
    }
}

std::shared_ptr<Channel> NakamaSocketClient::FindChannelOrNull(const OptionalText& id) const
{
    const auto channel = id ? _openChannels.find(*id) : _openChannels.end();
    return channel == _openChannels.end() ? nullptr : channel->second;
}

// A channel may be let go of while these wait, so none touches it afterwards.

Engine::Task<Channel::Acknowledgement> Channel::WriteMessageAsync(std::string content) const
{
    const auto reply = Parent().SendRequestAsync(SendChatMessageRequest{_info.Id, content});
    co_return co_await reply;
}

Engine::Task<Channel::Acknowledgement> Channel::UpdateMessageAsync(std::string messageId, std::string content) const
{
    const auto reply = Parent().SendRequestAsync(UpdateChatMessageRequest{_info.Id, messageId, content});
    co_return co_await reply;
}

Engine::Task<Channel::Acknowledgement> Channel::RemoveMessageAsync(std::string messageId) const
{
    const auto reply = Parent().SendRequestAsync(RemoveChatMessageRequest{_info.Id, messageId});
    co_return co_await reply;
}

Engine::Task<> Channel::LeaveAsync(std::string channelId) const
{
    const Engine::Ref<NakamaSocketClient> parent = Parent();
    const Engine::Task<> sending = parent->SendRequestAsync(LeaveChatRequest{_info.Id});
    co_await sending;
    if (parent)
        parent->RemoveChannel(channelId);
}

NakamaSocketClient& Channel::Parent() const
{
    if (!_parent)
        throw std::logic_error("Socket is not connected.");
    return *_parent;
}

} // namespace KorvaneServices
