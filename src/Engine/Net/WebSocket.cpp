/*
 * Keeps the state of a WebSocket on the main thread, while a `WebSocketConnection` does the
 * network work and reports through a listener. Its reports travel through the mailbox and there
 * complete the tasks that callers wait for, or raise events. Connecting first looks up the host on
 * a worker, then opens the connection and waits for the report. Endings go through `Disconnect`,
 * which closes the mailbox, so that no late report reaches the object.
 */
#include "Engine/Net/WebSocket.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Worker.h"
#include "Engine/Net/NetError.h"
#include "Engine/Net/TrustedRoots.h"
#include "Engine/Net/Url.h"

#include <fmt/core.h>
#include <netdb.h>

namespace Engine {
namespace {

// After so much, reading waits until the main thread has caught up: a paused game must not fill the memory.
constexpr size_t BytesBetweenRests = 4 << 20;
// Counted for each message, so that tiny ones bring a rest too: 16384 empty messages make up the 4
// MiB.
constexpr size_t BytesForBookkeeping = 256;

struct Lookup {
    std::vector<std::string> addresses;
    std::string problem;
};

/// Blocks, and can't be broken off.
Lookup LookUp(const std::string& host)
{
    // Without a socket type, the system may list the same address once for each type.
    const addrinfo wanted{.ai_socktype = SOCK_STREAM};
    addrinfo* found = nullptr;
    if (const int error = getaddrinfo(host.c_str(), nullptr, &wanted, &found))
        return {.problem = gai_strerror(error)};
    const ScopeExit release([&] { freeaddrinfo(found); });

    Lookup lookup;
    for (const addrinfo* entry = found; entry; entry = entry->ai_next) {
        char address[NI_MAXHOST];
        // Asks for the numbers only, so no name is looked up. An address that can't be written out
        // is left out.
        if (getnameinfo(entry->ai_addr, entry->ai_addrlen, address, sizeof address, nullptr, 0, NI_NUMERICHOST) == 0)
            lookup.addresses.emplace_back(address);
    }
    return lookup;
}

} // namespace

WebSocket::WebSocket() = default;
WebSocket::~WebSocket() = default;

Task<> WebSocket::ConnectAsync(WebSocketAddress address)
{
    if (_state != WebSocketState::None)
        throw std::logic_error("A WebSocket connects only once");
    // The arguments are checked before the state changes, so a call that throws here may be
    // repeated with better ones.
    _server = HostAndPort(address.host, address.port);
    CheckHeaders(address.headers);
    if (!address.target.starts_with('/') || PercentEncode(address.target, "!$%&'()*+,/:;=?@") != address.target)
        throw std::invalid_argument("The path and query of a WebSocket must begin with '/', and be escaped");
    _state = WebSocketState::Connecting;

    const Task<Lookup> lookingUp = OnWorker([host = address.host] { return LookUp(host); });
    const Lookup lookup = co_await lookingUp;
    // `Abort` may have come during the lookup, which can't be broken off. Going on would open a
    // connection for a WebSocket that has already ended.
    if (_state == WebSocketState::Aborted)
        throw Cancelled();
    if (lookup.problem.empty())
        Open(address, lookup.addresses);
    else
        Ended({.problem = lookup.problem});
    co_await _opening.GetTask();
}

void WebSocket::Open(const WebSocketAddress& address, const std::vector<std::string>& numbers)
{
    WebSocketConnection::Settings settings{.host = address.host,
                                           .port = address.port,
                                           .addresses = numbers,
                                           .hostHeader = _server,
                                           .target = address.target,
                                           .keepAlive = address.keepAlive,
                                           .largestMessage = LargestMessage,
                                           .trustedRoots = TrustedRoots::Replacement()};
    for (const auto& [name, value] : address.headers)
        settings.headers.emplace_back(name, value);
    _connection = std::make_unique<WebSocketConnection>(std::move(settings), MakeListener());
}

WebSocketConnection::Listener WebSocket::MakeListener()
{
    // The copies share one flag with the member, so closing that one also stops what the listener
    // posts later. The listener itself touches no member of the WebSocket; only the posted
    // functions do.
    const Mailbox mailbox = _mailbox;
    auto received = [this, mailbox, sinceRest = size_t(0)](std::string message) mutable {
        sinceRest += message.size() + BytesForBookkeeping;
        mailbox.Post([this, message = std::move(message)] { OnMessage.Emit(message); });
        if (sinceRest < BytesBetweenRests)
            return true;
        sinceRest = 0;
        // Posted behind the messages, so reading goes on only when the main thread has handled
        // them. The connection still exists then, for `Disconnect` closes the mailbox before it
        // drops it.
        mailbox.Post([this] { _connection->ResumeReading(); });
        return false;
    };
    return {
        .opened = [this, mailbox] { mailbox.Post([this] { Opened(); }); },
        .received = std::move(received),
        .sent = [this, mailbox] { mailbox.Post([this] { Sent(); }); },
        .ended = [this, mailbox](WebSocketConnection::Ending end) { mailbox.Post([this, end] { Ended(end); }); },
    };
}

Task<> WebSocket::SendAsync(std::string message, WebSocketMessageType type, CancellationToken)
{
    if (_state != WebSocketState::Open)
        throw NetError("The WebSocket is not open");
    _connection->Send(std::move(message), type == WebSocketMessageType::Text);
    // `Sent` completes the oldest entry, so completions must be queued in the order in which
    // messages are handed over.
    co_await _sending.emplace_back().GetTask();
}

Task<> WebSocket::CloseAsync(CancellationToken)
{
    if (_state != WebSocketState::Open)
        co_return;
    // From here on `SendAsync` throws, and a second `CloseAsync` returns at once without waiting.
    _state = WebSocketState::CloseSent;
    _connection->Close();
    co_await _closing.emplace().GetTask();
}

void WebSocket::Opened()
{
    _state = WebSocketState::Open;
    _opening.Complete();
}

void WebSocket::Sent()
{
    // Taken out before it is completed, for a waiter that goes on at once might change the queue.
    const Completion<> sent = _sending.front();
    _sending.pop_front();
    sent.Complete();
}

void WebSocket::Abort()
{
    if (_state == WebSocketState::Closed || _state == WebSocketState::Aborted)
        return AnnounceEnd();
    // Relies on the order of the states: a WebSocket that had not reached `Open` announces no
    // closing.
    if (Disconnect(WebSocketState::Aborted) >= WebSocketState::Open)
        OnClosed.Emit({});
    FailAllWhoWait(std::make_exception_ptr(Cancelled()));
}

void WebSocket::Ended(const WebSocketConnection::Ending& ending)
{
    const WebSocketState before = Disconnect(ending.closedByServer ? WebSocketState::Closed : WebSocketState::Aborted);
    const std::exception_ptr error = std::make_exception_ptr(NetError(
        fmt::format("The connection to {} has ended: {}", _server, ending.closedByServer ? "closed" : ending.problem)));

    // A failed attempt to connect raises no events; its error reaches the caller through
    // `_opening`.
    if (before != WebSocketState::Connecting) {
        // After our own closing message, a server that just hangs up also counts as an orderly
        // end.
        _endedInOrder = ending.closedByServer || (before == WebSocketState::CloseSent && ending.hungUp);
        // Stored before `OnError` is raised, so that a handler that calls `Abort` sets off the
        // announcement, which then isn't repeated below. A code of zero means that there was none.
        _unannounced = {ending.code ? std::optional(ending.code) : std::nullopt, ending.description};
        if (!_endedInOrder)
            OnError.Emit(error);
        AnnounceEnd();
    }
    // Must follow `AnnounceEnd`, which completes the closing after an orderly end, before the
    // others fail.
    FailAllWhoWait(error);
}

/// Does what is still to be done, for a handler may call it again through `Abort`.
void WebSocket::AnnounceEnd()
{
    if (const std::optional<WebSocketClosing> closing = std::exchange(_unannounced, std::nullopt))
        OnClosed.Emit(*closing);
    if (_endedInOrder && _closing)
        _closing->Complete();
}

/// Gives the state before.
WebSocketState WebSocket::Disconnect(WebSocketState state)
{
    // This also drops mail that is already on its way, as the flag is read when a posted function
    // runs.
    _mailbox.Close();
    _connection.reset();
    return std::exchange(_state, state);
}

void WebSocket::FailAllWhoWait(const std::exception_ptr& error)
{
    // Emptied first, so that a waiter that goes on finds no old entries.
    std::deque<Completion<>> waiting = std::exchange(_sending, {});
    waiting.push_back(_opening);
    if (_closing)
        waiting.push_back(*_closing);
    for (const Completion<>& completion : waiting) {
        completion.Fail(error);
        // Its waiter may have been cancelled, and then the engine would log the error as one that nobody has seen.
        try {
            completion.GetTask().Result();
        } catch (const std::exception&) {
        }
    }
}

void WebSocket::OnDispose()
{
    // Raises no event and fails no completion. A WebSocket that the server had closed keeps that
    // state.
    Disconnect(_state == WebSocketState::Closed ? _state : WebSocketState::Aborted);
}

} // namespace Engine
