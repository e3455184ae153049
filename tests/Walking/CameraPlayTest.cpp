/*
 * Checks where the level camera looks and when it holds the player. Spots of the world are turned
 * into viewport coordinates, which run from 0 to 1, so the tests speak of places on the screen.
 * Commands queue up in the camera service, and the cinematic block stays until the camera has come
 * back to the warden.
 */
#include "Engine/Audio/AudioListener.h"
#include "Engine/Render/Camera.h"
#include "Game/Base/BlockerService.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/GameFixture.h"

namespace Game {

namespace {

struct CameraPlayTest : GameFixture {
    CameraPlayTest()
    {
        StartAndLoad();
        RunUntilIdle();
    }

    LevelCameraService& Cameras() const { return Resolve<LevelCameraService>(); }
    bool IsCinematic() const { return Resolve<BlockerService>().IsBlockedBy(Blocker::Cinematic, "LevelCameraService"); }
    Vector3 Seen(Vector3 spot) const { return Cameras().Camera().WorldToViewportPoint(spot); }
    // Within two hundredths of the screen around its centre.
    bool IsInTheMiddle(Vector3 spot) const { return glm::distance(Vector2(Seen(spot)), Vector2(0.5f)) < 0.02f; }
    /// Low on the screen, for nearly every goal lies north of him and the HUD covers the top.
    bool IsWithTheWarden() const
    {
        return glm::distance(Vector2(Seen(Warden().Object().Position() + Axis::Up)), Vector2(0.5f, 0.42f)) < 0.02f;
    }

    void RunUntilIdle()
    {
        // A command given just now may not have started yet, and without these frames the wait
        // would end at once.
        RunFrames(2);
        RunUntil("the camera is back", [this] { return !Cameras().Animating(); });
        RunSeconds(0.5);
    }
};

} // namespace

TEST_F(CameraPlayTest, ItShowsTheWardenWithWhatThePlanExpectsAroundHim)
{
    const Vector3 warden = Warden().Object().Position();

    EXPECT_TRUE(IsWithTheWarden());
    // Accepts 0 to 0.1, so a spot 8 behind him lies at the lower edge but still in view.
    EXPECT_THAT(Seen(warden - Axis::Forward * 8.f).y, testing::FloatNear(0.05f, 0.05f));
    EXPECT_GT(Seen(warden + Vector3(-5.7f, 0.5f, -2)).x, 0) << "the beds of a block, from its street";
    EXPECT_LT(Seen(warden + Axis::Forward * 12.f).y, 0.78f) << "below the HUD";

    const SceneObject& ears = AudioListener::CurrentOrNull()->Object();
    // The ears stay at the followed target, not at the camera, yet turn with the camera so that
    // left and right match the picture.
    EXPECT_EQ(ears.Position(), Cameras().CameraFollowTarget().Position());
    EXPECT_LT(glm::distance(ears.Right(), Cameras().Camera().Object().Right()), 0.01);
}

TEST_F(CameraPlayTest, CommandsRunInTurnAndHoldThePlayerUntilTheCameraIsBack)
{
    std::vector<std::string> events;
    const Vector3 spot(20, 0, 30);
    SceneObject& guest = SceneObject::Create("Guest");
    const auto revoked = std::make_shared<FollowCameraCommand>(guest, [&] { events.emplace_back("revoked"); });
    // Revoked before it is queued: it must neither call back nor hold up the commands after it.
    revoked->Revoke();
    Cameras().Focus(FocusCameraCommand(spot, 1, [&] { events.emplace_back("spot"); }));
    Cameras().Follow(revoked);
    // An exception from a callback is logged and must not stop the queue.
    Cameras().Focus(FocusCameraCommand(spot, 0, [] { throw std::runtime_error("Broken callback"); }));
    Cameras().Follow(std::make_shared<FollowCameraCommand>(guest, [&] { events.emplace_back("guest"); }));

    RunSeconds(1.5);
    EXPECT_TRUE(IsInTheMiddle(spot));
    RunUntil("it follows the guest", [&] {
        // Checked while waiting, so the block may not lapse between two commands.
        EXPECT_TRUE(IsCinematic());
        return events.size() == 2;
    });
    guest.SetPosition({-9, 0, 5});
    RunSeconds(3);
    EXPECT_TRUE(IsInTheMiddle(guest.Position()));

    // Losing its target ends the follow. The state changes at once, but the block lasts until the
    // camera has arrived.
    guest.Destroy();
    RunFrames(2);
    EXPECT_EQ(Cameras().CameraState(), CameraState::FollowPlayer);
    EXPECT_TRUE(IsCinematic());
    RunUntilIdle();

    EXPECT_FALSE(IsCinematic());
    EXPECT_TRUE(IsWithTheWarden());
    EXPECT_THAT(events, testing::ElementsAre("spot", "guest"));
    EXPECT_EQ(log.Take("Broken callback"), 1);
}

TEST_F(CameraPlayTest, ZoomsThatOverlapEndAtTheUsualLens)
{
    const float usual = Cameras().Camera().FieldOfView();

    Cameras().StartZoom(2);
    RunSeconds(0.2);
    Cameras().FinishZoom();
    RunSeconds(0.2);
    Cameras().StartZoom(2);
    RunSeconds(0.2);
    Cameras().StartZoom(4);
    RunSeconds(1);
    // Each zoom counts from the usual lens and not from the one it interrupts, so this is a
    // quarter and not an eighth.
    EXPECT_FLOAT_EQ(Cameras().Camera().FieldOfView(), usual / 4);

    Cameras().FinishZoom();
    RunSeconds(1);
    EXPECT_FLOAT_EQ(Cameras().Camera().FieldOfView(), usual);
}

} // namespace Game
