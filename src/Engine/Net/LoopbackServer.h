#pragma once

#include "Engine/Net/HttpMessage.h"

#include <functional>
#include <memory>

namespace Engine {

/// What the server has been sent.
struct ReceivedRequest {
    std::string method;
    /// These two are as they came, still escaped. The query is without its "?".
    std::string path;
    std::string query;
    HttpHeaders headers;
    /// Unpacked, if the headers said gzip.
    std::string body;
};

/// What the server is to answer: `{.status = 404, .body = "no such user"}`, or one of the three misdeeds.
struct ScriptedAnswer {
    int status = 200;
    std::string body;
    HttpHeaders headers;

    /// These bytes in place of a proper answer, and then so many blanks. Then the server hangs up.
    static ScriptedAnswer Raw(std::string bytes, size_t blanks = 0)
    {
        return {.raw = std::move(bytes), .blanks = blanks};
    }
    static ScriptedAnswer HangUp() { return Raw(""); }
    /// No answer, on a connection that stays open.
    static ScriptedAnswer Silence() { return {.silent = true}; }

    std::optional<std::string> raw;
    size_t blanks = 0;
    bool silent = false;
};

/// A server for tests, on a free port of this machine, for HTTP and WebSocket. It records what it is sent, and answers
/// from a script. Its certificates are made when the first server is, and clients trust only those from then on.
///
///     LoopbackServer server;
///     server.Script({.body = R"({"go":"1.21"})"});
///     Finish(client.SendAsync({.url = server.Url("/version")}));
///     EXPECT_EQ(server.Requests().at(0).path, "/version");
class LoopbackServer {
public:
    enum class Security { Trusted, None, UnknownIssuer, OtherHost, Expired };
    enum class Frame { Continuation = 0, Text = 1, Binary = 2, Close = 8, Ping = 9, Pong = 10 };

    static constexpr const char* Host = "127.0.0.1";

    explicit LoopbackServer(Security security = Security::Trusted);
    ~LoopbackServer();

    int Port() const;
    std::string Scheme() const;
    std::string Url(std::string_view target) const;

    /// Adds the answer to a coming request.
    void Script(ScriptedAnswer answer);

    /// Who answers when the script is used up; it is called on the server's threads, one call at a time. Without one,
    /// the answer is an empty 200. A WebSocket handshake that finds the script used up is accepted.
    void AnswerWith(std::function<ScriptedAnswer(const ReceivedRequest&)> responder);

    std::vector<ReceivedRequest> Requests() const;
    int ConnectionsAccepted() const;
    int ConnectionsOpen() const;

    /// What clients have sent through WebSockets: the payloads of all frames of that kind.
    std::vector<std::string> SocketReceived(Frame kind = Frame::Text) const;

    /// These go to the newest WebSocket, in the order of the calls.
    void SocketSend(std::string_view payload, Frame kind = Frame::Text, bool isLast = true);
    void SocketSendRaw(std::string bytes);
    void SocketClose(int code, std::string_view description);
    void SocketHangUp();
    void SocketStopReading();

    /// From now on, pings and closing messages get no answer.
    void SocketFallSilent();

private:
    class State;

    std::unique_ptr<State> _state;
};

/// Runs frames in which no time passes, until the condition holds. For what a server does by itself, which the
/// simulated clock does not wait for. Throws after half a minute of the wall clock.
void WaitForNetwork(const std::function<bool()>& condition);

} // namespace Engine
