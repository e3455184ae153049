/*
 * Sets up the game against a test server: the constructor registers the server and its clock in
 * the root container, points the CloudFeatures section at it and writes that section as remote
 * config for both devices.
 */
#include "Support/CloudFixture.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/Timers.h"
#include "Engine/Records/Json.h"
#include "Lumeno/Local/LocalRemoteConfig.h"

namespace Game {
namespace {

/// `Clock` belongs to the main thread, so the server can't look at it.
class ServerClock final : public BaseDisposable, public IInitializable {
public:
    explicit ServerClock(KorvaneServices::TestServer& server) : _server(server) {}

    void Initialize() override
    {
        // Set once before the first frame, so that the server doesn't start with a time of its
        // own.
        _server.SetTime(Clock::UtcNow());
        EveryFrame(*this, [this] { _server.SetTime(Clock::UtcNow()); });
    }

private:
    KorvaneServices::TestServer& _server;
};

} // namespace

CloudFixture::CloudFixture()
    : cloudFeatures(FromJson<CloudFeaturesContent>(Content::Read("sections/CloudFeatures.json"), "The shipped section"))
{
    PlayTutorial(false);
    extras.root = [this](ContainerBuilder& builder) {
        builder.Instance(server);
        builder.Singleton<ServerClock>();
    };
    cloudFeatures.ProdUri = server.Url();
    cloudFeatures.ServerKey = TestServer::ServerKey;
    cloudFeatures.CustomDeviceID = PlayerId;
    Configure();
}

void CloudFixture::Configure(std::string_view moreSettings)
{
    // Doubled braces stand for single ones in fmt. The further members follow the section after a
    // comma, which is left out when there are none, as JSON allows no trailing one.
    const std::string config = fmt::format(R"({{"game_settings": {{"CloudFeatures": {}{}{}}}}})", ToJson(cloudFeatures),
                                           moreSettings.empty() ? "" : ", ", moreSettings);
    for (const Device device : {Device::A, Device::B})
        WriteFile(Data(device) / Lumeno::LocalRemoteConfig::OverrideFile, config);
}

} // namespace Game
