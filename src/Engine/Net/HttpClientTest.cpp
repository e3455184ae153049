/*
 * Runs HttpClient against a real server on the loopback address and checks both ends: what the
 * caller gets, and what the server received. A test scripts answers first, then sends; a scripted
 * answer serves one request, and once none is left the server answers 200. Failures come out of
 * Send as exceptions. Connection counts show what an answer can't: reuse, refusal before
 * connecting, and the end of a cancelled transfer.
 */
#include "Engine/Net/HttpClient.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Core/Waits.h"
#include "Engine/Net/Gzip.h"
#include "Engine/Net/LoopbackServer.h"
#include "Engine/Net/NetError.h"

namespace Engine {
namespace {

using namespace std::chrono_literals;
using namespace std::string_literals;
using namespace testing;

class HttpClientTest : public EngineTest {
protected:
    HttpResponse Send(HttpRequest request) { return Finish(client.SendAsync(std::move(request))); }

    LoopbackServer server;
    HttpClient& client = owner.AddDisposable(Make<HttpClient>());
};

TEST_F(HttpClientTest, ARequestArrivesAsItWasWrittenAndAnyStatusIsAnAnswer)
{
    server.Script({.status = 404, .body = Gzip("nobody"), .headers = {{"Content-Encoding", "gzip"}, {"ETag", "7"}}});

    // The escaped slash and the dots must reach the server untouched; curl, left to itself, would
    // shorten the path to "/c".
    const HttpResponse response = Send({.method = "DELETE",
                                        .url = server.Url("/a%2Fb/../c?d=1"),
                                        .headers = {{"X-Full", "yes"}, {"X-Empty", ""}},
                                        .body = "Hello",
                                        .gzipBody = true});

    EXPECT_EQ(response.status, 404);
    EXPECT_EQ(response.reason, "Not Found");
    EXPECT_EQ(response.body, "nobody");
    EXPECT_EQ(FindHeader(response.headers, "etag"), "7");
    const ReceivedRequest request = server.Requests().at(0);
    EXPECT_EQ(request.method + " " + request.path + " " + request.query, "DELETE /a%2Fb/../c d=1");
    EXPECT_EQ(request.body, "Hello");
    // The caller's headers come after curl's first two, and packing appends its own behind them.
    // The exact list also proves that no Accept, Content-Type or Expect slips in.
    EXPECT_THAT(request.headers, ElementsAre(FieldsAre("Host", _), FieldsAre("Accept-Encoding", "gzip, deflate"),
                                             FieldsAre("X-Full", "yes"), FieldsAre("X-Empty", ""),
                                             FieldsAre("Content-Encoding", "gzip"), FieldsAre("Content-Length", _)));
}

TEST_F(HttpClientTest, RequestsInARowShareAConnectionWithOrWithoutTls)
{
    LoopbackServer plain(LoopbackServer::Security::None);
    for (int i = 0; i < 5; ++i) {
        // Taking turns proves that a connection survives while another is used. The POST has no
        // body, so it covers the empty one sent in its place.
        Send({.method = "POST", .url = server.Url("/")});
        Send({.url = plain.Url("/")});
    }
    EXPECT_EQ(server.ConnectionsAccepted(), 1);
    EXPECT_EQ(plain.ConnectionsAccepted(), 1);
}

TEST_F(HttpClientTest, AHostileServerGivesAClearError)
{
    // The fourth answer promises 9 bytes and gives 4, hence 5 remaining. Those with 1 << 30 blanks
    // must be broken off long before their end.
    const struct {
        ScriptedAnswer answer;
        const char* error;
    } cases[] = {
        {ScriptedAnswer::Raw("\x01rubbish\r\n\r\n"), "no HTTP"},
        {ScriptedAnswer::HangUp(), "Empty reply"},
        {ScriptedAnswer::Raw("HTTP/1.1 200 OK\r\nContent-Le"), "ends within its headers"},
        {ScriptedAnswer::Raw("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nhalf"), "5 bytes remaining"},
        {ScriptedAnswer::Raw("HTTP/1.1 200 OK\r\n\r\n", 1 << 30), "larger than 32 MiB"},
        {ScriptedAnswer::Raw("HTTP/1.1 200 OK\r\nX-Endless:", 1 << 30), "has failed"},
        {{.body = Gzip(std::string(HttpClient::LargestAnswer + 1, '0')), .headers = {{"Content-Encoding", "gzip"}}},
         "larger than 32 MiB"},
        {{.body = "not packed", .headers = {{"Content-Encoding", "gzip"}}}, "unencoding"},
    };
    for (const auto& [answer, error] : cases) {
        server.Script(answer);
        // The message may name the server but not the query, which could hold a secret.
        EXPECT_THAT([&] { Send({.url = server.Url("/?token=secret")}); },
                    ThrowsMessage<NetError>(AllOf(HasSubstr(error), HasSubstr("127.0.0.1"), Not(HasSubstr("secret")))));
    }
    EXPECT_EQ(Send({.url = server.Url("/")}).status, 200);
}

TEST_F(HttpClientTest, NothingIsSentToAServerThatCannotProveItsName)
{
    using enum LoopbackServer::Security;
    for (const auto security : {UnknownIssuer, OtherHost, Expired}) {
        LoopbackServer impostor(security);
        EXPECT_THAT([&] { Send({.url = impostor.Url("/")}); }, ThrowsMessage<NetError>(HasSubstr("certificate")));
        EXPECT_THAT(impostor.Requests(), IsEmpty());
    }
}

TEST_F(HttpClientTest, WhatWouldBreakOutOfItsLineIsRefused)
{
    // The s suffix keeps the NUL, which would otherwise end the string after "1".
    for (const HttpHeader& header :
         HttpHeaders{{"A", "1\r\nB: 2"}, {"A", "1\n"}, {"A", "1\0"s}, {"A: 1", ""}, {"", ""}})
        EXPECT_THROW(Send({.url = server.Url("/"), .headers = {header}}), std::invalid_argument);
    EXPECT_THROW(Send({.method = "GET / HTTP/1.1\r\n", .url = server.Url("/")}), std::invalid_argument);
    EXPECT_THROW(Send({.url = "file:///etc/hosts"}), NetError);
    EXPECT_EQ(server.ConnectionsAccepted(), 0);
}

TEST_F(HttpClientTest, AHeaderThatWasReceivedCanBeSentBack)
{
    // The carriage return becomes a blank on arrival; kept, it would make the second request fail
    // with `std::invalid_argument`.
    server.Script({.headers = {{"ETag", "a\rb"}}});
    const std::string tag = FindHeader(Send({.url = server.Url("/")}).headers, "ETag").value();

    Send({.url = server.Url("/"), .headers = {{"If-None-Match", tag}}});

    EXPECT_EQ(FindHeader(server.Requests().back().headers, "If-None-Match"), "a b");
}

TEST_F(HttpClientTest, SilenceEndsInATimeOut)
{
    // One silence has to do for both requests. For curl a timeout of 0 means no limit, but here it
    // must fail before it uses up the script, or the second request would get a 200.
    server.Script(ScriptedAnswer::Silence());
    EXPECT_THROW(Send({.url = server.Url("/"), .timeout = 0ms}), TimeoutError);
    EXPECT_THROW(Send({.url = server.Url("/"), .timeout = 100ms}), TimeoutError);
}

TEST_F(HttpClientTest, AStalledRequestHoldsUpNoOtherAndEndsAtOnceWhenCancelled)
{
    server.Script(ScriptedAnswer::Silence());
    server.Script(ScriptedAnswer::Silence());
    BaseDisposable caller;
    const auto cancelled = client.SendAsync({.url = server.Url("/"), .timeout = 1h}, caller.Token());
    const auto outlived = client.SendAsync({.url = server.Url("/"), .timeout = 1h});
    // Both must have taken their silence before the third request goes out, or that one would get
    // it.
    WaitForNetwork([&] { return server.Requests().size() == 2; });
    EXPECT_EQ(Send({.url = server.Url("/")}).status, 200);

    caller.Dispose();
    EXPECT_THROW(cancelled.Result(), Cancelled);
    // Three connections were open. The cancelled one goes; the stalled one and the idle one of the
    // third request stay.
    WaitForNetwork([&] { return server.ConnectionsOpen() == 2; });

    client.Dispose();
    EXPECT_THROW(outlived.Result(), Cancelled);
    WaitForNetwork([&] { return server.ConnectionsOpen() == 0; });
}

} // namespace
} // namespace Engine
