#pragma once

#include "Engine/Core/EngineTest.h"
#include "Engine/Net/LoopbackServer.h"
#include "KorvaneServices/Http/ExecuteRequest.h"
#include "KorvaneServices/KorvaneServicesConfig.h"
#include "KorvaneServices/Logging/FakeLogger.h"

namespace KorvaneServices {

/// A token with these claims, as a server would make it but for the signature.
std::string TokenWith(std::string_view claims);

/// The base of tests that talk to the backend: a running client, a data folder, a server, and a signed-in player.
class BackendTest : public Engine::EngineTest {
public:
    static constexpr const char* ServerKey = "server-key";

    BackendTest();

    /// Ends the client, and starts a new one with `config` on the same data folder.
    void Restart();

    ServerCredentials Credentials() const;

    /// Addresses the request to the test's server.
    ResponseTask Begin(std::shared_ptr<AnyRequest> request, Engine::CancellationToken token = {});

    /// The same, and runs frames until the answer is there.
    template <class R>
    typename R::Response Execute(R request)
    {
        return static_cast<typename R::Response&>(*Finish(Begin(ToAnyRequest(std::move(request)))));
    }

    Engine::LoopbackServer server;
    const std::shared_ptr<FakeLogger> logger = std::make_shared<FakeLogger>();
    const std::shared_ptr<Session> session;
    KorvaneServicesConfig config;

    /// What the client lasts as long as.
    Engine::Owned<Engine::BaseDisposable> run{owner};
};

} // namespace KorvaneServices
