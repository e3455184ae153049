#pragma once

#include "KorvaneServices/WebSockets/KVSSocketClientBase.h"

namespace KorvaneServices {

class Channel;

/// The client of the game server's realtime protocol: joins chat channels, and hands each message to its channel.
class NakamaSocketClient final : public KVSSocketClientBase {
public:
    explicit NakamaSocketClient(ServerCredentials serverInfo, SocketAdapterOptions options = {});

    /// The channel is known by the id that the server gives it, and replaces an earlier one of that id.
    Engine::Task<std::shared_ptr<Channel>> JoinChatAsync(std::string target, ChannelType type, bool persistence,
                                                         bool hidden);

    /// Those that were joined and not left, also after the connection has ended.
    std::vector<std::shared_ptr<Channel>> OpenChannels() const;
    void RemoveChannel(const std::string& channelId) { _openChannels.erase(channelId); }

    /// The text of a message that is no reply, no error, and for no channel.
    Engine::Subject<std::string> ReceivedUnknownMessage{*this};

private:
    void ProcessMessage(const std::string& message) override;
    std::shared_ptr<Channel> FindChannelOrNull(const OptionalText& id) const;

    std::map<std::string, std::shared_ptr<Channel>> _openChannels;
};

/// A chat channel that was joined. It can send as long as its client is connected.
class Channel {
public:
    /// Absent if the server has refused.
    using Acknowledgement = std::optional<ChannelMessageAcknowledgement>;

    Channel(ChannelInfo info, NakamaSocketClient& parent) : _info(std::move(info)), _parent(parent) {}

    /// As it was when it was joined.
    const ChannelInfo& Info() const { return _info; }

    Engine::Task<Acknowledgement> WriteMessageAsync(std::string content) const;
    Engine::Task<Acknowledgement> UpdateMessageAsync(std::string messageId, std::string content) const;
    Engine::Task<Acknowledgement> RemoveMessageAsync(std::string messageId) const;

    /// Tells the server that the player leaves this channel. Then the client forgets the channel of the given id, which
    /// should be this one's.
    Engine::Task<> LeaveAsync(std::string channelId) const;

    Engine::Subject<ChannelMessage> ReceivedChannelMessage;
    Engine::Subject<ChannelPresenceEvent> ReceivedChannelPresence;

private:
    NakamaSocketClient& Parent() const;

    ChannelInfo _info;
    Engine::Ref<NakamaSocketClient> _parent;
};

} // namespace KorvaneServices
