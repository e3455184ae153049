#pragma once

#include "KorvaneServices/WebSockets/Envelopes.h"
#include "KorvaneServices/WebSockets/KVSSocketBase.h"

namespace KorvaneServices {

/// Requests and their replies over one socket. A request ends exactly once: by its reply, by its time-out, or with the
/// connection. A reply that comes after that is dropped.
class KVSSocketClientBase : public Engine::BaseDisposable {
public:
    /// Of real time: for connecting, for disconnecting, for sending, and then again for the reply.
    std::chrono::milliseconds RequestTimeout = std::chrono::seconds(10);

    KVSSocketBase& Socket() { return *_socket; }
    Engine::WebSocketState SocketState() const;

    /// Does nothing while connected or connecting. An attempt goes on after its time-out, and may still succeed.
    /// The token governs the whole life of the connection.
    Engine::Task<> ConnectAsync(const Session& session, Engine::CancellationToken token = {});

    /// Does nothing unless connected.
    Engine::Task<> DisconnectAsync(Engine::CancellationToken token = {});

    /// Sends one of ChatRequests.h. If it has a reply, gives that, which is absent if the server has answered with
    /// something else, such as an error. The token can cancel only the sending.
    template <class R>
    auto SendRequestAsync(const R& request, const Engine::CancellationToken& token = {})
    {
        if constexpr (requires { R::Reply; })
            return Pick(Exchange(request.ID, R::RequestName, Engine::ToJsonValue(request), token), R::Reply);
        else
            return TellAsync(R::RequestName, Engine::ToJsonValue(request), token);
    }

    Engine::Subject<> Connected{*this};
    /// After the requests that were still waiting have failed.
    Engine::Subject<Engine::WebSocketClosing> Closed{*this};
    /// A broken connection, a message that can't be read, or an error that the server reports by itself.
    Engine::Subject<std::exception_ptr> ReceivedError{*this};

protected:
    KVSSocketClientBase(ServerCredentials serverInfo, SocketAdapterOptions options);

    /// What it throws becomes `ReceivedError`.
    virtual void ProcessMessage(const std::string& message) = 0;

    /// Hands an envelope to the request with its id, if that still waits.
    void Answer(const std::string& cid, BulkWebSocketMessage reply);

private:
    using Reply = Engine::Completion<BulkWebSocketMessage>;

    template <class T>
    static Engine::Task<T> Pick(Engine::Task<BulkWebSocketMessage> exchange, T BulkWebSocketMessage::*member)
    {
        const BulkWebSocketMessage reply = co_await exchange;
        co_return reply.*member;
    }

    Engine::Task<BulkWebSocketMessage> Exchange(const std::string& cid, const char* name, JsonValue payload,
                                                const Engine::CancellationToken& token);
    Engine::Task<> TellAsync(const char* name, JsonValue payload, Engine::CancellationToken token);
    Engine::Task<> SendAsync(JsonValue envelope, std::string timeoutMessage, Engine::CancellationToken token);
    Engine::Task<> FailUnlessAnswered(std::string cid, Engine::Task<> sending);
    void FailAllPending();

    ServerCredentials _serverInfo;
    SocketAdapterOptions _options;
    Engine::Owned<KVSSocketBase> _socket{*this, Engine::Make<KVSSocketBase>()};
    std::map<std::string, Reply> _pendingRequests;
};

} // namespace KorvaneServices
