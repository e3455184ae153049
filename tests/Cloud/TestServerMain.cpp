#include "Engine/Core/Files.h"
#include "Engine/Records/Json.h"
#include "KorvaneServices/TestServer.h"

#include <unistd.h>

#include <iostream>

/// Serves until it is interrupted. Standard output is the configuration that leads a game to it.
int main()
{
    using Engine::JsonValue;
    using KorvaneServices::TestServer;

    // Plain HTTP, for the certificates of a loopback server never leave its process.
    const TestServer server(TestServer::Security::None);

    auto section = Engine::FromJson<JsonValue>(Engine::Content::Read("sections/CloudFeatures.json"), "CloudFeatures");
    section.Set("ProdUri", server.Url());
    section.Set("ServerKey", TestServer::ServerKey);
    section.Set("CustomDeviceID", "one-player-on-two-devices");
    const JsonValue config = JsonValue::Object{{"game_settings", JsonValue::Object{{"CloudFeatures", section}}}};

    std::cerr << "Serving at " << server.Url()
              << " until Ctrl+C. Put this into each --data folder, as remote-config.json:\n";
    std::cout << Engine::ToJson(config, {.indented = true}) << std::endl;
    pause();
}
