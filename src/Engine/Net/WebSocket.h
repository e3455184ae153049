#pragma once

#include "Engine/Core/Completion.h"
#include "Engine/Core/Subject.h"
#include "Engine/Net/HttpMessage.h"
#include "Engine/Net/Mailbox.h"
#include "Engine/Net/WebSocketConnection.h"

#include <deque>

namespace Engine {

enum class WebSocketState { None, Connecting, Open, CloseSent, CloseReceived, Closed, Aborted };
enum class WebSocketMessageType { Text, Binary };

struct WebSocketAddress {
    std::string host;
    int port = 443;
    /// Path and query, escaped already: "/ws?lang=en".
    std::string target = "/";
    HttpHeaders headers;
    /// A quiet server is pinged after so long, and given up when as long again has passed. Zero for never.
    std::chrono::milliseconds keepAlive = std::chrono::seconds(20);
};

/// How a connection has ended: with what the server said in its closing message, if it sent one.
struct WebSocketClosing {
    std::optional<int> code;
    std::string description;
};

/// One WebSocket connection, always over TLS to a verified server. A thread of its own does the talking; all that it
/// hears arrives on the main thread, in its order. Disposing drops the connection without a word, and without events.
class WebSocket final : public BaseDisposable {
public:
    /// Of a message from the server, put together from its pieces. A longer one ends the connection with an error.
    static constexpr size_t LargestMessage = 16 << 20;

    WebSocket();
    ~WebSocket() override;

    WebSocketState State() const { return _state; }

    /// Once. Fails with `NetError`, and then no event follows.
    Task<> ConnectAsync(WebSocketAddress address);

    /// Ends when the whole message has left. Messages leave in the order of the calls. Fails unless the state is
    /// `Open`.
    Task<> SendAsync(std::string message, WebSocketMessageType type = WebSocketMessageType::Text,
                     CancellationToken token = {});

    /// The closing handshake, with the code for a normal end; `OnClosed` has been emitted when it ends. A server that
    /// hangs up in place of answering is no error. Does nothing unless the state is `Open`.
    Task<> CloseAsync(CancellationToken token = {});

    /// Drops the connection without a word to the server. `OnClosed` is emitted if it was open; then all who still wait
    /// for it are cancelled. In a handler of `OnError` or `OnClosed`, it finishes that ending first, so that nothing
    /// is lost if the handler goes on to replace this socket.
    void Abort();

    Subject<std::string> OnMessage{*this};
    /// An open connection has broken. `OnClosed` follows.
    Subject<std::exception_ptr> OnError{*this};
    /// Once, for a connection that was open.
    Subject<WebSocketClosing> OnClosed{*this};

private:
    void OnDispose() override;
    void Open(const WebSocketAddress& address, const std::vector<std::string>& numbers);
    WebSocketConnection::Listener MakeListener();
    void Opened();
    void Sent();
    void Ended(const WebSocketConnection::Ending& ending);
    void AnnounceEnd();
    WebSocketState Disconnect(WebSocketState state);
    void FailAllWhoWait(const std::exception_ptr& error);

    WebSocketState _state = WebSocketState::None;
    std::string _server;
    Mailbox _mailbox;
    std::unique_ptr<WebSocketConnection> _connection;
    Completion<> _opening;
    std::deque<Completion<>> _sending;
    std::optional<Completion<>> _closing;
    std::optional<WebSocketClosing> _unannounced;
    bool _endedInOrder = false;
};

} // namespace Engine
