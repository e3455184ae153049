#pragma once

#include "Engine/Core/Subject.h"
#include "KorvaneServices/WebSockets/Envelopes.h"

namespace Nakama {

/// The game server's client knows a channel's message by the same members as the backend client does.
using ApiChannelMessage = KorvaneServices::ChannelMessage;

/// The realtime socket of the game server's client.
class ISocket {
public:
    virtual ~ISocket() = default;

    virtual const Engine::Subject<ApiChannelMessage>& ReceivedChannelMessage() const = 0;
};

} // namespace Nakama
