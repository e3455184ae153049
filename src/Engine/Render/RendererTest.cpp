/*
 * Draws small scenes offscreen and compares pixels at chosen world places with expected colours.
 * The fixture sets up camera, light, floor and box; each test changes one thing and looks again,
 * mostly at the box's lid and at the floor on either side of it. The colours hold for this light
 * and floor, so a change to either means new constants.
 */
#include "Engine/Render/Renderer.h"

#include "Engine/Core/Files.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/Environment.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Render/PictureTest.h"
#include "Engine/Render/QuadView.h"
#include "Engine/Render/Shader.h"
#include "Engine/Render/Shroud.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {
namespace {

/// A red box of two metres on a grey floor, with the sun low in the west.
class RendererTest : public PictureTest {
public:
    RendererTest()
    {
        // Looking down at 55 degrees from a height of 20, the view meets the floor 20 / tan 55 =
        // 14 metres ahead, which is the box's place at the origin.
        camera.Object().SetPose({{0, 20, -14}, Euler({55, 0, 0})});
        camera.Object().AddComponent<Environment>(Lighting{.ToSun = {-1, 1, 0}});
        Place(Model::Plane, 60, {0.5f, 0.5f, 0.5f});
    }

    static ModelView& Place(std::string_view model, float size, Color tint)
    {
        auto& view = SceneObject::Create("Thing").AddComponent<ModelView>(model);
        view.Object().SetLocalScale(Vector3(size));
        view.SetTint(tint);
        return view;
    }

    // Each call draws a new picture. To check several places in the same state, take one picture
    // and use `PixelAt`.
    std::array<int, 3> SeenAt(Vector3 place)
    {
        return PixelAt(renderer.TakePicture(), camera.WorldToScreenPoint(place));
    }

    // The floor in the sun and in shadow. They differ by at least 38 in each channel, so a
    // tolerance of 8 can't confuse them.
    static constexpr std::array<int, 3> Sunny{136, 139, 141};
    static constexpr std::array<int, 3> Shaded{92, 96, 103};
    // The sun stands at 45 degrees, so the box, 2 high with its side at x = 1, throws its shadow
    // as far as x = 3. East, at 2.5, lies in it, and west lies in the sun.
    const Vector3 lid{0, 2, 0}, west{-2.5f, 0, 0}, east{2.5f, 0, 0};

    // Members are made in this order after the base class, so scene and renderer exist by now, and
    // camera and box are there when the constructor's body runs.
    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    ModelView& box = Place(Model::Box, 2, {1, 0, 0});
};

TEST_F(RendererTest, TheShadowFallsAwayFromTheSunInEveryQuality)
{
    const RenderQuality qualities[] = {
        {},
        {.shadows = ShadowKind::Hard, .shadowMapSize = 512, .samples = 1, .coarseMeshes = true, .outlines = true},
        {.shadows = ShadowKind::None},
    };
    for (const RenderQuality& quality : qualities) {
        SCOPED_TRACE(static_cast<int>(quality.shadows));
        renderer.SetQuality(quality);
        const Bitmap picture = renderer.TakePicture();
        EXPECT_THAT(PixelAt(picture, camera.WorldToScreenPoint(lid)), IsNear({255, 48, 48}));
        EXPECT_THAT(PixelAt(picture, camera.WorldToScreenPoint(west)), IsNear(Sunny));
        EXPECT_THAT(PixelAt(picture, camera.WorldToScreenPoint(east)),
                    IsNear(quality.shadows == ShadowKind::None ? Sunny : Shaded));
    }
}

TEST_F(RendererTest, AShadowFollowsItsThingWhetherItWasKeptOrNot)
{
    for (const bool standsStill : {true, false}) {
        SCOPED_TRACE(standsStill);
        box.SetInSurroundings(standsStill);
        box.Object().SetPosition({});
        EXPECT_THAT(SeenAt(east), IsNear(Shaded));
        // The same place again, as the second picture may use a shadow kept from the first.
        EXPECT_THAT(SeenAt(east), IsNear(Shaded));

        // The box now ends at x = -4 and its shadow at -2, so west is covered and east is free.
        box.Object().SetPosition({-5, 0, 0});
        EXPECT_THAT(SeenAt(east), IsNear(Sunny));
        EXPECT_THAT(SeenAt(west), IsNear(Shaded));

        // Out of view, but its shadow is not.
        box.Object().SetPosition({-8.5f, 5, 0});
        // The box hangs from 5 to 7 metres high, between x = -9.5 and -7.5. Its shadow moves east
        // by its height and covers -4.5 to -0.5, with west in the middle.
        EXPECT_THAT(SeenAt(west), IsNear(Shaded));
    }
}

TEST_F(RendererTest, AModelFlashesAndDissolves)
{
    box.SetFlash({0, 0, 1, 1});
    EXPECT_THAT(SeenAt(lid), IsNear({0, 0, 255}));

    box.SetDissolve(0.6f);
    // Six tenths of the sunny floor and four tenths of the blue flash: 0.6 x 141 + 0.4 x 255 = 187
    // for the last channel.
    EXPECT_THAT(SeenAt(lid), IsNear({82, 83, 187}));

    box.SetDissolve(1);
    EXPECT_THAT(SeenAt(lid), IsNear(Sunny));
    // A thing that is fully dissolved throws no shadow either.
    EXPECT_THAT(SeenAt(east), IsNear(Sunny));
}

TEST_F(RendererTest, AShroudLeavesOutWhatWouldStickOutOfItWithItsShadow)
{
    // The box is 2 metres high, so it sticks out of a shroud of 1.5 but not out of one of 2.5. A
    // blob shadow above 0 marks the person, who stays visible even where the box would not.
    const struct {
        const char* name;
        Vector3 place, size;
        float blobShadow;
        bool isShown;
    } cases[] = {
        {"too tall", {}, {4, 1.5f, 4}, 0, false},
        {"low enough", {}, {4, 2.5f, 4}, 0, true},
        {"beside it", {2.5f, 0, 0}, {4, 1.5f, 4}, 0, true},
        {"a person", {}, {4, 1.5f, 4}, 0.1f, true},
    };
    for (const auto& [name, place, size, blobShadow, isShown] : cases) {
        SCOPED_TRACE(name);
        box.SetBlobShadow(blobShadow);
        SceneObject& shroud = SceneObject::Create("Shroud").AddComponent<Shroud>(size).Object();
        shroud.SetPosition(place);

        EXPECT_THAT(SeenAt(lid), IsNear(isShown ? std::array{255, 48, 48} : Sunny));
        EXPECT_THAT(SeenAt(east), IsNear(isShown ? Shaded : Sunny));
        // The next case must meet only its own shroud.
        shroud.Destroy();
    }
}

TEST_F(RendererTest, FogHidesWhatIsFar)
{
    // West is about 24.5 metres from the camera, just before the fog starts. The place at z = 7 is
    // 29 metres away, past its end, and shows the pure background.
    camera.Object().AddComponent<Environment>(
        Lighting{.ToSun = {-1, 1, 0}, .Background = {0, 0, 1}, .FogStart = 25, .FogEnd = 26});

    EXPECT_THAT(SeenAt(west), IsNear(Sunny));
    EXPECT_THAT(SeenAt({0, 0, 7}), IsNear({0, 0, 255}));
}

TEST_F(RendererTest, APictureOnTheFloorLiesUprightBelowThingsAndIsSavedSo)
{
    // Rows count from the bottom, so 4 to 7 are the upper half. Green and alpha are set there, and
    // the lower half stays see-through.
    Bitmap greenAtTheTop(1, 8);
    for (int y = 4; y < 8; ++y)
        greenAtTheTop.At(0, y)[1] = greenAtTheTop.At(0, y)[3] = 255;
    greenAtTheTop.SavePng(Folder() / "mark.png");
    WriteContent("sprites/mark.png", ReadFile(Folder() / "mark.png"));
    SceneObject& mark = SceneObject::Create("Mark");
    // Two centimetres up, so that the mark does not share its depth with the floor.
    mark.SetPosition({0, 0.02f, 0});
    mark.AddComponent<QuadView>("sprites/mark.png", Vector2(10));

    renderer.SaveScreenshot(Folder() / "shot.png");

    const Bitmap shot = Bitmap::Decode(ReadFile(Folder() / "shot.png"), "shot");
    // The mark reaches from z = -5 to 5 with its top toward z, so z = 3 is green and at -3 the
    // floor shows through. Both places avoid the box and its shadow by lying at x = -2.
    EXPECT_THAT(PixelAt(shot, camera.WorldToScreenPoint({-2, 0, 3})), IsNear({0, 255, 0}));
    EXPECT_THAT(PixelAt(shot, camera.WorldToScreenPoint({-2, 0, -3})), IsNear(Sunny));
    EXPECT_THAT(PixelAt(shot, camera.WorldToScreenPoint(lid)), IsNear({255, 48, 48}));
}

TEST_F(RendererTest, AnOffscreenRunDrawsOnlyThePicturesItTakes)
{
    std::string passes;
    renderer.OnDrawOverlay().Subscribe(owner, [&] { passes += "overlay "; });
    renderer.OnDrawInWorld().Subscribe(owner, [&](const Camera&) { passes += "world "; });

    // These frames add nothing to `passes`, because the window is offscreen.
    RunFrames(10);
    renderer.TakePicture();
    // Without a camera the world pass is skipped, but the overlay is still drawn.
    camera.Destroy();
    renderer.TakePicture();

    EXPECT_EQ(passes, "world overlay overlay ");
}

TEST_F(RendererTest, ABrokenShaderIsNamed)
{
    WriteContent("shaders/broken.frag", "void main() { oops; }");
    Shader shader("whole.vert", "broken.frag");

    // Building the `Shader` above raises nothing; the error is expected at its first use.
    EXPECT_THAT(ErrorOf([&] { shader.Use(); }), testing::ContainsRegex("'shaders/broken.frag' does not compile.*oops"));
}

} // namespace
} // namespace Engine
