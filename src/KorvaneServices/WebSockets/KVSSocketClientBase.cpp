#include "KorvaneServices/WebSockets/KVSSocketClientBase.h"

#include "Engine/Core/Waits.h"
#include "KorvaneServices/Common/KVSUtil.h"
#include "KorvaneServices/Exceptions.h"

namespace KorvaneServices {
namespace {

using Engine::WebSocketState;

std::string TimeoutMessage(const std::string& cid)
{
    return "The request with code " + cid + " has timed out.";
}

} // namespace

KVSSocketClientBase::KVSSocketClientBase(ServerCredentials serverInfo, SocketAdapterOptions options)
    : _serverInfo(std::move(serverInfo)), _options(options)
{
    _socket->OnConnected.Subscribe(*this, [this] { Connected.Emit(); });
    _socket->OnErrorReceived.Subscribe(*this, [this](const std::exception_ptr& error) { ReceivedError.Emit(error); });
    _socket->OnMessageReceived(*this, [this](const std::string& message) { ProcessMessage(message); });
    _socket->OnClosed.Subscribe(*this, [this](const Engine::WebSocketClosing& closing) {
        FailAllPending();
        Closed.Emit(closing);
    });
}

WebSocketState KVSSocketClientBase::SocketState() const
{
    return _socket ? _socket->State() : WebSocketState::Aborted;
}

Engine::Task<> KVSSocketClientBase::ConnectAsync(const Session& session, Engine::CancellationToken token)
{
    if (SocketState() == WebSocketState::Open || SocketState() == WebSocketState::Connecting)
        co_return;
    const Engine::Task<> connecting =
        KVSUtil::TimeoutAfter(_socket->ConnectAsync(_serverInfo, session, _options, token), RequestTimeout,
                              "Connection failed due to timeout.");
    co_await connecting;
}

Engine::Task<> KVSSocketClientBase::DisconnectAsync(Engine::CancellationToken token)
{
    if (SocketState() != WebSocketState::Open)
        co_return;
    const Engine::Task<> closing =
        KVSUtil::TimeoutAfter(_socket->RequestCloseAsync(token), RequestTimeout, "Disconnect failed due to timeout.");
    co_await closing;
}

Engine::Task<> KVSSocketClientBase::TellAsync(const char* name, JsonValue payload, Engine::CancellationToken token)
{
    JsonValue envelope;
    envelope.Set(name, std::move(payload));
    const Engine::Task<> sending = SendAsync(std::move(envelope), "The request has timed out.", token);
    co_await sending;
}

Engine::Task<BulkWebSocketMessage> KVSSocketClientBase::Exchange(const std::string& cid, const char* name,
                                                                 JsonValue payload,
                                                                 const Engine::CancellationToken& token)
{
    JsonValue envelope;
    envelope.Set("cid", cid);
    envelope.Set(name, std::move(payload));

    const Engine::Task<BulkWebSocketMessage> reply = _pendingRequests[cid].GetTask();
    FailUnlessAnswered(cid, SendAsync(std::move(envelope), TimeoutMessage(cid), token)).Forget();
    return reply;
}

Engine::Task<> KVSSocketClientBase::SendAsync(JsonValue envelope, std::string timeoutMessage,
                                              Engine::CancellationToken token)
{
    if (SocketState() != WebSocketState::Open)
        throw std::logic_error("Socket is not connected.");
    const Engine::Task<> sending =
        KVSUtil::TimeoutAfter(_socket->SendAsync(Engine::ToJson(envelope), Engine::WebSocketMessageType::Text, token),
                              RequestTimeout, std::move(timeoutMessage));
    co_await sending;
}

Engine::Task<> KVSSocketClientBase::FailUnlessAnswered(std::string cid, Engine::Task<> sending)
{
    std::exception_ptr error;
    try {
        co_await sending;
        co_await Engine::RealSeconds(std::chrono::duration<double>(RequestTimeout).count());
        error = std::make_exception_ptr(Engine::TimeoutError(TimeoutMessage(cid)));
    } catch (...) {
        error = std::current_exception();
    }
    if (const auto request = _pendingRequests.extract(cid))
        request.mapped().Fail(error);
}

void KVSSocketClientBase::Answer(const std::string& cid, BulkWebSocketMessage reply)
{
    if (const auto request = _pendingRequests.extract(cid))
        request.mapped().Complete(std::move(reply));
}

void KVSSocketClientBase::FailAllPending()
{
    const WebSocketException closed(WebSocketException::Kind::ConnectionClosedPrematurely,
                                    "Connection closed while waiting for response");
    for (const auto& [cid, request] : std::exchange(_pendingRequests, {}))
        request.Fail(std::make_exception_ptr(closed));
}

} // namespace KorvaneServices
