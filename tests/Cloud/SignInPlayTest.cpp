#include "Engine/Storage/DeviceId.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Support/CloudFixture.h"

namespace Game {
namespace {

using namespace testing;

class SignInPlayTest : public CloudFixture {};

TEST_F(SignInPlayTest, TheGameSignsInByItselfAndNamesItsDevice)
{
    StartAndLoad();

    EXPECT_TRUE(Resolve<AuthService>().IsAuthorizedWithSocial());
    EXPECT_EQ(server.Count(Route::SignIn), 1);
    EXPECT_EQ(server.FindAccount("device", PlayerId).value().DisplayName, DeviceName() + " " + PlayerId);
    EXPECT_EQ(server.FindAccount("device", PlayerId).value().LangTag, "en");

    cloudFeatures.CustomDeviceID.clear();
    Configure();
    Restart();
    EXPECT_EQ(server.FindAccount("device", DeviceId()).value().DisplayName, DeviceName());
}

} // namespace
} // namespace Game
