#include "KorvaneServices/WebSockets/WebSocketChannelAdapter.h"

namespace KorvaneServices {
namespace {

using Message = WebSocketChannelAdapter::Message;

enum class MessageCode {
    Chat = 0,
    ChatUpdate = 1,
    ChatRemoval = 2,
    UserJoined = 3,
    UserAdded = 4,
    UserLeft = 5,
    UserKicked = 6,
    UserPromoted = 7,
    UserBanned = 8,
    UserDemoted = 9,
    GroupRating = 11,
    GroupExperience = 13,
    ResourceGiveaway = 14,
    GroupDetails = 15,
    AccountDetails = 16,
    UserMetadata = 17,
    UserOnlineStatus = 18,
    ResourceRequestHelp = 19,
};

/// Emits the message together with its content, read as a `Payload` and handed on as a `Model`.
template <class Payload, class Model = Payload, class Update>
void EmitUpdate(LazyEvent<Update>& event, const Message& message)
{
    event.EmitIfHeard([&] {
        const std::string source = "The content of a channel message with code " + std::to_string(message.Code);
        return Update{message, Model(Engine::FromJson<Payload>(message.Content.value_or(""), source))};
    });
}

} // namespace

void WebSocketChannelAdapter::ChannelMessageHandler(const Message& message)
{
    const auto chat = [&] { return ChatMessage(message); };
    const auto metadata = [&] { return UserMetadataUpdateMessage{message, MergeUserMetadataResult(message.Content)}; };

    using enum MessageCode;
    switch (static_cast<MessageCode>(message.Code)) {
    case Chat: return ReceivedMessage.EmitIfHeard(chat);
    case ChatUpdate: return ReceivedMessageUpdate.EmitIfHeard(chat);
    case ChatRemoval: return ReceivedMessageRemoval.Emit(message);
    case UserJoined: return ReceivedGroupUserJoined.Emit(message);
    case UserAdded: return ReceivedGroupUserAdded.Emit(message);
    case UserLeft: return ReceivedGroupUserLeft.Emit(message);
    case UserKicked: return ReceivedGroupUserKicked.Emit(message);
    case UserPromoted: return ReceivedGroupUserPromoted.Emit(message);
    case UserBanned: return ReceivedGroupUserBanned.Emit(message);
    case UserDemoted: return ReceivedGroupUserDemoted.Emit(message);
    case GroupRating: return EmitUpdate<GroupRatingUpdate>(ReceivedGroupRatingUpdate, message);
    case GroupExperience: return EmitUpdate<GroupExperienceUpdate>(ReceivedGroupExperienceUpdate, message);
    case ResourceGiveaway: return EmitUpdate<ResourceGiveawayUpdate>(ReceivedResourceGiveaway, message);
    case GroupDetails: return EmitUpdate<Group, GroupModel>(ReceivedGroupUpdate, message);
    case AccountDetails: return EmitUpdate<User, ApiUser>(ReceivedAccountUpdate, message);
    case UserMetadata: return ReceivedUserMetadataUpdate.EmitIfHeard(metadata);
    case UserOnlineStatus: return EmitUpdate<UserOnlineStatusUpdate>(ReceivedUserOnlineStatusUpdate, message);
    case ResourceRequestHelp: return EmitUpdate<ResourceRequestHelpUpdate>(ReceivedResourceRequestHelpUpdate, message);
    }
    ReceivedUnknownChannelUpdate.Emit(message);
}

Engine::Owned<WebSocketChannelAdapter> NakamaWebSocketsExtensions::GetChannelAdapter(const Nakama::ISocket& socket)
{
    auto adapter = Engine::Make<WebSocketChannelAdapter>();
    socket.ReceivedChannelMessage().Subscribe(
        *adapter, [&sorter = *adapter](const Message& message) { sorter.ChannelMessageHandler(message); });
    return adapter;
}

} // namespace KorvaneServices
