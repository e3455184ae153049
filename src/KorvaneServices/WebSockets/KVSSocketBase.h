#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Net/WebSocket.h"
#include "KorvaneServices/Http/ServerCredentials.h"

namespace KorvaneServices {

class Session;

struct SocketAdapterOptions {
    std::chrono::milliseconds KeepAliveInterval = std::chrono::seconds(20);
};

/// The realtime connection to the game server: whole messages out and in. It never connects again by itself.
/// Its events come on the main thread, in their order of arrival.
class KVSSocketBase final : public Engine::BaseDisposable {
public:
    Engine::WebSocketState State() const;

    /// Ends an earlier connection first. The token governs the whole life of the new one: cancelling it later gives
    /// `OnErrorReceived`, then `OnClosed`. If it fails, no event follows.
    Engine::Task<> ConnectAsync(ServerCredentials serverInfo, const Session& session, SocketAdapterOptions options = {},
                                Engine::CancellationToken token = {});

    static std::string BuildUri(const ServerCredentials& serverInfo, const Session& session, std::string_view langTag,
                                bool appearOnline);

    /// These two do nothing unless the state is `Open`.
    Engine::Task<> SendAsync(std::string message, Engine::WebSocketMessageType type,
                             Engine::CancellationToken token = {});
    Engine::Task<> RequestCloseAsync(Engine::CancellationToken token = {});

    /// Calls the handler with each message, as long as `owner` lives. What it throws becomes `OnErrorReceived`.
    void OnMessageReceived(Engine::BaseDisposable& owner, std::function<void(const std::string&)> handler);

    Engine::Subject<> OnConnected{*this};
    /// Once for each connection that was open.
    Engine::Subject<Engine::WebSocketClosing> OnClosed{*this};
    Engine::Subject<std::exception_ptr> OnErrorReceived{*this};

private:
    void StartTransport(const Engine::CancellationToken& token);

    Engine::Owned<Engine::WebSocket> _wsClient{*this};
    Engine::Subject<std::string> _messages{*this};
    std::string _uri;
};

} // namespace KorvaneServices
