/*
 * Runs a scene frame by frame to check how world points map to the screen and how the rig moves
 * the camera between virtual cameras. The fixture makes one target and one camera with its rig;
 * tests add the virtual cameras they need, which follow and look at that target. They then move
 * the target or change a priority, run frames, and measure how far the camera is from a place, or
 * the target from a spot in the viewport.
 */
#include "Engine/Core/EngineTest.h"
#include "Engine/Render/CameraRig.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Window/Screen.h"

namespace Engine {
namespace {

class CameraTest : public EngineTest {
public:
    // The size is static, so without this a test that resizes the screen would pass its window on
    // to the next.
    ~CameraTest() override { Screen::SetSize(Screen::DefaultWidth, Screen::DefaultHeight); }

    VirtualCamera& AddVirtual(Vector3 offset, int priority = 0)
    {
        auto& added = SceneObject::Create("Virtual").AddComponent<VirtualCamera>();
        added.SetFollow(target);
        added.SetLookAt(target);
        added.SetFollowOffset(offset);
        added.SetPriority(priority);
        return added;
    }

    float DistanceTo(Vector3 place) const { return glm::distance(camera.Object().Position(), place); }

    /// In the viewport.
    float TargetOff(Vector2 place = {0.5f, 0.5f}) const
    {
        return glm::distance(Vector2(camera.WorldToViewportPoint(target.Position())), place);
    }

    // Members are made from top to bottom: the scene starts before the objects are created, and
    // the rig needs `camera` already bound.
    Scene& scene = Start<Scene>();
    SceneObject& target = SceneObject::Create("Target");
    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    CameraRig& rig = camera.Object().AddComponent<CameraRig>();
};

TEST_F(CameraTest, PointsGoToTheScreenAndBack)
{
    // From 10 up and 10 back, looking 45 degrees down meets the ground at the origin, so a point
    // to the right and farther off appears right of the middle and above it.
    camera.Object().SetPose({{0, 10, -10}, Euler({45, 0, 0})});
    const Vector3 northEast(1, 0, 2);

    const Vector3 onScreen = camera.WorldToScreenPoint(northEast);

    EXPECT_GT(onScreen.x, 270);
    EXPECT_GT(onScreen.y, 480);
    EXPECT_LT(glm::distance(camera.ScreenToWorldPoint(onScreen), northEast), 1e-3f);
    EXPECT_LT(camera.WorldToScreenPoint({0, 10, -20}).z, 0);
}

TEST_F(CameraTest, ANarrowWindowCutsNothingOffAndAWideOneShowsAllAsLargeAsTheUprightOne)
{
    // Taken before the window changes, so it is one fixed place for all cases. At 300 wide it must
    // lie on the right edge, 150 from the middle, and 150 × 16 / 9 = 266.7 up.
    const Vector3 corner = camera.ViewportToWorldPoint({1, 1, 10});
    struct {
        glm::ivec2 window;
        Vector2 cornerFromMiddle;
    } const cases[] = {{{300, 1000}, {150, 266.7f}}, {{1080, 1920}, {540, 960}}, {{1280, 720}, {270, 480}}};
    for (const auto& [window, expected] : cases) {
        Screen::SetSize(window.x, window.y);
        const Vector2 seen = Vector2(camera.WorldToScreenPoint(corner)) - Screen::Size() / 2.f;
        EXPECT_LT(glm::distance(seen, expected), 0.1f) << window.x;
    }
}

TEST_F(CameraTest, ItStartsAtItsTargetThenTrailsItWithoutTurning)
{
    AddVirtual({0, 10, -8});
    target.SetPosition({50, 0, 0});
    RunFrames();
    EXPECT_LT(DistanceTo({50, 10, -8}), 1e-3f);
    const Vector3 forward = camera.Object().Forward();

    target.SetPosition({54, 0, 0});
    RunFrames(3);
    EXPECT_GT(DistanceTo({54, 10, -8}), 1);
    EXPECT_LT(glm::distance(camera.Object().Forward(), forward), 1e-4f);

    RunSeconds(0.5);
    EXPECT_LT(DistanceTo({54, 10, -8}), 0.04f);

    target.Destroy();
    RunFrames(3);
    EXPECT_LT(DistanceTo({54, 10, -8}), 0.04f);
}

TEST_F(CameraTest, TheTargetIsKeptAtItsScreenPositionWithALevelHorizon)
{
    AddVirtual({6, 10, -8}).SetScreenPosition({0.3f, 0.4f});

    rig.Cut();

    // The screen position counts down from the top and the viewport up from the bottom, so 0.4
    // turns into 1 - 0.4 = 0.6.
    EXPECT_LT(TargetOff({0.3f, 0.6f}), 1e-3f);
    EXPECT_NEAR(camera.Object().Right().y, 0, 1e-4f);
}

TEST_F(CameraTest, ItSwingsToTheHighestPriorityAndBackWithoutAJump)
{
    AddVirtual({0, 10, -8}, 1);
    VirtualCamera& side = AddVirtual({8, 10, 0}, 0);
    side.SetFieldOfView(20);
    RunFrames();
    // The whole way is 11.3 long, or 0.18 a frame over 62 frames, so 0.4 leaves room for easing
    // but not for a jump. A failed ASSERT leaves only this lambda, not the test.
    const auto glide = [&](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            const Vector3 before = camera.Object().Position();
            RunFrames();
            ASSERT_LT(DistanceTo(before), 0.4f);
            ASSERT_LT(TargetOff(), 1e-3f);
        }
    };

    // Below 0.4 a frame, 20 frames cover less than 8 of the 11.3, so the next change of priority
    // comes in the middle of a blend.
    side.SetPriority(2);
    glide(20);
    side.SetPriority(0);
    glide(10);
    side.SetPriority(2);
    glide(62);
    EXPECT_LT(DistanceTo({8, 10, 0}), 1e-3f);
    EXPECT_EQ(camera.FieldOfView(), 20);

    side.Object().Destroy();
    glide(62);
    EXPECT_LT(DistanceTo({0, 10, -8}), 1e-3f);
}

} // namespace
} // namespace Engine
