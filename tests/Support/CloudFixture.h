#pragma once

#include "Game/Data/Sections/CloudFeaturesContent.h"
#include "KorvaneServices/TestServer.h"
#include "Support/TutorialFixture.h"

#include <cstdlib>

namespace Game {

/// The game with a server, which outlives its restarts and follows its calendar. Both devices sign in as one player.
/// The tutorial is off unless a test asks for it.
class CloudFixture : public TutorialFixture {
    /// Outlasts both devices' data folders. First, for the server's threads may look into the environment.
    const struct Home {
        Home() { setenv("XDG_CONFIG_HOME", folder.Path().c_str(), true); }
        TemporaryFolder folder;
    } _home;

public:
    using TestServer = KorvaneServices::TestServer;
    using Route = TestServer::Route;

    static constexpr const char* PlayerId = "one-player-on-two-devices";

    CloudFixture();

    /// Brings changes of `cloudFeatures` to both devices, from the next start on. `moreSettings` are further members of
    /// "game_settings": `"OffersDebugOn": true`.
    void Configure(std::string_view moreSettings = "");

    /// The player's id on the server.
    std::string UserId() { return server.UserIdOf("device", PlayerId); }
    TestServer::Objects CloudSaves() { return server.ObjectsOf(UserId(), cloudFeatures.Collection); }

    TestServer server;
    /// The shipped section, with the test's server in it.
    CloudFeaturesContent cloudFeatures;
};

} // namespace Game
