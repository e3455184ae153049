/*
 * Sets up what tests of the backend share: a session with a made-up token, a config with fixed
 * answers, and requests that go to the test's own server. `Restart` begins a new run with the same
 * config and leaves the session as it is.
 */
#include "KorvaneServices/BackendTest.h"

#include "Engine/Core/Base64.h"
#include "Engine/Storage/DataFolder.h"
#include "KorvaneServices/KorvaneServices.h"

namespace KorvaneServices {

std::string TokenWith(std::string_view claims)
{
    std::string payload = Engine::Base64::Encode(claims);
    // Tokens use the URL form of Base64, without padding. The 10 bytes of {"exp":12} give 16
    // characters, of which the two at the end are dropped.
    std::erase(payload, '=');
    std::ranges::replace(payload, '+', '-');
    std::ranges::replace(payload, '/', '_');
    return "head." + payload + ".signature";
}

BackendTest::BackendTest()
    : session(std::make_shared<Session>(TokenWith(R"({"exp":4000000000,"usn":"warden","uid":"u1"})"), "", false)),
      config{.AppKey = "KEY",
             .AppVersion = "1.2.3",
             .DeviceId = "this-device",
             .Idfa = "ad-id",
             .GetLevel = [] { return 12; },
             .GetPlayingTime = [] { return 3600; },
             .Logger = logger}
{
    Start<Engine::DataFolder>(Folder());
    Restart();
}

void BackendTest::Restart()
{
    run = Engine::Make<Engine::BaseDisposable>();
    Initialize(*run, config);
}

ServerCredentials BackendTest::Credentials() const
{
    return {.Host = server.Host, .Port = server.Port(), .Scheme = server.Scheme(), .ServerKey = ServerKey};
}

ResponseTask BackendTest::Begin(std::shared_ptr<AnyRequest> request, Engine::CancellationToken token)
{
    // Set before the request starts, so that it goes to the test server.
    request->Settings().ServerInfo = Credentials();
    return ExecuteAnyRequestAsync(std::move(request), token);
}

} // namespace KorvaneServices
