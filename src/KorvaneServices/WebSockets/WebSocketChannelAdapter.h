#pragma once

#include "Engine/Core/Owned.h"
#include "KorvaneServices/WebSockets/UpdateMessages.h"

namespace KorvaneServices {

/// A stream whose values are made only if somebody listens.
template <class T>
class LazyEvent {
public:
    template <std::invocable<const T&> Handler>
    void Subscribe(Engine::BaseDisposable& owner, Handler handler) const
    {
        _subject.Subscribe(owner, [counted = _listeners, handler](const T& value) mutable { handler(value); });
    }

    template <std::invocable Make>
    void EmitIfHeard(Make make)
    {
        if (_listeners.use_count() > 1)
            _subject.Emit(make());
    }

private:
    Engine::Subject<T> _subject;
    /// Each subscription holds a copy.
    std::shared_ptr<const bool> _listeners = std::make_shared<bool>();
};

/// Sorts the messages of channels by their code, into one event for each kind.
class WebSocketChannelAdapter final : public Engine::BaseDisposable {
public:
    using Message = Nakama::ApiChannelMessage;

    /// Throws `Engine::JsonError` if the content is not what the code promises, and somebody listens for that code.
    void ChannelMessageHandler(const Message& message);

    LazyEvent<ChatMessage> ReceivedMessage;
    LazyEvent<ChatMessage> ReceivedMessageUpdate;
    Engine::Subject<Message> ReceivedMessageRemoval;
    Engine::Subject<Message> ReceivedGroupUserJoined;
    Engine::Subject<Message> ReceivedGroupUserAdded;
    Engine::Subject<Message> ReceivedGroupUserLeft;
    Engine::Subject<Message> ReceivedGroupUserKicked;
    Engine::Subject<Message> ReceivedGroupUserBanned;
    Engine::Subject<Message> ReceivedGroupUserPromoted;
    Engine::Subject<Message> ReceivedGroupUserDemoted;
    LazyEvent<GroupRatingUpdateMessage> ReceivedGroupRatingUpdate;
    LazyEvent<GroupExperienceUpdateMessage> ReceivedGroupExperienceUpdate;
    LazyEvent<ResourceGiveawayMessage> ReceivedResourceGiveaway;
    LazyEvent<GroupUpdateMessage> ReceivedGroupUpdate;
    LazyEvent<AccountUpdateMessage> ReceivedAccountUpdate;
    LazyEvent<UserMetadataUpdateMessage> ReceivedUserMetadataUpdate;
    LazyEvent<UserOnlineStatusUpdateMessage> ReceivedUserOnlineStatusUpdate;
    LazyEvent<ResourceRequestHelpUpdateMessage> ReceivedResourceRequestHelpUpdate;
    Engine::Subject<Message> ReceivedUnknownChannelUpdate;
};

namespace NakamaWebSocketsExtensions {

/// A new adapter, which hears the socket as long as you keep it.
Engine::Owned<WebSocketChannelAdapter> GetChannelAdapter(const Nakama::ISocket& socket);

} // namespace NakamaWebSocketsExtensions

} // namespace KorvaneServices
