/*
 * Tests the client from outside: its defaults, its app keys, the failures that it announces and
 * its end. The tests work on the `server`, `config` and `logger` of the fixture's base, and call
 * `Restart` where a changed configuration is to take effect. What the client announces is gathered
 * in `failures`, apart from what a caller catches.
 */
#include "KorvaneServices/KorvaneServices.h"

#include "Engine/Core/Application.h"
#include "Engine/Storage/DeviceId.h"
#include "KorvaneServices/BackendTest.h"
#include "KorvaneServices/Nakama/KVSInject.h"

namespace KorvaneServices {
namespace {

using namespace testing;

struct PingRequest : Request<TypedResponse<std::string>> {
    static constexpr Route route = Get("api/{AppKey}/ping");
};

class KorvaneServicesTest : public BackendTest {
protected:
    KorvaneServicesTest()
    {
        OnRequestException().Subscribe(owner, [this](const std::exception_ptr& error) { failures.push_back(error); });
    }

    std::vector<std::exception_ptr> failures;
};

TEST_F(KorvaneServicesTest, WhatTheConfigurationLeavesOutHasADefault)
{
    config = {.AppKey = "KEY", .Logger = logger};
    Restart();
    const Nakama::IKorvaneServices& services = *Nakama::KVSInject::Services;
    EXPECT_EQ(services.AppVersion(), Engine::Application::Version());
    EXPECT_EQ(services.DeviceId(), Engine::DeviceId());
    // Neither callback is configured, and the sum checks both at once.
    EXPECT_EQ(services.GetLevel() + services.GetPlayingTime(), 0);
    EXPECT_THAT(logger->lines, ElementsAre("warning: Idfa not specified."));

    config.Idfa = "00000000-0000-0000-0000-000000000000";
    Restart();
    EXPECT_EQ(Instance().Idfa(), "");
    // The zeros are not empty when the warning is decided, so the line from the first start is
    // still the only one.
    EXPECT_THAT(logger->lines, SizeIs(1));
}

TEST_F(KorvaneServicesTest, RequestsKeepTheFirstAppKey)
{
    // The client is already running, so this call changes nothing.
    Initialize(owner, {.AppKey = "SECOND"});
    ChangeAppKey("THIRD");
    PingRequest request;
    request.ServerInfo = Credentials();
    server.Script({.body = "\"pong\""});

    // For a `std::string` the answer is not parsed, so the JSON quotes stay in the result.
    EXPECT_EQ(Finish(ExecuteRequestAsync(request)).Result, "\"pong\"");
    EXPECT_EQ(GetRequiredAppKey(), "THIRD");
    EXPECT_EQ(server.Requests().at(0).path, "/api/KEY/ping");
}

TEST_F(KorvaneServicesTest, NothingRunsWithoutAnAppKey)
{
    config.AppKey = "";
    EXPECT_THAT([&] { Restart(); }, ThrowsMessage<ArgumentNullException>(HasSubstr("AppKey")));

    // The failed restart has left no client, so the request is turned away before it reaches the
    // pipeline. That is why `failures` stays empty.
    EXPECT_EQ(Engine::ErrorOf([&] { Execute(PingRequest()); }), "KorvaneServices are not initialized!");
    EXPECT_EQ(Engine::ErrorOf(GetRequiredAppKey), "AppKey is null or empty.");
    EXPECT_THAT(failures, IsEmpty());
}

TEST_F(KorvaneServicesTest, ThereIsNoDefaultServer)
{
    PingRequest withEmptyHost;
    withEmptyHost.SetServerInfo("https", "", 443, "key");
    // One request has no server at all, the other has one with an empty host. Both must fail with
    // the same message, and before any sending is logged.
    for (const PingRequest& request : {PingRequest(), withEmptyHost})
        EXPECT_THAT([&] { Finish(ExecuteRequestAsync(request)); },
                    ThrowsMessage<ArgumentNullException>(StartsWith("ServerInfo is not set in request!")));
    EXPECT_THAT(logger->lines, Each(Not(HasSubstr("SENDING"))));
}

TEST_F(KorvaneServicesTest, AFailureIsAnnouncedOnceAndThenGoesToItsCaller)
{
    server.Script({.status = 500});
    try {
        Execute(PingRequest());
        FAIL();
    } catch (const std::runtime_error&) {
        // Exception pointers are equal only if they refer to the same exception object, so this
        // proves both that it was announced once and that the caller got that very one.
        EXPECT_TRUE(failures == std::vector{std::current_exception()});
    }
}

TEST_F(KorvaneServicesTest, RequestsEndWithTheClient)
{
    // The server never answers, so the request is still running when the client ends.
    server.Script(Engine::ScriptedAnswer::Silence());
    const ResponseTask task = Begin(ToAnyRequest(PingRequest()));
    // Without this wait, the client could end before the request has gone out.
    Engine::WaitForNetwork([&] { return !server.Requests().empty(); });

    run.Reset();

    EXPECT_THROW(task.Result(), Engine::Cancelled);
    // The request ended by cancellation, which is not announced.
    EXPECT_THAT(failures, IsEmpty());
    EXPECT_FALSE(IsInitialized());
}

} // namespace
} // namespace KorvaneServices
