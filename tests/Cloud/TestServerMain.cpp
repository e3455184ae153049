#include "Engine/Core/Files.h"
#include "Engine/Core/Random.h"
#include "Engine/Records/Json.h"
#include "KorvaneServices/TestServer.h"

#include <unistd.h>

#include <csignal>
#include <iostream>

namespace {

using Engine::JsonValue;
using KorvaneServices::TestServer;

constexpr const char* PlayerId = "one-player-on-two-devices";

/// A title, and perhaps a gift: `Thank you [{"id": "Gem", "value": 50}]`
TestServer::Letter ReadLetter(const std::string& line)
{
    const size_t gift = std::min(line.find('['), line.size());
    TestServer::Letter letter{.Id = Engine::Random::NewGuid(), .Title = line.substr(0, gift)};
    if (gift < line.size())
        letter.Attachment = Engine::ToJson(Engine::FromJson<JsonValue>(line.substr(gift), "The gift"));
    return letter;
}

} // namespace

/// Serves until it is interrupted. Standard output is the configuration that leads a game to it, and each line of
/// standard input is a letter to the player.
int main()
{
    // Plain HTTP, for the certificates of a loopback server never leave its process.
    TestServer server(TestServer::Security::None);

    auto section = Engine::FromJson<JsonValue>(Engine::Content::Read("sections/CloudFeatures.json"), "CloudFeatures");
    section.Set("ProdUri", server.Url());
    section.Set("ServerKey", TestServer::ServerKey);
    section.Set("CustomDeviceID", PlayerId);
    const JsonValue config = JsonValue::Object{{"game_settings", JsonValue::Object{{"CloudFeatures", section}}}};

    std::cerr << "Serving at " << server.Url()
              << " until Ctrl+C.\nStandard output is the remote-config.json for each --data folder.\n";
    std::cout << Engine::ToJson(config, {.indented = true}) << std::endl;
    std::cerr << R"(To send a letter, type its title, with or without a gift: Thank you [{"id": "Gem", "value": 50}])"
              << std::endl;

    std::signal(SIGTTIN, SIG_IGN); // in the background there is no keyboard
    for (std::string line; std::getline(std::cin, line);) {
        try {
            server.SendLetter(server.UserIdOf("device", PlayerId), ReadLetter(line));
            std::cerr << "Sent. The game fetches it at its next start.\n";
        } catch (const std::exception& error) {
            std::cerr << error.what() << '\n';
        }
    }
    pause();
}
