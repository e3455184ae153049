#include "KorvaneServices/WebSockets/NakamaSocketClient.h"

#include "Engine/Core/Waits.h"
#include "KorvaneServices/BackendTest.h"
#include "KorvaneServices/Logging/KVSDiagnostics.h"
#include "KorvaneServices/WebSockets/ChatRequests.h"

namespace KorvaneServices {
namespace {

using namespace testing;
using Engine::ErrorOf;
using Engine::WaitForNetwork;
using Engine::WebSocketState;

class NakamaSocketClientTest : public BackendTest {
protected:
    NakamaSocketClientTest()
    {
        client.Connected.Subscribe(owner, [this] { events.push_back("connected"); });
        client.ReceivedError.Subscribe(owner, [this](const auto& error) { events.push_back(MessageOf(error)); });
        client.ReceivedUnknownMessage.Subscribe(owner, [this](const auto& text) { events.push_back(text); });
        client.Closed.Subscribe(owner, [this](const Engine::WebSocketClosing& closing) {
            events.push_back(fmt::format("closed {} {}", closing.code.value_or(-1), closing.description));
        });
    }
    ~NakamaSocketClientTest() override { KVSDiagnostics::Instance().Enabled = false; }

    template <class T>
    static T Await(const Engine::Task<T>& task)
    {
        WaitForNetwork([&] { return task.IsDone(); });
        return task.Result();
    }

    void Connect(Engine::CancellationToken token = {})
    {
        Await(client.ConnectAsync(*session, token));
        ASSERT_EQ(events.back(), "connected");
        events.clear();
    }

    /// Waits for the next message to the server, and gives its "cid". `sent` then is the message, with "#" for that id.
    std::string NextSent()
    {
        WaitForNetwork([&] { return server.SocketReceived().size() > _taken; });
        sent = server.SocketReceived()[_taken++];
        const JsonValue cid = Engine::FromJson<JsonValue>(sent, "sent")["cid"];
        if (cid.IsNull())
            return "";
        sent.replace(sent.find(cid.AsText()), cid.AsText().size(), "#");
        return cid.AsText();
    }

    void Reply(const std::string& cid, const std::string& members)
    {
        server.SocketSend(R"({"cid":")" + cid + "\"," + members + "}");
    }

    /// Waits until the client has heard all that the server has sent.
    void CatchUp()
    {
        server.SocketSend("{}");
        WaitForNetwork([&] { return std::erase(events, "{}") > 0; });
    }

    std::shared_ptr<Channel> Join(const std::string& id)
    {
        const auto joining = client.JoinChatAsync("lobby", ChannelType::Room, true, false);
        Reply(NextSent(), R"("channel":{"id":")" + id + R"(","self":{"user_id":"u1"}})");
        return Await(joining);
    }

    auto Say(const std::string& text) { return client.SendRequestAsync(SendChatMessageRequest{"c", text}); }

    NakamaSocketClient& client = owner.AddDisposable(Engine::Make<NakamaSocketClient>(Credentials()));
    std::vector<std::string> events;
    std::string sent;

private:
    size_t _taken = 0;
};

TEST_F(NakamaSocketClientTest, ConnectsOnceWithItsTokenEscapedAndNeverReportsIt)
{
    KVSDiagnostics& diagnostics = KVSDiagnostics::Instance();
    diagnostics.Enabled = true;
    std::vector<std::string> addresses;
    const auto note = [&](const std::string& address, auto&&...) { addresses.push_back(address); };
    diagnostics.SocketRequestSent.Subscribe(owner, note);
    diagnostics.SocketResponseReceived.Subscribe(owner, note);
    diagnostics.SocketErrorReceived.Subscribe(owner, note);
    const std::string token = session->AuthToken();
    session->Refresh(token + "&a= b", "");

    const Engine::Task<> connecting = client.ConnectAsync(*session);
    EXPECT_TRUE(client.ConnectAsync(*session).IsDone());
    EXPECT_EQ(ErrorOf([&] { Say("too early").Result(); }), "Socket is not connected.");
    Await(connecting);
    Await(client.SendRequestAsync(LeaveChatRequest{"c"}));
    server.SocketSend("rubbish");
    WaitForNetwork([&] { return events.size() == 2; });
    Await(client.DisconnectAsync());

    ASSERT_THAT(server.Requests(), SizeIs(1));
    const Engine::ReceivedRequest request = server.Requests()[0];
    EXPECT_EQ(request.path + "?" + request.query, "/ws?lang=en&status=False&token=" + token + "%26a%3D%20b");
    EXPECT_THAT(request.headers, IsSupersetOf(Engine::HttpHeaders{
                                     {"X-Appkey", "KEY"}, {"X-Serverkey", ServerKey}, {"X-SDK-Version", "1.1.52"}}));
    EXPECT_THAT(events, ElementsAre("connected", HasSubstr("A message from the socket"), "closed 1000 "));
    const std::string masked = fmt::format("wss://127.0.0.1:{}/ws?lang=en&status=False&token=***", server.Port());
    EXPECT_THAT(addresses, ElementsAre(masked, masked, masked));
}

TEST_F(NakamaSocketClientTest, AChannelSendsItsEnvelopesAndHearsOnlyItsOwnNews)
{
    Connect();
    const auto channel = Join("c1");
    EXPECT_EQ(sent, R"({"cid":"#","channel_join":{"hidden":false,"persistence":true,"target":"lobby","type":1}})");
    EXPECT_EQ(channel->Info().Self.value().UserId, "u1");
    channel->ReceivedChannelMessage.Subscribe(owner, [&](const auto& message) { events.push_back(*message.Content); });
    channel->ReceivedChannelPresence.Subscribe(
        owner, [&](const auto& presence) { events.push_back(*presence.Joins->at(0).Username); });

    const auto writing = channel->WriteMessageAsync("x");
    Reply(NextSent(), R"("channel_message_ack":{"message_id":"m"})");
    EXPECT_EQ(Await(writing).value().MessageId, "m");
    EXPECT_EQ(sent, R"({"cid":"#","channel_message_send":{"channel_id":"c1","content":"x"}})");
    const auto updating = channel->UpdateMessageAsync("m", "y");
    Reply(NextSent(), R"("error":{"code":3,"message":"refused"})");
    EXPECT_FALSE(Await(updating));
    EXPECT_EQ(sent, R"({"cid":"#","channel_message_update":{"channel_id":"c1","message_id":"m","content":"y"}})");
    channel->RemoveMessageAsync("m").Forget();
    NextSent();
    EXPECT_EQ(sent, R"({"cid":"#","channel_message_remove":{"channel_id":"c1","message_id":"m"}})");

    server.SocketSend(R"({"channel_message":{"channel_id":"c1","content":"hello"}})");
    server.SocketSend(R"({"channel_message":{"channel_id":"c2","content":"not ours"}})");
    server.SocketSend(R"({"cid":"","channel_presence_event":{"channel_id":"c1","joins":[{"username":"guest"}]}})");
    server.SocketSend("null");
    server.SocketSend(R"({"error":{"code":3,"message":"M"}})");
    server.SocketSend(R"({ "status": 1 })");
    CatchUp();
    Await(channel->LeaveAsync("c1"));
    NextSent();
    EXPECT_EQ(sent, R"({"channel_leave":{"channel_id":"c1"}})");
    server.SocketSend(R"({"channel_message":{"channel_id":"c1","content":"too late"}})");
    CatchUp();

    EXPECT_THAT(events, ElementsAre("hello", "guest", HasSubstr("null"), "M", R"({ "status": 1 })"));
}

TEST_F(NakamaSocketClientTest, AJoinReplacesItsPredecessorAndARefusedOneLeavesNoTrace)
{
    Connect();
    Join("c1");
    const auto second = Join("c1");
    const auto refused = client.JoinChatAsync("vault", ChannelType::Group, false, true);
    Reply(NextSent(), R"("error":{"message":"no"})");

    EXPECT_THROW(Await(refused), KVSException);
    EXPECT_THAT(client.OpenChannels(), ElementsAre(second));
}

TEST_F(NakamaSocketClientTest, RepliesFindTheirRequestsInAnyOrderAndLateOnesNobody)
{
    Connect();
    const auto first = Say("1"), second = Say("2"), third = Say("3");
    const std::string firstId = NextSent(), secondId = NextSent(), thirdId = NextSent();
    Reply(thirdId, R"("channel_message_ack":{"message_id":"3"})");
    Reply(firstId, R"("channel_message_ack":{"message_id":"1"})");
    Reply(firstId, R"("channel_message_ack":{"message_id":"again"})");
    CatchUp();
    EXPECT_EQ(first.Result().value().MessageId, "1");
    EXPECT_EQ(third.Result().value().MessageId, "3");

    RunSeconds(9.9);
    EXPECT_FALSE(second.IsDone());
    RunSeconds(0.2);
    EXPECT_THAT([&] { second.Result(); },
                ThrowsMessage<Engine::TimeoutError>("The request with code " + secondId + " has timed out."));
    Reply(secondId, R"("error":{"message":"late"})");
    CatchUp();
    EXPECT_THAT(events, IsEmpty());
}

TEST_F(NakamaSocketClientTest, WhatWaitsFailsBeforeTheEndIsAnnounced)
{
    Connect();
    const auto channel = Join("c1");
    const auto waiting = Say("1");
    const std::string id = NextSent();
    bool failedBefore = false;
    client.Closed.Subscribe(owner, [&](const auto&) { failedBefore = waiting.IsDone(); });
    server.SocketClose(4000, "D");
    WaitForNetwork([&] { return !events.empty(); });

    EXPECT_THAT(events, ElementsAre("closed 4000 D"));
    EXPECT_TRUE(failedBefore);
    EXPECT_EQ(ErrorOf([&] { waiting.Result(); }), "Connection closed while waiting for response");
    EXPECT_EQ(ErrorOf([&] { channel->LeaveAsync("c1").Result(); }), "Socket is not connected.");
    EXPECT_THAT(client.OpenChannels(), SizeIs(1));

    Connect();
    Reply(id, R"("channel_message_ack":{})");
    CatchUp();
    RunSeconds(11);
    EXPECT_THAT(events, IsEmpty());
}

TEST_F(NakamaSocketClientTest, ASendThatFailsOrNeverEndsLeavesNothingWaiting)
{
    Connect();
    Engine::BaseDisposable caller;
    caller.Dispose();
    EXPECT_THROW(client.SendRequestAsync(SendChatMessageRequest{}, caller.Token()).Result(), Engine::Cancelled);

    server.SocketStopReading();
    const auto stuck = Say(std::string(12 << 20, 'x'));
    const auto behind = client.SendRequestAsync(LeaveChatRequest{"c"});
    RunSeconds(10.1);
    EXPECT_THROW(stuck.Result(), Engine::TimeoutError);
    EXPECT_EQ(ErrorOf([&] { behind.Result(); }), "The request has timed out.");
}

TEST_F(NakamaSocketClientTest, ConnectingAndDisconnectingHaveATimeLimit)
{
    Connect();
    server.SocketFallSilent();
    EXPECT_EQ(ErrorOf([&] { Finish(client.DisconnectAsync()); }), "Disconnect failed due to timeout.");

    server.Script(Engine::ScriptedAnswer::Silence());
    EXPECT_EQ(ErrorOf([&] { Finish(client.ConnectAsync(*session)); }), "Connection failed due to timeout.");
    EXPECT_EQ(client.SocketState(), WebSocketState::Connecting);
    EXPECT_THAT(events, ElementsAre("closed -1 "));
}

TEST_F(NakamaSocketClientTest, ConnectingAgainEndsTheOldConnectionAndSoDoesItsToken)
{
    Engine::BaseDisposable first, second;
    Connect(first.Token());
    const auto waiting = Say("1");
    Await(client.Socket().ConnectAsync(Credentials(), *session, {}, second.Token()));
    WaitForNetwork([&] { return server.ConnectionsOpen() == 1; });
    EXPECT_THROW(waiting.Result(), WebSocketException);

    first.Dispose();
    EXPECT_EQ(client.SocketState(), WebSocketState::Open);
    second.Dispose();
    WaitForNetwork([&] { return server.ConnectionsOpen() == 0; });
    EXPECT_THAT(events, ElementsAre("closed -1 ", "connected", "cancelled", "closed -1 "));
}

TEST_F(NakamaSocketClientTest, AHandlerThatConnectsAgainCutsNoEndingShort)
{
    const auto connectAgain = [this](const auto&) { client.ConnectAsync(*session).Forget(); };
    const auto isOpenAgain = [this] { return !events.empty() && events.back() == "connected"; };
    Connect();
    client.ReceivedError.Subscribe(owner, connectAgain);
    const auto waiting = Say("1");
    NextSent();
    server.SocketHangUp();
    WaitForNetwork(isOpenAgain);
    EXPECT_THAT(events, ElementsAre(HasSubstr("hung up"), "closed -1 ", "connected"));
    EXPECT_EQ(ErrorOf([&] { waiting.Result(); }), "Connection closed while waiting for response");

    client.Closed.Subscribe(owner, connectAgain);
    EXPECT_NO_THROW(Await(client.DisconnectAsync()));
    WaitForNetwork(isOpenAgain);
}

TEST_F(NakamaSocketClientTest, AChannelMayOutliveItsClient)
{
    Connect();
    const auto channel = Join("c1");
    const auto writing = channel->WriteMessageAsync("x");

    client.Dispose();

    EXPECT_THROW(writing.Result(), Engine::Cancelled);
    EXPECT_EQ(ErrorOf([&] { channel->WriteMessageAsync("y").Result(); }), "Socket is not connected.");
    EXPECT_THAT(events, IsEmpty());
}

} // namespace
} // namespace KorvaneServices
