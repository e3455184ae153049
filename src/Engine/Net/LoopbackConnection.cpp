/*
 * Speaks the server's side of one connection, plain or over TLS: HTTP requests and answers, and
 * WebSocket frames after AcceptWebSocket. ReadMore gathers bytes in _input, from which ReadRequest
 * and ReadFrame take what they need, leaving the rest for the next call. Reads and writes block,
 * and Ended is thrown once the connection is over or the peer's bytes make no sense. Wake
 * interrupts WaitForInput, while HangUp ends the connection under whoever waits on it.
 */
#include "Engine/Net/LoopbackConnection.h"

#include "Engine/Net/Digest.h"
#include "Engine/Net/Gzip.h"

#include <boost/beast/http/parser.hpp>
#include <boost/beast/http/string_body.hpp>
#include <fmt/core.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Engine {
namespace {

namespace http = boost::beast::http;

constexpr size_t LargestBody = 64 << 20;

// The first two bytes of a frame (RFC 6455).
constexpr int LastFrame = 0x80;
constexpr int Masked = 0x80;
constexpr int TwoLengthBytes = 126;
constexpr int EightLengthBytes = 127;

// Most significant byte first: 300 in two bytes gives 0x01 0x2c.
std::string BigEndian(uint64_t number, int bytes)
{
    std::string encoded;
    while (bytes--)
        encoded += static_cast<char>(number >> (8 * bytes));
    return encoded;
}

uint64_t FromBigEndian(std::string_view bytes)
{
    uint64_t number = 0;
    // Unsigned, or a byte from 0x80 up would be sign-extended and spoil the number.
    for (const unsigned char byte : bytes)
        number = number << 8 | byte;
    return number;
}

std::string HeadOf(int status, const HttpHeaders& headers)
{
    std::string head = fmt::format("HTTP/1.1 {} {}\r\n", status, StandardReason(status));
    for (const auto& [name, value] : headers)
        head += name + ": " + value + "\r\n";
    return head + "\r\n";
}

} // namespace

std::string LoopbackConnection::EncodeFrame(LoopbackServer::Frame kind, std::string_view payload, bool isLast)
{
    std::string frame(1, static_cast<char>(static_cast<int>(kind) | (isLast ? LastFrame : 0)));
    // A length of 5 takes one byte, 300 takes 126 and two bytes, 70000 takes 127 and eight. The
    // mask bit stays clear, as a server doesn't mask its frames.
    if (payload.size() < TwoLengthBytes)
        frame += BigEndian(payload.size(), 1);
    else if (payload.size() <= 0xffff)
        frame += BigEndian(TwoLengthBytes, 1) + BigEndian(payload.size(), 2);
    else
        frame += BigEndian(EightLengthBytes, 1) + BigEndian(payload.size(), 8);
    return frame.append(payload);
}

LoopbackConnection::LoopbackConnection(int socket, SSL_CTX* context)
    : _socket(socket), _wakeUps(eventfd(0, EFD_CLOEXEC))
{
    if (!context)
        return;
    _tls = SSL_new(context);
    SSL_set_fd(_tls, socket);
    SSL_set_accept_state(_tls);
}

LoopbackConnection::~LoopbackConnection()
{
    // Does nothing for a plain connection, and leaves the socket open, which is closed below.
    SSL_free(_tls);
    close(_wakeUps);
    close(_socket);
}

ReceivedRequest LoopbackConnection::ReadRequest()
{
    http::request_parser<http::string_body> parser;
    parser.eager(true);
    parser.body_limit(LargestBody);
    parser.header_limit(64 << 10);
    // Bytes left over from an earlier read come first; reading at once could block although a
    // whole request is here.
    for (bool needsMore = _input.empty(); !parser.is_done();) {
        if (needsMore)
            ReadMore();
        boost::beast::error_code error;
        _input.erase(0, parser.put(boost::asio::buffer(_input), error));
        if (error && error != http::error::need_more)
            throw Ended();
        // The parser may ask for more while some bytes are left, such as half a header line.
        needsMore = error || _input.empty();
    }

    const auto& message = parser.get();
    const std::string target(message.target());
    const size_t question = target.find('?');
    ReceivedRequest request{.method = message.method_string(),
                            .path = target.substr(0, question),
                            .query = question == std::string::npos ? "" : target.substr(question + 1)};
    for (const auto& field : message)
        request.headers.push_back({field.name_string(), field.value()});
    const bool packed = FindHeader(request.headers, "Content-Encoding") == "gzip";
    request.body = packed ? Gunzip(message.body(), LargestBody) : message.body();
    return request;
}

void LoopbackConnection::WriteAnswer(const ScriptedAnswer& answer)
{
    if (answer.silent)
        return;
    if (!answer.raw) {
        HttpHeaders headers = answer.headers;
        headers.push_back({"Content-Length", std::to_string(answer.body.size())});
        return Write(HeadOf(answer.status, headers) + answer.body);
    }

    Write(*answer.raw);
    const std::string blanks(std::min<size_t>(answer.blanks, 64 << 10), ' ');
    // 1 << 30 blanks go out as 16384 pieces of 64 KiB, so they are never in memory together.
    for (size_t left = answer.blanks; left > 0; left -= std::min(left, blanks.size()))
        Write(std::string_view(blanks).substr(0, left));
    // Tells a TLS client that the end is meant, so that it judges the answer and not a cut
    // connection.
    EndTls();
    throw Ended();
}

void LoopbackConnection::AcceptWebSocket(const ReceivedRequest& handshake)
{
    const std::string key = FindHeader(handshake.headers, "Sec-WebSocket-Key").value_or("");
    const std::string digest = Sha1(key + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11");
    // The 20 bytes of the digest become 28 characters and a NUL, which fits.
    unsigned char accept[32];
    const int size = EVP_EncodeBlock(accept, reinterpret_cast<const unsigned char*>(digest.data()), digest.size());
    Write(HeadOf(101, {{"Upgrade", "websocket"},
                       {"Connection", "Upgrade"},
                       {"Sec-WebSocket-Accept", std::string(accept, accept + size)}}));
}

bool LoopbackConnection::WaitForInput()
{
    // poll sees neither the bytes in _input nor those that OpenSSL has already read, and could
    // wait forever beside them.
    if (!_input.empty() || (_tls && SSL_pending(_tls)))
        return true;
    pollfd sources[] = {{_wakeUps, POLLIN}, {_socket, POLLIN}};
    poll(sources, 2, -1);
    if (!sources[0].revents)
        return sources[1].revents != 0;

    // Input has to wait: a test that gives an order and then lets the client send relies on this sequence.
    eventfd_t count;
    // Sets the counter back to 0, so several wake-ups before this read count as one.
    eventfd_read(_wakeUps, &count);
    return false;
}

LoopbackConnection::ReceivedFrame LoopbackConnection::ReadFrame()
{
    const std::string head = Take(2);
    if (!(head[1] & Masked))
        throw Ended();
    uint64_t size = head[1] & 0x7f;
    // 126 and 127 are no lengths here, but say that the next 2 or 8 bytes hold it.
    if (size >= TwoLengthBytes)
        size = FromBigEndian(Take(size == TwoLengthBytes ? 2 : 8));

    const std::string mask = Take(4);
    std::string payload = Take(size);
    for (size_t i = 0; i < size; ++i)
        payload[i] ^= mask[i % 4];
    // The bit for the last frame is dropped, so the parts of a split message come out one by one.
    return {static_cast<LoopbackServer::Frame>(head[0] & 0x0f), std::move(payload)};
}

void LoopbackConnection::Write(std::string_view bytes)
{
    while (!bytes.empty()) {
        const ssize_t written =
            _tls ? SSL_write(_tls, bytes.data(), bytes.size()) : send(_socket, bytes.data(), bytes.size(), 0);
        if (written <= 0)
            throw Ended();
        bytes.remove_prefix(written);
    }
}

void LoopbackConnection::EndTls()
{
    if (_tls)
        SSL_shutdown(_tls);
}

void LoopbackConnection::IgnoreUntilItEnds()
{
    // Input stays unread and doesn't end the wait; the peer's closing does, and so does HangUp.
    pollfd end{_socket, POLLRDHUP};
    poll(&end, 1, -1);
    throw Ended();
}

void LoopbackConnection::Wake()
{
    // The counter keeps the signal, so a wake-up that comes before the wait isn't lost.
    eventfd_write(_wakeUps, 1);
}

void LoopbackConnection::HangUp()
{
    // Ends a blocked read but keeps the descriptor until the destructor; once closed, its number
    // could be given to something else while still in use here.
    shutdown(_socket, SHUT_RDWR);
}

void LoopbackConnection::ReadMore()
{
    char bytes[16 << 10];
    const ssize_t count = _tls ? SSL_read(_tls, bytes, sizeof bytes) : recv(_socket, bytes, sizeof bytes, 0);
    if (count <= 0)
        throw Ended();
    _input.append(bytes, count);
}

std::string LoopbackConnection::Take(size_t count)
{
    while (_input.size() < count)
        ReadMore();
    std::string taken = _input.substr(0, count);
    _input.erase(0, count);
    return taken;
}

} // namespace Engine
