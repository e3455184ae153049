/*
 * Sends requests through the pipeline to a scripted server, and checks what the caller gets, what
 * reached the server and what was logged. The small request types cover a plain route, a hashed
 * one, a cached one and one without an answer type. A test scripts answers, executes a request,
 * then reads the server's requests and the logger's lines. Failures behind the retry stage can be
 * tried again, and what still leaves it is logged and thrown to the caller. The diagnostics object
 * outlives a single test, so the fixture switches it off at the end.
 */
#include "KorvaneServices/Middleware/Middlewares.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Waits.h"
#include "Engine/Net/NetError.h"
#include "KorvaneServices/BackendTest.h"
#include "KorvaneServices/Http/HashedResponse.h"
#include "KorvaneServices/Logging/KVSDiagnostics.h"
#include "KorvaneServices/Nakama/ApiResponseException.h"
#include "KorvaneServices/Requests/Authentication.h"

namespace KorvaneServices {
namespace {

using namespace std::chrono_literals;
using namespace testing;
using Engine::ScriptedAnswer;

const std::string Stage = "Korvane.Services.Middleware.";

struct NumbersResponse : TypedResponse<std::vector<int>> {};

struct NumbersRequest : SessionRequest<NumbersResponse> {
    static constexpr Route route = Get("numbers");
};

struct CachedRequest : SessionRequest<NumbersResponse> {
    static constexpr Route route = Get("api/list").StaticCache();
    // Becomes the query `a=1`, so another value means another address and another cache entry.
    int A = 1;
};
KVS_RECORD(CachedRequest, (A, "a"))

struct Entry {
    OptionalText Hash;
};
BOOST_DESCRIBE_STRUCT(Entry, (), (Hash))

struct HashedRequest : SessionRequest<HashedResponse<Entry>> {
    static constexpr Route route = Get("hashed");
};

struct PlainRequest : SessionRequest<> {
    static constexpr Route route = Post("plain");
};

/// Waits one second, then two, then three.
struct GrowingRetries final : IRetrySettings {
    explicit GrowingRetries(int attempts) : attempts(attempts) {}
    int AttemptCount() const override { return attempts; }
    // Counts up on each call, so a settings object must not be shared by requests that expect to
    // start at one second.
    int GetNextRetryInterval() override { return ++waits * 1000; }

    int attempts;
    int waits = 0;
};

// Works on a copy with fresh settings: the caller's own request keeps its other fields and stays
// without these retries.
template <class R>
R WithAttempts(R request, int attempts)
{
    request.RetrySettings = std::make_shared<GrowingRetries>(attempts);
    return request;
}

class MiddlewaresTest : public BackendTest {
protected:
    // The instance is shared by the whole process, so diagnostics left on would also run in later
    // tests.
    ~MiddlewaresTest() override { diagnostics.Enabled = false; }

    // The tag sent with the latest request, or nothing if it had none. At least one request must
    // have arrived.
    OptionalText LastTag() const { return Engine::FindHeader(server.Requests().back().headers, "If-None-Match"); }

    std::array<int, 3> HttpCounts() const
    {
        return {diagnostics.HttpRequestsCount, diagnostics.HttpResponsesCount, diagnostics.HttpErrorsCount};
    }

    KVSDiagnostics& diagnostics = KVSDiagnostics::Instance();
    // After the host and a plus sign, the name is the percent-coded `/api/list?a=1`, which is the
    // address of a `CachedRequest` with its default `A`.
    const std::filesystem::path cacheFile = Folder() / "KorvaneServices/Cache/127.0.0.1+%2Fapi%2Flist%3Fa%3D1";
};

TEST_F(MiddlewaresTest, ARefusalIsLoggedOnItsWayOutAndReachesTheCallerAsTheGameKnowsIt)
{
    server.Script({.status = 404, .body = "no such numbers"});
    // Kept in a variable because its id is needed below to build the expected lines.
    const NumbersRequest request{session};

    EXPECT_THAT([&] { Execute(request); },
                Throws<Nakama::ApiResponseException>(AllOf(Field(&Nakama::ApiResponseException::StatusCode, 404),
                                                           Field(&Nakama::ApiResponseException::GrpcStatusCode, -1),
                                                           Property(&std::exception::what, StrEq("no such numbers")))));
    const std::string id = "{" + request.RequestId + "}";
    // The match is exact: one line for the message, one for the answer and one for the failure, in
    // that order, with the authorization and the server key masked.
    EXPECT_THAT(logger->lines,
                ElementsAre("debug: " + Stage + "WebApiSendMiddleware: " + id + " SENDING MESSAGE: GET " +
                                server.Url("/numbers") +
                                "\nNo body\nHeaders: [Authorization, ***], [X-Serverkey, ***], [X-Appkey, KEY], "
                                "[X-SDK-Version, 1.1.52]",
                            "debug: " + Stage + "ResponseParseMiddleware: " + id +
                                " RECEIVED MESSAGE: (NotFound) no such numbers",
                            "exception: Code 404: Not Found\nContent: no such numbers"));
}

TEST_F(MiddlewaresTest, AnAnswerThatIsOfNoUseIsAClearError)
{
    server.Script({.body = "[1, 2"});
    EXPECT_THAT([&] { Execute(NumbersRequest{}); }, ThrowsMessage<Engine::JsonError>(HasSubstr("server's answer")));
    // The answer is reported before its body is turned into numbers, so a broken body can still be
    // seen in the log.
    EXPECT_THAT(logger->lines, Contains(EndsWith("RECEIVED MESSAGE: (OK) [1, 2")));

    // Nesting this deep must end as an ordinary error, and not exhaust the stack of a reader that
    // recurses for each bracket.
    server.Script({.body = std::string(100'000, '[')});
    EXPECT_THROW(Execute(NumbersRequest{}), Engine::JsonError);
    // Nine bytes are promised and three are sent. `[1]` alone would be valid JSON, so only the
    // length shows that the answer was cut.
    server.Script(ScriptedAnswer::Raw("HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n[1]"));
    EXPECT_THROW(Execute(NumbersRequest{}), Engine::NetError);
    // Valid JSON, but it leaves no list whose entries could be hashed.
    server.Script({.body = "null"});
    EXPECT_THAT([&] { Execute(HashedRequest{}); }, ThrowsMessage<KVSException>(HasSubstr("no list")));

    // On a route without caching, "not modified" is no failure: the caller gets a response without
    // a result.
    server.Script({.status = 304});
    EXPECT_EQ(Execute(NumbersRequest{}).Result, std::nullopt);
}

TEST_F(MiddlewaresTest, EveryFailureBehindTheRetryStageIsTriedAgainUnderOneId)
{
    // Four different failures come before the good answer: a refusal, a body that is not JSON, an
    // empty body, and bytes that are not HTTP. Five attempts are just enough.
    server.Script({.status = 500});
    server.Script({.body = "rubbish"});
    server.Script({.body = ""}); // nothing to hash
    server.Script(ScriptedAnswer::Raw("rubbish\r\n\r\n"));
    server.Script({.body = "[{}]"});
    const HashedRequest request = WithAttempts(HashedRequest{}, 5);

    EXPECT_TRUE(HasHash(Execute(request)));
    EXPECT_THAT(logger->lines, Contains(HasSubstr("{" + request.RequestId + "} SENDING")).Times(5));
    // Failures that a later attempt mends leave no error or exception line.
    EXPECT_THAT(logger->lines, Each(StartsWith("debug")));
    // The waits after the four failures are 1, 2, 3 and 4 seconds, ten in all. The fifth attempt
    // succeeds, so no wait follows it.
    EXPECT_NEAR(Engine::Clock::RealTime(), 1 + 2 + 3 + 4, 0.5);
}

TEST_F(MiddlewaresTest, WhenAllAttemptsFailTheCallerGetsAllTheirErrors)
{
    server.AnswerWith([](const Engine::ReceivedRequest&) { return ScriptedAnswer{.status = 500, .body = "down"}; });
    const std::string refusal = "Code 500: Internal Server Error\nContent: down";

    EXPECT_THAT([&] { Execute(WithAttempts(PlainRequest{}, 2)); },
                Throws<RetryExceededException>(Field(&RetryExceededException::Errors, SizeIs(2))));
    // The retry stage logs the text of both errors, while the exception's own line below has only
    // the general message.
    EXPECT_THAT(logger->lines, Contains("error: " + Stage + "RetryMiddleware: Exceeded max retry attempts. Errors: " +
                                        refusal + ", " + refusal));
    EXPECT_EQ(logger->lines.back(), "exception: Exceeded max retry attempts.");

    // Zero attempts still send the request once. The link request has nothing to link and is
    // refused before sending, despite its five attempts, so the server sees 2 + 1 + 0 = 3
    // requests.
    EXPECT_THROW(Execute(WithAttempts(PlainRequest{}, 0)), RetryExceededException);
    EXPECT_THROW(Execute(WithAttempts(LinkRequest{}, 5)), ArgumentNullException);
    EXPECT_THAT(server.Requests(), SizeIs(3));
}

TEST_F(MiddlewaresTest, ATimeOutIsAnErrorAndIsTriedAgain)
{
    // The server never answers, so only the request's own limit can end a call.
    server.AnswerWith([](const Engine::ReceivedRequest&) { return ScriptedAnswer::Silence(); });
    PlainRequest request;
    request.Timeout = 50ms;

    EXPECT_THROW(Execute(request), Engine::TimeoutError);
    // The copy keeps the 50 ms limit. One message from the call above and two from this one make
    // the three `SENDING` lines.
    EXPECT_THROW(Execute(WithAttempts(request, 2)), RetryExceededException);
    EXPECT_THAT(logger->lines, Contains(HasSubstr("SENDING")).Times(3));
}

TEST_F(MiddlewaresTest, ACancelledCallEndsAtOnceAndIsNotTriedAgain)
{
    // Covers two moments of cancelling: while the answer is still awaited, and during the pause
    // before the second attempt.
    for (const ScriptedAnswer& answer : {ScriptedAnswer::Silence(), ScriptedAnswer{.status = 500}}) {
        server.Script(answer);
        // Counts the request about to be sent, since the server's list keeps growing over both
        // rounds.
        const size_t sent = server.Requests().size() + 1;
        Engine::BaseDisposable caller;
        const ResponseTask task = Begin(ToAnyRequest(WithAttempts(PlainRequest{}, 5)), caller.Token());
        // Cancelling too early would test neither moment. For the silent answer it is enough that
        // the request arrived. For the refusal, the last line must be the report of status 500,
        // which ends right after the bracket because the body is empty.
        Engine::WaitForNetwork([&] {
            return server.Requests().size() == sent && (answer.silent || logger->lines.back().ends_with("Error) "));
        });

        caller.Dispose();

        EXPECT_THROW(task.Result(), Engine::Cancelled);
        // A token that is already cancelled stops a new call before anything is sent.
        EXPECT_THROW(Begin(ToAnyRequest(PlainRequest{}), caller.Token()).Result(), Engine::Cancelled);
        // The first retry would come after one second, so five seconds are enough to reveal one
        // that survived the cancelling.
        RunSeconds(5);
        EXPECT_THAT(server.Requests(), SizeIs(sent));
    }
    EXPECT_THAT(logger->lines, Each(StartsWith("debug")));
}

TEST_F(MiddlewaresTest, ACachedAnswerOutlivesARestart)
{
    // The header's name is in lower case here and in mixed case elsewhere, and both must be found.
    // The quotes belong to the tag and must come back unchanged.
    server.Script({.body = "[1,2]", .headers = {{"etag", "\"T\""}}});
    Execute(CachedRequest{});
    EXPECT_EQ(LastTag(), std::nullopt);
    // Pausing is what makes the cache write its file, which the next check reads.
    loop.SetPaused(true);
    loop.SetPaused(false);
    EXPECT_EQ(Engine::ReadFile(cacheFile), R"({"ETag":"\"T\"","Object":"[1,2]"})");

    // The new stage has nothing in memory, so the tag and the numbers below can only come from the
    // file.
    Restart();
    server.Script({.status = 304});
    EXPECT_THAT(Execute(CachedRequest{}).Result, Optional(ElementsAre(1, 2)));
    EXPECT_EQ(LastTag(), "\"T\"");

    // Neither a refusal, nor a broken answer, nor one without a tag takes its place.
    server.Script({.status = 500, .body = "[]", .headers = {{"ETag", "U"}}});
    server.Script({.body = "[", .headers = {{"ETag", "V"}}});
    server.Script({.body = "[3]"});
    // Three attempts use up the three answers. The caller gets the last one, but it is not stored.
    EXPECT_THAT(Execute(WithAttempts(CachedRequest{}, 3)).Result, Optional(ElementsAre(3)));
    // A missing tag is logged as an error, although the call itself succeeds.
    EXPECT_EQ(logger->lines.back(), "error: " + Stage + "StaticCachingMiddleware: NumbersResponse: No ETag");
    // The stored answer is still the first one, so "not modified" yields 1 and 2, and not 3.
    server.Script({.status = 304});
    EXPECT_THAT(Execute(CachedRequest{}).Result, Optional(ElementsAre(1, 2)));

    Execute(CachedRequest{.A = 2});
    EXPECT_EQ(LastTag(), std::nullopt);
}

TEST_F(MiddlewaresTest, WhatNoPauseHasWrittenIsWrittenAtTheEnd)
{
    server.Script({.body = "[1]", .headers = {{"ETag", "T"}}});
    Execute(CachedRequest{});
    // A plain file where the folder should be makes the write during the pause fail, which is
    // logged once.
    Engine::WriteFile(cacheFile.parent_path(), "a file in the folder's place");
    loop.SetPaused(true);
    loop.SetPaused(false);
    EXPECT_EQ(log.Take("KorvaneServices/Cache"), 1);
    remove(cacheFile.parent_path());

    // With the obstacle gone, ending the old stage writes the entry that the pause could not, and
    // the new stage reads it.
    Restart();

    server.Script({.status = 304});
    EXPECT_THAT(Execute(CachedRequest{}).Result, Optional(ElementsAre(1)));
}

TEST_F(MiddlewaresTest, WithoutAStoredBodyNoTagIsSentAndNotModifiedIsAnError)
{
    // The first four files cannot be used: empty, no entry, cut off, and a tag with a line break,
    // which no header may hold. They are gone after the call. The last one reads as an entry
    // without a body and stays.
    const std::pair<const char*, bool> filesAndWhetherKept[] = {{"", false},
                                                                {"null", false},
                                                                {"{\"ETag", false},
                                                                {R"({"ETag":"T\n","Object":"[]"})", false},
                                                                {R"({"ETag":"T","Object":null})", true}};
    for (const auto& [file, kept] : filesAndWhetherKept) {
        SCOPED_TRACE(file);
        Engine::WriteFile(cacheFile, file);
        // The file is written first, so that the new stage finds it.
        Restart();
        server.Script({.status = 304});

        // The server claims that nothing changed, but there is no body to fall back on, so the
        // call must fail and not return an empty result.
        EXPECT_THAT([&] { Execute(CachedRequest{}); }, ThrowsMessage<KVSException>(HasSubstr("no earlier answer")));
        EXPECT_EQ(LastTag(), std::nullopt);
        EXPECT_EQ(exists(cacheFile), kept);
    }
}

TEST_F(MiddlewaresTest, DiagnosticsCountOnlyWhileEnabled)
{
    // Earlier tests in the same process may have counted on the shared instance.
    diagnostics.HttpRequestsCount = diagnostics.HttpResponsesCount = diagnostics.HttpErrorsCount = 0;
    Execute(PlainRequest{});
    EXPECT_THAT(HttpCounts(), ElementsAre(0, 0, 0));

    diagnostics.Enabled = true;
    // An exception from a subscriber must neither change the outcome of the call nor stop the
    // counting. It goes to the engine's log, once for each of the two messages.
    diagnostics.HttpRequestSent.Subscribe(owner, [](auto&&...) { throw std::runtime_error("a careless tool"); });
    server.Script({.status = 404});
    EXPECT_THROW(Execute(PlainRequest{}), Nakama::ApiResponseException);
    // A refusal counts as a response and as an error.
    EXPECT_THAT(HttpCounts(), ElementsAre(1, 1, 1));
    server.Script(ScriptedAnswer::Raw("rubbish\r\n\r\n"));
    EXPECT_THROW(Execute(PlainRequest{}), Engine::NetError);
    // Bytes that are not HTTP add a request, but neither a response nor an error.
    EXPECT_THAT(HttpCounts(), ElementsAre(2, 1, 1));
    EXPECT_EQ(log.Take("a careless tool"), 2);
}

TEST_F(MiddlewaresTest, NoSecretShowsInTheLogOrTheDiagnostics)
{
    // The subscribers write into the logger's own list, so one check at the end covers the log and
    // the diagnostics together.
    std::vector<std::string>& seen = logger->lines;
    diagnostics.Enabled = true;
    diagnostics.HttpRequestSent.Subscribe(owner, [&](const std::string&, const Engine::HttpRequest& request) {
        // The first header is the one with the authorization. `at` throws if there are no headers.
        seen.push_back(request.url + request.body.value_or("") + request.headers.at(0).value);
    });
    diagnostics.HttpResponseReceived.Subscribe(
        owner, [&](const std::string&, const DiagHttpResponseMessage& response) { seen.push_back(response.Content); });
    diagnostics.HttpErrorReceived.Subscribe(
        owner, [&](const std::string&, const std::exception_ptr& error) { seen.push_back(MessageOf(error)); });

    // The password has a quote and a backslash, which are escaped in the body. A mask that stopped
    // at the first quote would show the rest.
    const AnyAuthInfo ways[] = {DeviceAuthInfo{"SECRET"},
                                CustomAuthInfo{"SECRET"},
                                GoogleAuthInfo{"SECRET"},
                                EmailAuthInfo{"SECRET@home", "\"SECRET\\"},
                                FacebookInstantGameAuthInfo{"SECRET"},
                                GameCenterAuthInfo{"b", "SECRET1", "u", "SECRET2", "SECRET3", "9"}};
    for (const AnyAuthInfo& way : ways) {
        server.Script({.body = R"({"created":true, "Token" : "SECRET4","refresh_token":"SECRET5"})"});
        // Masking concerns only what is shown: the caller receives the real token, even under a
        // key spelled `Token`.
        EXPECT_EQ(Execute(AuthenticateRequest{.AuthInfo = way}).Session().value().Token, "SECRET4");
        Execute(LinkRequest{session, way});
    }
    // This answer is the token itself, without JSON around it, so there is no key to tell that it
    // is secret.
    server.Script({.body = "SECRET6"});
    EXPECT_EQ(Execute(ForceLinkRequest{session, "name", "SECRET7"}).AuthorizationToken(), "SECRET6");
    // The brackets inside the strings would mislead a mask that merely counts brackets. The wallet
    // must remain readable, so masking everything is no way out.
    server.Script({.body = R"({"devices":[{"id":"SECRET","vars":{"]":"}"}}],"custom_id":"SECRET","wallet":"open"})"});
    Execute(PlainRequest{session});
    EXPECT_THAT(seen.back(), HasSubstr(R"("wallet":"open")"));

    // Answers that are broken off, and refusals that repeat what they were sent.
    server.Script({.body = R"({"token":"SECRET8)"});
    EXPECT_THROW(Execute(AuthenticateRequest{.AuthInfo = ways[0]}), Engine::JsonError);
    server.Script({.status = 409, .body = "G:SECRET is taken"});
    EXPECT_THROW(Execute(ForceLinkRequest{session, "name", "G:SECRET"}), Nakama::ApiResponseException);
    // Mixes a lone quote, a value from the request, the session's token, the server key and a
    // token that was never sent.
    const std::string echo = "5\" of SECRET with " + session->AuthToken() + " and server-key: {\"token\":\"SECRET9\"}";
    server.AnswerWith([=](const Engine::ReceivedRequest&) { return ScriptedAnswer{.status = 401, .body = echo}; });
    // The caller sees the refusal word for word, and only the logged copy is masked.
    EXPECT_EQ(Engine::ErrorOf([&] { Execute(LinkRequest{session, ways[0]}); }), echo);
    // Here the refusals also pass through the retry stage's list of errors, which must be masked
    // as well.
    EXPECT_THROW(Execute(WithAttempts(LinkRequest{session, ways[0]}, 2)), RetryExceededException);

    // A refusal that nobody waits for goes to the engine's log.
    Begin(ToAnyRequest(LinkRequest{session, ways[0]})).Forget();
    RunUntil([&] { return !log.Messages().empty(); });
    // Added to the list so that the final check covers the engine's log too.
    seen.push_back(log.Messages().back().text);
    EXPECT_EQ(log.Take("A task failed: 5\" of ***"), 1);

    EXPECT_THAT(seen, Each(Not(AnyOf(HasSubstr("SECRET"), HasSubstr(session->AuthToken()), HasSubstr(ServerKey),
                                     HasSubstr("c2VydmVyLWtleTo=")))));
    // Proves that the bodies were recorded with masks, since an empty list would pass the check
    // above.
    EXPECT_THAT(seen, Contains(HasSubstr(R"({"email":"***","password":"***"})")));
}

TEST_F(MiddlewaresTest, TheRefreshStageRenewsASessionInItsLastFiveMinutes)
{
    struct Renewal final : ISessionRefreshProvider {
        Engine::Task<> Refresh(std::shared_ptr<Session> session) override
        {
            // Finishes a frame later, so the stage has to wait for the renewal before it lets the
            // request go on.
            co_await Engine::NextFrame();
            session->Refresh(token, "");
        }
        std::string token = TokenWith(R"({"exp":5000000000,"usn":"n","uid":"u"})");
    };
    // A pipeline of its own, as the usual one lacks the refresh stage. That stage must come before
    // sending, because the header is built from the session's token.
    auto& pipeline = owner.AddDisposable(Engine::Make<MiddlewarePipeline>());
    pipeline.AddMiddleWare(Engine::Make<SessionRefreshMiddleware>());
    pipeline.AddMiddleWare(Engine::Make<WebApiSendMiddleware>());
    const std::string old = session->AuthToken();
    session->Refresh(old, old);
    PlainRequest request{session};
    request.ServerInfo = Credentials();
    request.SessionRefreshProvider = std::make_shared<Renewal>();

    // The limit is 300 seconds: with 301 left the old token is sent, with 299 the new one. The
    // renewal changes the shared session, so its case must come last.
    for (const auto& [left, token] : {std::pair(301s, old), std::pair(299s, Renewal().token)}) {
        Engine::Clock::SetUtcNow(session->ExpireTime() - left);
        Finish(pipeline.Run(ToAnyRequest(request)));
        EXPECT_EQ(Engine::FindHeader(server.Requests().back().headers, "Authorization"), "Bearer " + token);
    }
}

} // namespace
} // namespace KorvaneServices
