#pragma once

// Private to the loopback server.

#include "Engine/Net/LoopbackServer.h"

#include <openssl/types.h>

namespace Engine {

/// One client of the loopback server, spoken to by blocking calls from one thread. They throw `Ended` when the client
/// has gone. WebSocket frames are put together by hand, for tests want to send ones that no library would.
class LoopbackConnection {
public:
    struct Ended {};

    struct ReceivedFrame {
        LoopbackServer::Frame kind;
        std::string payload;
    };

    static std::string EncodeFrame(LoopbackServer::Frame kind, std::string_view payload, bool isLast = true);

    /// Takes the socket over. Without a context there is no TLS.
    LoopbackConnection(int socket, SSL_CTX* context);
    LoopbackConnection(const LoopbackConnection&) = delete;
    ~LoopbackConnection();

    ReceivedRequest ReadRequest();
    void WriteAnswer(const ScriptedAnswer& answer);
    void AcceptWebSocket(const ReceivedRequest& handshake);

    /// Waits until the client has sent something, which gives true, or until `Wake`, which goes first.
    bool WaitForInput();
    ReceivedFrame ReadFrame();
    void Write(std::string_view bytes);
    void EndTls();
    [[noreturn]] void IgnoreUntilItEnds();

    /// Any thread may call these two.
    void Wake();
    void HangUp();

private:
    void ReadMore();
    std::string Take(size_t count);

    int _socket;
    int _wakeUps;
    SSL* _tls = nullptr;
    std::string _input;
};

} // namespace Engine
