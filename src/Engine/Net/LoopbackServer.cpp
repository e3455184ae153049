/*
 * One thread accepts connections and starts another for each client, which answers HTTP requests
 * until a handshake turns the connection into a WebSocket. Those threads record what arrives, and
 * the public methods read or change the same state under one mutex. What a test wants done on a
 * WebSocket is queued as an order for the newest one, and a wake-up lets that client's own thread
 * carry it out between frames. Shutting down has a fixed order: stop accepting, hang up on the
 * clients, then join their threads.
 */
#include "Engine/Net/LoopbackServer.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Net/LoopbackCertificates.h"
#include "Engine/Net/LoopbackConnection.h"
#include "Engine/Net/TrustedRoots.h"

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <unistd.h>

#include <csignal>
#include <deque>
#include <list>
#include <mutex>
#include <system_error>
#include <thread>

namespace Engine {

/// One thread accepts, and each client gets another. The mutex guards all that is public here.
class LoopbackServer::State {
public:
    /// Something that the test wants done on a WebSocket.
    using Order = std::function<void(LoopbackConnection&)>;

    struct Client {
        std::unique_ptr<LoopbackConnection> connection; // null once it has ended
        std::vector<Order> orders;
        // Set when a closing frame is queued, not when it is written, so that the client's reply
        // to it isn't answered with a second one.
        bool closeSent = false;
        // Last, and so destroyed first: its join ends while the members that the thread uses still
        // exist.
        std::jthread thread;
    };

    explicit State(Security security) : security(security), _context(LoopbackCertificates::ContextFor(security))
    {
        sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
        socklen_t size = sizeof address;
        auto* general = reinterpret_cast<sockaddr*>(&address);
        // The port was left at zero, so the system picks a free one, and `getsockname` writes it
        // into the address. The chain stops at the first failure, so `errno` belongs to the call
        // that failed.
        if (bind(_listener, general, size) || listen(_listener, SOMAXCONN) || getsockname(_listener, general, &size))
            throw std::system_error(errno, std::generic_category(), "The loopback server can't listen");
        port = ntohs(address.sin_port);
        // Must wait until the socket listens: before that, `accept4` would fail and end the loop
        // at once.
        _acceptor = std::jthread([this] { Accept(); });
    }

    ~State()
    {
        // Makes the blocked `accept4` fail, which ends the acceptor. The descriptor is closed only
        // after the join, so its number can't be reused while that thread still holds it.
        shutdown(_listener, SHUT_RDWR);
        _acceptor.join();
        close(_listener);
        {
            const std::scoped_lock lock(mutex);
            for (const Client& client : clients)
                if (client.connection)
                    client.connection->HangUp();
        }
        // Joins the clients' threads. The lock must be free by now, for `Serve` takes it once more
        // before it returns. As the acceptor has ended, no client can be added meanwhile.
        clients.clear();
    }

    // Throws if no handshake has been accepted yet. An order for a WebSocket that has ended stays
    // in its queue and never runs.
    void Give(Order order, bool closes = false)
    {
        const std::scoped_lock lock(mutex);
        if (!_newestSocket)
            throw std::logic_error("No WebSocket has connected to the loopback server");
        _newestSocket->orders.push_back(std::move(order));
        _newestSocket->closeSent |= closes;
        if (_newestSocket->connection)
            _newestSocket->connection->Wake();
    }

    const Security security;
    int port = 0;
    std::mutex mutex;
    std::deque<ScriptedAnswer> script;
    std::function<ScriptedAnswer(const ReceivedRequest&)> responder;
    std::vector<ReceivedRequest> requests;
    std::vector<LoopbackConnection::ReceivedFrame> frames;
    // Holds for all WebSockets, later ones too, and is never taken back.
    bool socketsSilent = false;
    // A list, for threads and `_newestSocket` keep the addresses of its elements, which must not
    // move when another client comes. Ended clients stay in it, so its size counts all that were
    // accepted.
    std::list<Client> clients;

private:
    void Accept()
    {
        // Writing to a client that has gone must not end the program. The clients' threads inherit this.
        sigset_t brokenPipe;
        sigemptyset(&brokenPipe);
        sigaddset(&brokenPipe, SIGPIPE);
        pthread_sigmask(SIG_BLOCK, &brokenPipe, nullptr);

        for (int socket; (socket = accept4(_listener, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) {
            const int on = 1;
            // Sends small writes at once instead of holding them back until earlier ones are
            // acknowledged.
            setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
            const std::scoped_lock lock(mutex);
            // The connection exists before its thread starts, and only that thread resets it, so
            // the thread may use the pointer without the lock.
            Client& client = clients.emplace_back(std::make_unique<LoopbackConnection>(socket, _context));
            client.thread = std::jthread([this, &client] { Serve(client); });
        }
    }

    void Serve(Client& client)
    {
        // `Ended` is a usual way out and is not logged. Anything else must be caught here too, for
        // an exception that leaves a thread ends the program.
        try {
            ServeRequests(client);
            ServeWebSocket(client);
        } catch (const LoopbackConnection::Ended&) {
        } catch (...) {
            Log::Failure("The loopback server");
        }
        // `Give` and the destructor reach the connection from other threads through this pointer,
        // so it may vanish only under the lock.
        const std::scoped_lock lock(mutex);
        client.connection.reset();
    }

    /// Returns when the connection has become a WebSocket.
    void ServeRequests(Client& client)
    {
        while (true) {
            const ReceivedRequest request = client.connection->ReadRequest();
            const std::optional<ScriptedAnswer> answer = Record(client, request);
            if (!answer)
                return client.connection->AcceptWebSocket(request);
            client.connection->WriteAnswer(*answer);
        }
    }

    /// Gives no answer for a handshake that is to be accepted.
    std::optional<ScriptedAnswer> Record(Client& client, const ReceivedRequest& request)
    {
        const std::scoped_lock lock(mutex);
        requests.push_back(request);
        // The script goes before the check for a handshake, so a test can refuse one: with a 404
        // queued, the client gets the 404, and the connection goes on with HTTP.
        if (!script.empty()) {
            ScriptedAnswer next = std::move(script.front());
            script.pop_front();
            return next;
        }
        if (FindHeader(request.headers, "Upgrade") == "websocket") {
            _newestSocket = &client;
            return std::nullopt;
        }
        // The responder runs with the mutex held, so it must not call methods of the server that
        // lock it, such as `Requests`.
        return responder ? responder(request) : ScriptedAnswer();
    }

    void ServeWebSocket(Client& client)
    {
        LoopbackConnection& connection = *client.connection;
        while (true) {
            // The orders run without the lock, since writing may block. Those given before the
            // handshake was answered are found in the first round.
            for (const Order& order : TakeOrders(client))
                order(connection);
            if (!connection.WaitForInput())
                continue;

            const auto [kind, payload] = connection.ReadFrame();
            std::unique_lock lock(mutex);
            frames.push_back({kind, payload});
            // The frame has been recorded by now, so a test still sees what a silent server was
            // sent.
            if (socketsSilent)
                continue;
            // Copied under the lock because `Give` may change it. The lock is then released, so
            // that a slow client doesn't hold up the others.
            const bool closeSent = client.closeSent;
            lock.unlock();

            if (kind == Frame::Ping)
                connection.Write(LoopbackConnection::EncodeFrame(Frame::Pong, payload));
            // A client that closes first gets its own code and text back. If the server began,
            // this frame is already the reply.
            if (kind == Frame::Close && !closeSent)
                connection.Write(LoopbackConnection::EncodeFrame(Frame::Close, payload));
            if (kind == Frame::Close)
                return connection.EndTls();
        }
    }

    std::vector<Order> TakeOrders(Client& client)
    {
        const std::scoped_lock lock(mutex);
        // Leaves an empty queue behind, so an order that comes while these run waits for the next
        // round.
        return std::exchange(client.orders, {});
    }

    SSL_CTX* const _context;
    const int _listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    Client* _newestSocket = nullptr;
    std::jthread _acceptor;
};

LoopbackServer::LoopbackServer(Security security) : _state(std::make_unique<State>(security))
{
    // This holds for the whole program, and the destructor doesn't undo it.
    TrustedRoots::Replace(LoopbackCertificates::Roots());
}

// Stands here because `State` must be complete where the pointer deletes it.
LoopbackServer::~LoopbackServer() = default;

int LoopbackServer::Port() const
{
    // Needs no lock, for the port is written only in the constructor.
    return _state->port;
}

std::string LoopbackServer::Scheme() const
{
    return _state->security == Security::None ? "http" : "https";
}

std::string LoopbackServer::Url(std::string_view target) const
{
    return fmt::format("{}://{}:{}{}", Scheme(), Host, Port(), target);
}

void LoopbackServer::Script(ScriptedAnswer answer)
{
    const std::scoped_lock lock(_state->mutex);
    _state->script.push_back(std::move(answer));
}

void LoopbackServer::AnswerWith(std::function<ScriptedAnswer(const ReceivedRequest&)> responder)
{
    const std::scoped_lock lock(_state->mutex);
    _state->responder = std::move(responder);
}

std::vector<ReceivedRequest> LoopbackServer::Requests() const
{
    const std::scoped_lock lock(_state->mutex);
    return _state->requests;
}

int LoopbackServer::ConnectionsAccepted() const
{
    const std::scoped_lock lock(_state->mutex);
    return _state->clients.size();
}

int LoopbackServer::ConnectionsOpen() const
{
    const std::scoped_lock lock(_state->mutex);
    // A client counts as open until its thread has finished, which may be a little after the
    // client has gone.
    return std::ranges::count_if(_state->clients, [](const State::Client& client) { return !!client.connection; });
}

std::vector<std::string> LoopbackServer::SocketReceived(Frame kind) const
{
    const std::scoped_lock lock(_state->mutex);
    std::vector<std::string> payloads;
    for (const auto& frame : _state->frames)
        if (frame.kind == kind)
            payloads.push_back(frame.payload);
    return payloads;
}

void LoopbackServer::SocketSend(std::string_view payload, Frame kind, bool isLast)
{
    // The frame is put together before the call returns, so the payload need not live until the
    // order runs.
    _state->Give([frame = LoopbackConnection::EncodeFrame(kind, payload, isLast)](
                     LoopbackConnection& connection) { connection.Write(frame); },
                 kind == Frame::Close);
}

void LoopbackServer::SocketSendRaw(std::string bytes)
{
    _state->Give([bytes = std::move(bytes)](LoopbackConnection& connection) { connection.Write(bytes); });
}

void LoopbackServer::SocketClose(int code, std::string_view description)
{
    // The code goes first as two bytes, the high one before the low: 1000 becomes 3 and 232.
    SocketSend(std::string{static_cast<char>(code >> 8), static_cast<char>(code)}.append(description), Frame::Close);
}

void LoopbackServer::SocketHangUp()
{
    // Thrown on the client's thread, this ends `ServeWebSocket` as if the client had gone, so no
    // closing frame is sent.
    _state->Give([](LoopbackConnection&) { throw LoopbackConnection::Ended(); });
}

void LoopbackServer::SocketStopReading()
{
    // This order never returns, so orders given after it don't run.
    _state->Give([](LoopbackConnection& connection) { connection.IgnoreUntilItEnds(); });
}

void LoopbackServer::SocketFallSilent()
{
    const std::scoped_lock lock(_state->mutex);
    _state->socketsSilent = true;
}

void WaitForNetwork(const std::function<bool()>& condition)
{
    using namespace std::chrono;
    // Real time, as the server's threads don't follow the simulated clock. A condition that holds
    // at once runs no frame.
    const auto end = steady_clock::now() + 30s;
    while (!condition()) {
        if (steady_clock::now() > end)
            throw std::runtime_error("What the test waits for has not come over the network");
        std::this_thread::sleep_for(200us);
        FrameLoop::Current().RunFrame(0);
    }
}

} // namespace Engine
