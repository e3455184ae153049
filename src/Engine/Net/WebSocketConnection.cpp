/*
 * Runs a WebSocket connection over TLS on its own thread, with Boost.Beast on an `io_context` that
 * only this thread runs. After `Prepare`, control passes from `Connect` through `Secure` to
 * `Upgrade`; then a chain of reads and a chain of writes run side by side. Calls from outside are
 * posted to the same thread, so the session's state needs no lock. A single timer limits the
 * handshakes and the goodbye. Failures and closings meet in `End`, which stops the context before
 * it tells the listener.
 */
#include "Engine/Net/WebSocketConnection.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/post.hpp>
#include <boost/asio/ssl/stream.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/websocket/stream.hpp>

#include <deque>
#include <optional>
#include <thread>

namespace Engine {
namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
namespace websocket = beast::websocket;
using beast::error_code;
using namespace std::chrono_literals;

// One span covers all addresses, TLS and the upgrade together. In `Close` it also covers the
// messages still queued.
constexpr auto PatienceWithHandshakes = 30s;
// For the last words on a connection that is over in any case.
constexpr auto PatienceAfterGoodbye = 1s;

/// Ends without the farewell of TLS. The closing messages have said all, many servers never answer it, and its errors
/// would hide why the connection has ended.
struct TlsStream : asio::ssl::stream<asio::ip::tcp::socket> {
    using stream::stream;
};

// Beast finds this overload through the type of the stream. The handler is posted because an
// asynchronous operation must not complete inside the call that starts it.
template <class Handler>
void async_teardown(beast::role_type, TlsStream& stream, Handler&& handler)
{
    asio::post(stream.get_executor(), beast::bind_front_handler(std::forward<Handler>(handler), error_code()));
}

bool IsHangUp(error_code error)
{
    return error == asio::error::eof || error == asio::error::connection_reset || error == asio::error::broken_pipe ||
           error == asio::ssl::error::stream_truncated;
}

} // namespace

class WebSocketConnection::Session {
public:
    Session(Settings settings, Listener listener) : _settings(std::move(settings)), _listener(std::move(listener)) {}
    // A stop lasts, so `run` returns even if the thread reaches it only later, and joining
    // `_thread` does not wait for the server.
    ~Session() { _io.stop(); }

    /// The one way in from another thread.
    void Post(std::function<void()> function) { asio::post(_io, std::move(function)); }

    void Send(std::string message, bool isText)
    {
        _outgoing.push_back({std::move(message), isText});
        // A message stays in the queue while it is written, so a size of one means that no write
        // is running.
        if (_outgoing.size() == 1)
            WriteNext();
    }

    void Close()
    {
        _closeWanted = true;
        GiveUpAfter(PatienceWithHandshakes);
        if (_outgoing.empty())
            WriteNext();
    }

    void Read()
    {
        _stream->async_read(_incoming, [this](error_code error, size_t) {
            if (error)
                return StopReading(error);
            std::string message(static_cast<const char*>(_incoming.data().data()), _incoming.size());
            _incoming.clear();
            // While the listener holds reading back, the server's pings wait too, since Beast
            // answers them only as it reads.
            if (_listener.received(std::move(message)))
                Read();
        });
    }

private:
    struct Outgoing {
        std::string bytes;
        bool isText;
    };

    void Run()
    {
        try {
            // Without it `run` could return, and the thread end, while reading is paused and
            // nothing is being written.
            const auto keepRunning = asio::make_work_guard(_io);
            Prepare();
            GiveUpAfter(PatienceWithHandshakes);
            Connect(0, asio::error::host_not_found);
            _io.run();
        } catch (const std::exception& error) {
            End({.problem = error.what()});
        }
    }

    void Prepare()
    {
        asio::ssl::context& tls = _tls.emplace(asio::ssl::context::tls_client);
        SSL_CTX_set_min_proto_version(tls.native_handle(), TLS1_2_VERSION);
        tls.set_verify_mode(asio::ssl::verify_peer);
        if (_settings.trustedRoots.empty())
            tls.set_default_verify_paths();
        else
            tls.add_certificate_authority(asio::buffer(_settings.trustedRoots));

        _stream.emplace(_io, tls);
        const char* host = _settings.host.c_str();
        // Succeeds only for a numeric address, which the certificate must then contain. Any other
        // host is checked by name, and the name is also sent, so that the server can pick the
        // certificate.
        const bool isAddress = X509_VERIFY_PARAM_set1_ip_asc(SSL_get0_param(Tls()), host);
        if (!isAddress && !(SSL_set1_host(Tls(), host) && SSL_set_tlsext_host_name(Tls(), host)))
            throw std::runtime_error("the name of the host can't be verified");

        const bool pings = _settings.keepAlive.count() > 0;
        const auto never = websocket::stream_base::none();
        // Beast pings after half of the idle time: with a `keepAlive` of 20 s, it pings after 20 s
        // of silence and gives up after 40 s. `_patience` limits the handshakes instead.
        _stream->set_option(websocket::stream_base::timeout{never, pings ? 2 * _settings.keepAlive : never, pings});
        _stream->set_option(websocket::stream_base::decorator([this](websocket::request_type& request) {
            request.set(beast::http::field::user_agent, "Warden");
            for (const auto& [name, value] : _settings.headers)
                request.insert(name, value);
        }));
        _stream->read_message_max(_settings.largestMessage);
        _stream->auto_fragment(false);
        _stream->control_callback([this](websocket::frame_type type, beast::string_view) {
            if (type == websocket::frame_type::close) {
                // Beast answers the closing message within the read. Should that get stuck, the
                // timer ends it, and the flag makes `Finish` report a closing and no timeout.
                _closedByServer = true;
                GiveUpAfter(PatienceAfterGoodbye);
            }
        });
    }

    void Connect(size_t attempt, error_code lastError)
    {
        if (attempt == _settings.addresses.size())
            return Finish(lastError);
        const asio::ip::tcp::endpoint server(asio::ip::make_address(_settings.addresses[attempt]), _settings.port);
        // Closed, the socket is opened afresh by `async_connect`, as the next address may be of
        // the other IP version.
        Socket().close(lastError);
        Socket().async_connect(server, [this, attempt](error_code error) {
            if (error)
                return Connect(attempt + 1, error);
            Socket().set_option(asio::ip::tcp::no_delay(true), error);
            Secure();
        });
    }

    void Secure()
    {
        _stream->next_layer().async_handshake(asio::ssl::stream_base::client, [this](error_code error) {
            // Looked at before `error`, which would not say what is wrong with the certificate.
            if (const long verdict = SSL_get_verify_result(Tls()); verdict != X509_V_OK)
                return End({.problem = std::string("bad certificate: ") + X509_verify_cert_error_string(verdict)});
            error ? Finish(error) : Upgrade();
        });
    }

    void Upgrade()
    {
        _stream->async_handshake(_upgrade, _settings.hostHeader, _settings.target, [this](error_code error) {
            if (error == websocket::error::upgrade_declined)
                return End({.problem = "the server answered with status " + std::to_string(_upgrade.result_int())});
            if (error)
                return Finish(error);
            _patience.cancel();
            _listener.opened();
            Read();
        });
    }

    void WriteNext()
    {
        if (_outgoing.empty()) {
            // If the server has closed first, Beast's answer is already the closing message from
            // this side.
            if (_closeWanted && !_closedByServer)
                WriteClose();
            return;
        }
        _stream->text(_outgoing.front().isText);
        // The buffer only points into the queue. Adding to the end of a deque leaves its elements
        // in place, so `Send` may go on meanwhile.
        _stream->async_write(asio::buffer(_outgoing.front().bytes), [this](error_code error, size_t) {
            if (error)
                return GiveUpAfter(PatienceAfterGoodbye); // the reading side learns why, and ends first
            _outgoing.pop_front();
            _listener.sent();
            WriteNext();
        });
    }

    void WriteClose()
    {
        _closeRunning = true;
        _stream->async_close(websocket::close_code::normal, [this](error_code error) {
            _closeRunning = false;
            // If the read has not stopped yet, the end is left to `StopReading`. An aborted read
            // tells nothing about the cause, so then the result of the close counts.
            if (_readError)
                Finish(*_readError == asio::error::operation_aborted ? error : *_readError);
        });
    }

    /// A closing handshake may have taken the reading over.
    void StopReading(error_code error)
    {
        _readError = error;
        if (!_closeRunning)
            Finish(error);
    }

    void GiveUpAfter(std::chrono::seconds patience)
    {
        // A new time cancels the earlier wait, whose handler then does nothing, so the latest
        // limit replaces the one before.
        _patience.expires_after(patience);
        _patience.async_wait([this](error_code cancelled) {
            if (!cancelled)
                Finish(beast::error::timeout);
        });
    }

    void Finish(error_code error)
    {
        // A closing message need not carry a code, so the flag and a close without error count as
        // well.
        const websocket::close_reason& reason = _stream->reason();
        if (!error || _closedByServer || reason.code != websocket::close_code::none)
            End({true, reason.code, std::string(reason.reason.data(), reason.reason.size())});
        else if (IsHangUp(error))
            End({.problem = "the server has hung up", .hungUp = true});
        else
            End({.problem = error.message()});
    }

    void End(Ending ending)
    {
        // No further handler runs after this, which makes `ended` the last call.
        _io.stop();
        error_code ignored;
        if (_stream)
            Socket().close(ignored);
        _listener.ended(std::move(ending));
    }

    asio::ip::tcp::socket& Socket() { return _stream->next_layer().next_layer(); }
    SSL* Tls() { return _stream->next_layer().native_handle(); }

    const Settings _settings;
    const Listener _listener;

    // Operations that never finished are freed with the context, and may point into these.
    websocket::response_type _upgrade;
    beast::flat_buffer _incoming;
    std::deque<Outgoing> _outgoing;

    asio::io_context _io{1};
    asio::steady_timer _patience{_io};
    std::optional<asio::ssl::context> _tls;
    std::optional<websocket::stream<TlsStream, false>> _stream;

    std::optional<error_code> _readError;
    bool _closeWanted = false;
    bool _closeRunning = false;
    bool _closedByServer = false;

    std::jthread _thread{[this] { Run(); }}; // last, so that it starts last and is joined first
};

WebSocketConnection::WebSocketConnection(Settings settings, Listener listener)
    : _session(std::make_unique<Session>(std::move(settings), std::move(listener)))
{
}

WebSocketConnection::~WebSocketConnection() = default;

void WebSocketConnection::Send(std::string message, bool isText)
{
    // The reference stays valid, because the session joins the thread that runs this before its
    // other members are destroyed.
    _session->Post([&session = *_session, message = std::move(message), isText]() mutable {
        session.Send(std::move(message), isText);
    });
}

void WebSocketConnection::ResumeReading()
{
    // Only for after `received` has returned false, since Beast allows one read at a time.
    _session->Post([&session = *_session] { session.Read(); });
}

void WebSocketConnection::Close()
{
    _session->Post([&session = *_session] { session.Close(); });
}

} // namespace Engine
