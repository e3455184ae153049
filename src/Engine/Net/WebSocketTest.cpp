/*
 * Tests `WebSocket` from end to end against a loopback server that can send raw bytes, fall silent
 * or hang up. The fixture writes messages, errors and closings into one list of strings, so a test
 * checks their order and their number together. They cover sending and receiving, both directions
 * of closing, broken connections, failed openings and disposal inside a handler.
 */
#include "Engine/Net/WebSocket.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Net/LoopbackServer.h"
#include "Engine/Net/NetError.h"

namespace Engine {
namespace {

using namespace std::chrono_literals;
using namespace std::string_literals;
using namespace testing;
using Frame = LoopbackServer::Frame;

class WebSocketTest : public EngineTest {
protected:
    static void Await(const Task<>& task)
    {
        // `Result` throws what the task failed with, so tests can expect errors from here.
        WaitForNetwork([&] { return task.IsDone(); });
        task.Result();
    }

    void Connect(const LoopbackServer& to, std::chrono::milliseconds keepAlive = 20s, const char* host = "127.0.0.1")
    {
        events.clear();
        socket = Make<WebSocket>();
        socket->OnMessage.Subscribe(owner, [this](const std::string& message) { events.push_back(message); });
        socket->OnError.Subscribe(owner, [this](const std::exception_ptr& error) {
            events.push_back(ErrorOf([&] { std::rethrow_exception(error); }));
        });
        socket->OnClosed.Subscribe(owner, [this](const WebSocketClosing& closing) {
            // A closing without a code is written as -1.
            events.push_back(fmt::format("closed {} {}", closing.code.value_or(-1), closing.description));
        });
        Await(socket->ConnectAsync({.host = host, .port = to.Port(), .target = "/ws", .keepAlive = keepAlive}));
    }

    void WaitForTheEnd()
    {
        // Relies on `Closed` and `Aborted` being the last values of the enum.
        WaitForNetwork([&] { return socket->State() >= WebSocketState::Closed; });
    }

    LoopbackServer server;
    Owned<WebSocket> socket{owner};
    std::vector<std::string> events;
};

TEST_F(WebSocketTest, MessagesTravelWholeAndInOrder)
{
    Connect(server, 20s, "localhost");
    // That is 5 MiB, below the `LargestMessage` of 16 MiB.
    const std::string huge(5 << 20, 'x');
    socket->SendAsync(huge).Forget();
    Await(socket->SendAsync("short"));
    server.SocketSend("in ", Frame::Text, false);
    // The protocol allows a ping between the pieces of a message, and it must not disturb their
    // joining.
    server.SocketSend("", Frame::Ping);
    server.SocketSend("pieces", Frame::Continuation);
    server.SocketSend(huge);
    server.SocketSend("\xff", Frame::Binary);
    WaitForNetwork([&] { return events.size() == 3; });
    Await(socket->CloseAsync());

    // Compared within `EXPECT_TRUE`, so that a failure does not print megabytes.
    EXPECT_TRUE(server.SocketReceived() == std::vector({huge, "short"s}));
    EXPECT_TRUE(events == std::vector({"in pieces"s, huge, "\xff"s, "closed 1000 "s}));
    EXPECT_EQ(socket->State(), WebSocketState::Closed);
    EXPECT_THROW(Await(socket->SendAsync("late")), NetError);
}

TEST_F(WebSocketTest, AServerThatClosesIsAnsweredEvenIfItThenLingers)
{
    Connect(server);
    server.SocketFallSilent();
    server.SocketClose(4000, "enough");
    WaitForTheEnd();

    EXPECT_THAT(events, ElementsAre("closed 4000 enough"));
    WaitForNetwork([&] { return server.SocketReceived(Frame::Close).size() == 1; });
}

TEST_F(WebSocketTest, AServerMayHangUpInPlaceOfAnsweringTheClose)
{
    Connect(server);
    server.SocketFallSilent();
    const Task<> closing = socket->CloseAsync();
    // The hang-up must come after the client's closing message, or it would count as a broken
    // connection and give an error.
    WaitForNetwork([&] { return !server.SocketReceived(Frame::Close).empty(); });
    server.SocketHangUp();
    Await(closing);

    EXPECT_THAT(events, ElementsAre("closed -1 "));
}

TEST_F(WebSocketTest, AHostileServerGivesOneErrorAndThenTheEnd)
{
    // Where `hangsUp` is false, the client must end the connection by itself. The suffix on the
    // last case keeps its zero bytes, at which a plain literal would be cut off.
    const struct {
        std::string bytes;
        bool hangsUp;
        const char* error;
    } cases[] = {
        {"", true, "hung up"},
        {"\x81\x09half", true, "hung up"},
        {"\xffrubbish", false, "frame"},
        {"\x81\x7f\0\0\0\0\x40\0\0\0"s, false, "exceeded the locally configured limit"},
    };
    for (const auto& [bytes, hangsUp, error] : cases) {
        Connect(server);
        server.SocketSendRaw(bytes);
        if (hangsUp)
            server.SocketHangUp();
        WaitForTheEnd();

        EXPECT_THAT(events, ElementsAre(HasSubstr(error), "closed -1 "));
        EXPECT_EQ(socket->State(), WebSocketState::Aborted);
    }
}

TEST_F(WebSocketTest, AServerThatAnswersNoPingIsGivenUp)
{
    server.SocketFallSilent();
    // The ping goes out after 100 ms of silence, and the connection is given up after 200 ms.
    Connect(server, 100ms);
    WaitForTheEnd();

    EXPECT_THAT(events, ElementsAre(HasSubstr("timeout"), "closed -1 "));
}

TEST_F(WebSocketTest, AFailedOpeningIsAnErrorWithoutEvents)
{
    using enum LoopbackServer::Security;
    for (const auto security : {UnknownIssuer, OtherHost, Expired}) {
        LoopbackServer impostor(security);
        // Addresses and names are verified in different ways, so each bad certificate is tried
        // with both.
        for (const char* host : {"127.0.0.1", "localhost"})
            EXPECT_THAT([&] { Connect(impostor, 20s, host); }, ThrowsMessage<NetError>(HasSubstr("bad certificate")));
        // The certificate is checked before the upgrade, so no request, with its headers, has
        // reached the impostor.
        EXPECT_THAT(impostor.Requests(), IsEmpty());
    }

    server.Script({.status = 401});
    EXPECT_THAT([&] { Connect(server); }, ThrowsMessage<NetError>(HasSubstr("status 401")));
    server.Script(ScriptedAnswer::Raw("rubbish\r\n\r\n"));
    EXPECT_THROW(Connect(server), NetError);
    server.Script(ScriptedAnswer::Raw("HTTP/1.1 400 No\r\n\r\n", 1 << 30));
    EXPECT_THROW(Connect(server), NetError);
    EXPECT_THAT(events, IsEmpty());
}

TEST_F(WebSocketTest, DisposingInAHandlerDropsTheConnectionAndWhatWasStillToCome)
{
    Connect(server);
    socket->OnMessage.Subscribe(owner, [this](const std::string&) { socket.Reset(); });
    // Both messages leave in one piece, so the second may have arrived when the first is handled.
    // The literal is split because a hex escape would take in the digit after it.
    server.SocketSendRaw("\x81\x01"
                         "1\x81\x01"
                         "2");
    WaitForNetwork([&] { return server.ConnectionsOpen() == 0; });
    // Gives a second message the chance to show up wrongly.
    RunFrames();

    EXPECT_THAT(events, ElementsAre("1"));
}

} // namespace
} // namespace Engine
