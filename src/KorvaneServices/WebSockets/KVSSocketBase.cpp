#include "KorvaneServices/WebSockets/KVSSocketBase.h"

#include "Engine/Net/Url.h"
#include "KorvaneServices/Http/HttpRequestParser.h"
#include "KorvaneServices/Logging/KVSDiagnostics.h"

namespace KorvaneServices {
namespace {

using Engine::WebSocketState;

constexpr std::string_view LangTag = "en";
constexpr bool AppearOnline = false;

std::string TargetOf(const Session& session, std::string_view langTag, bool appearOnline)
{
    return fmt::format("/ws?lang={}&status={}&token={}", Engine::PercentEncode(langTag),
                       appearOnline ? "True" : "False", Engine::PercentEncode(session.AuthToken()));
}

} // namespace

WebSocketState KVSSocketBase::State() const
{
    return _wsClient ? _wsClient->State() : WebSocketState::None;
}

Engine::Task<> KVSSocketBase::ConnectAsync(ServerCredentials serverInfo, const Session& session,
                                           SocketAdapterOptions options, Engine::CancellationToken token)
{
    token.ThrowIfCancelled();
    std::string uri = BuildUri(serverInfo, session, LangTag, AppearOnline);
    const Engine::WebSocketAddress address{.host = serverInfo.Host,
                                           .port = serverInfo.Port,
                                           .target = TargetOf(session, LangTag, AppearOnline),
                                           .headers = HttpRequestParser::CommonHeaders(serverInfo),
                                           .keepAlive = options.KeepAliveInterval};
    if (_wsClient)
        _wsClient->Abort();
    Token().ThrowIfCancelled(); // whoever has heard of that end may have disposed this socket
    _uri = std::move(uri);
    StartTransport(token);

    const Engine::Task<> opening = _wsClient->ConnectAsync(address);
    co_await opening;
    OnConnected.Emit();
}

std::string KVSSocketBase::BuildUri(const ServerCredentials& serverInfo, const Session& session,
                                    std::string_view langTag, bool appearOnline)
{
    return "wss://" + Engine::HostAndPort(serverInfo.Host, serverInfo.Port) + TargetOf(session, langTag, appearOnline);
}

void KVSSocketBase::StartTransport(const Engine::CancellationToken& token)
{
    _wsClient = Engine::Make<Engine::WebSocket>();
    Engine::WebSocket& transport = *_wsClient;
    transport.OnMessage.Subscribe(*this, [this](const std::string& message) {
        KVSDiagnostics::RegisterSocketResponse(_uri);
        _messages.Emit(message);
    });
    transport.OnError.Subscribe(*this, [this](const std::exception_ptr& error) { OnErrorReceived.Emit(error); });
    transport.OnClosed.Subscribe(*this, [this](const Engine::WebSocketClosing& closing) { OnClosed.Emit(closing); });
    token.OnCancelled(transport, [this, &transport] {
        if (transport.State() == WebSocketState::Open)
            OnErrorReceived.Emit(std::make_exception_ptr(Engine::Cancelled()));
        transport.Abort();
    });
}

Engine::Task<> KVSSocketBase::SendAsync(std::string message, Engine::WebSocketMessageType type,
                                        Engine::CancellationToken token)
{
    token.ThrowIfCancelled();
    if (State() != WebSocketState::Open)
        co_return;
    const Engine::Task<> sending = _wsClient->SendAsync(std::move(message), type, token);
    KVSDiagnostics::RegisterSocketRequest(_uri);
    co_await sending;
}

Engine::Task<> KVSSocketBase::RequestCloseAsync(Engine::CancellationToken token)
{
    token.ThrowIfCancelled();
    if (State() == WebSocketState::Open)
        co_await _wsClient->CloseAsync(token);
}

void KVSSocketBase::OnMessageReceived(Engine::BaseDisposable& owner, std::function<void(const std::string&)> handler)
{
    _messages.Subscribe(owner, [this, handler = std::move(handler)](const std::string& message) {
        try {
            handler(message);
        } catch (...) {
            KVSDiagnostics::RegisterSocketError(_uri, std::current_exception());
            OnErrorReceived.Emit(std::current_exception());
        }
    });
}

} // namespace KorvaneServices
