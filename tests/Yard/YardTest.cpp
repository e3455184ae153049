/*
 * Plays the yard through simulated touches and checks the scene that results. The fixture starts
 * the level and runs frames before each test body, so objects can be looked up by their path under
 * the Yard object. A test then drags or taps, lets game time pass and compares positions, tints,
 * lights or sounds, because effects show only after frames have run.
 */
#include "Yard.h"

#include "Engine/Audio/Audio.h"
#include "Engine/Canvas/RectTransform.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Render/NightLights.h"
#include "Engine/Scene/Scene.h"
#include "Support/PlayFixture.h"

namespace App {
namespace {

using namespace Engine;

struct YardTest : PlayFixture {
    YardTest() : PlayFixture(StartYard)
    {
        Start();
        RunFrames();
    }

    static SceneObject& Find(std::string_view path) { return Scene::Current().FindOrNull("Yard")->Find(path); }
    static Vector3 Warden() { return Find("Warden").Position(); }

    // Leaves the finger down, so the drag lasts until Release. The direction is not normalised:
    // {1, 0.3f} takes the thumb from (270, 200) to (370, 230).
    void Hold(Vector2 direction)
    {
        const Vector2 thumb(270, 200);
        Press(thumb);
        MoveTo(thumb + direction * 100.f);
    }

    void TapOn(std::string_view path) { Tap(Find(path).GetComponent<RectTransform>().ScreenRect().Center()); }
};

TEST_F(YardTest, TheWardenFollowsTheFingerUntilAWallStopsHimAndTheCameraFollowsHim)
{
    // Taken before he moves, as the offset which the camera must regain once he has stopped.
    const Vector3 camera = Find("Camera").Position() - Warden();

    Hold({0, -1});
    RunSeconds(3);
    Release();
    RunSeconds(1);

    EXPECT_NEAR(Warden().x, 1, 0.01f);
    EXPECT_NEAR(Warden().z, -4.1f, 0.1f) << "in front of the gate";
    EXPECT_LT(glm::distance(Find("Camera").Position() - Warden(), camera), 0.05f);
}

TEST_F(YardTest, ThePlateIsLitWhileHeStandsOnIt)
{
    const ModelView& plate = Find("Plate/PlateModel").GetComponent<ModelView>();

    Hold({1, 0.3f});
    RunUntil("he is on the plate", [] { return Warden().x > 3.7f; });
    RunFrames();
    Release();
    RunSeconds(0.5);
    TakePicture("lit");
    EXPECT_LT(plate.Tint().r, 0.5f);

    Hold({-1, 0});
    RunSeconds(1);
    // Exact equality: after this second no trace of the lit tint may remain.
    EXPECT_EQ(plate.Tint(), Color());
}

TEST_F(YardTest, AtNightHisLanternGoesWithHim)
{
    const NightLights& night = NightLights::Current();
    TapOn("Hud/NightButton");
    Hold({1, 0});
    RunSeconds(0.3);
    Release();
    RunSeconds(1);
    TakePicture("night");
    EXPECT_TRUE(night.isOn);
    EXPECT_NEAR(night.zonePosRadius.x, Warden().x, 0.001f);
    EXPECT_EQ(night.maskWorldRect, Vector4(-12, -11, 24, 24));

    TapOn("Hud/NightButton");
    RunFrames();
    EXPECT_FALSE(night.isOn);
}

TEST_F(YardTest, TheManWalksRoundTheDesk)
{
    const SceneObject& man = Find("Stroller");
    const SceneObject& desk = Find("Scenery/RegistrationDesk");

    RunUntil("he is behind the desk", [&] {
        // Checked each time the condition is polled, not just at the end. Only both offsets being
        // small puts him inside the desk: (0.5, 0.6) passes, (0.5, 0.4) fails.
        const Vector3 offset = glm::abs(man.Position() - desk.Position());
        EXPECT_FALSE(offset.x < 1 && offset.z < 0.45f);
        return glm::distance(man.Position(), {-2.2f, 0, 2.3f}) < 0.1f;
    });
}

TEST_F(YardTest, ThePopupSoundsAndKeepsTouchesFromTheYardUntilItIsClosed)
{
    auto listener = Make<BaseDisposable>();
    int sounds = 0;
    Audio::Current().OnPlayed().Subscribe(*listener, [&](const AudioSource&) { ++sounds; });
    const Vector3 start = Warden();

    TapOn("Hud/InfoButton");
    // The same kind of drag moves him in other tests, so an unchanged position shows that the
    // popup held it back.
    Hold({1, 0});
    RunSeconds(0.5);
    Release();
    TakePicture("open");
    EXPECT_EQ(sounds, 1);
    EXPECT_EQ(Warden(), start);

    TapOn("Hud/Popup/Window/CloseButton");
    RunSeconds(0.3);
    EXPECT_EQ(Find("Hud").FindOrNull("Popup"), nullptr);
}

} // namespace
} // namespace App
