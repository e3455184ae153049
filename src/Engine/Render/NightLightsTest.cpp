/*
 * Takes real pictures of a grey floor from straight above and compares the pixels at places in the
 * world. The fixture first records the floor's colour by day, and the tests measure lit and dark
 * places against it. Components come from small templates in JSON, so their reading is covered
 * too.
 */
#include "Engine/Render/NightComponents.h"

#include "Engine/Render/Camera.h"
#include "Engine/Render/PictureTest.h"
#include "Engine/Render/RenderComponents.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Scene/Template.h"

namespace Engine {
namespace {

using Rgb = std::array<int, 3>;

/// A grey floor, seen from above.
class NightLightsTest : public PictureTest {
public:
    NightLightsTest()
    {
        // Has to come before the first `Put`, whose template names these components.
        RegisterRenderComponents();
        camera.Object().SetPose({{0, 50, 0}, Euler({90, 0, 0})});
        Put(R"({"scale": 90, "ModelView": {"model": "primitives/plane", "tint": "#B0B0B0"}})");
        // Taken when the floor is there but nothing has made it night yet.
        day = SeenAt({});
    }

    SceneObject& Put(std::string_view json)
    {
        // A number of its own for each template keeps a later one from overwriting an earlier
        // file.
        const std::string name = "Thing" + std::to_string(++_things);
        WriteContent("templates/" + name + ".json", json);
        return *Instantiate(owner, name);
    }

    Rgb SeenAt(Vector3 place)
    {
        // The frames must run before the picture, since a zone pushes its place during a frame.
        RunFrames();
        return PixelAt(renderer.TakePicture(), camera.WorldToScreenPoint(place));
    }

    testing::Matcher<Rgb> IsDark() const
    {
        // Night is bluish: red and green fall below half, while blue keeps more than a third.
        return testing::ElementsAre(testing::Lt(day[0] / 2), testing::Lt(day[1] / 2), testing::Gt(day[2] / 3));
    }

    Camera& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    Rgb day{};

private:
    int _things = 0;
};

TEST_F(NightLightsTest, ASphereLightsWhatIsInItAndFollowsItsObject)
{
    SceneObject& lantern = Put(R"({"NightLightZone": {"radius": 3, "litLook": {"color": "#FF8000"}}})");
    // The colour multiplies: FF keeps red, 80 halves green and 00 removes blue.
    const Rgb lit{day[0], day[1] / 2, 0};
    // With radius 3 and the default softness of 0.5, the light fades from 1.5 to 3. So 1.3 is
    // fully lit, 2.25 is halfway and 5 is outside.
    EXPECT_THAT(SeenAt({1.3f, 0, 0}), IsNear(lit));
    EXPECT_THAT(SeenAt({2.25f, 0, 0})[0], testing::AllOf(testing::Gt(day[0] / 2), testing::Lt(day[0] - 30)));
    EXPECT_THAT(SeenAt({0, 0, 5}), IsDark());

    lantern.SetPosition({0, 0, 5});
    EXPECT_THAT(SeenAt({0, 0, 5}), IsNear(lit));

    // Half a turn of the wheel, and the colour from before.
    LitLookPusher::Push(LitLook{._Hue = 0.5f});
    // Half a turn swaps the strongest and the weakest channel, and the middle one becomes their
    // sum less itself.
    EXPECT_THAT(SeenAt({0, 0, 5}), IsNear({0, day[0] - day[1] / 2, day[0]}));
    LitLookPusher::Push(LitLook{._Saturation = 0, ._Value = 0.5f});
    // Without saturation the channels all take the strongest one's value, here halved. The hue no
    // longer matters.
    EXPECT_THAT(SeenAt({0, 0, 5}), IsNear({day[0] / 2, day[0] / 2, day[0] / 2}));

    lantern.SetActive(false);
    EXPECT_THAT(SeenAt({0, 0, 5}), IsNear(day));
}

TEST_F(NightLightsTest, AMaskLightsWhereItIsWhiteWithinItsRectangleAndItsHeights)
{
    Bitmap northEast(2, 2, Bitmap::Format::Grey);
    // The rectangle spans x -4 to 4 and z -2 to 6, so this pixel covers x 0 to 4 and z 2 to 6. The
    // dark places below lie west of it, south of it and beyond the rectangle.
    northEast.At(1, 1)[0] = 255;
    const Texture picture(northEast);
    auto& mask =
        Put(R"({"position": [0, 0, 2], "CityLightMask": {"worldSize": [8, 8]}})").GetComponent<CityLightMask>();
    EXPECT_THAT(SeenAt({}), IsNear(day));

    mask.SetBakedTexture(&picture);
    EXPECT_THAT(SeenAt({3, 0, 5}), IsNear(day));
    for (const Vector3& place : {Vector3(-3, 0, 5), Vector3(3, 0, -1), Vector3(3, 0, 7)})
        EXPECT_THAT(SeenAt(place), IsDark());

    mask.SetWorldHeight({2, 4});
    // `SetWorldHeight` merely stores the range, and this call pushes it. Light now begins at y 2,
    // above the floor.
    mask.SetBakedTexture(&picture);
    EXPECT_THAT(SeenAt({3, 0, 5}), IsDark());

    mask.SetEnabled(false);
    EXPECT_THAT(SeenAt({}), IsNear(day));
}

TEST_F(NightLightsTest, AnExcludedModelLooksAsByDay)
{
    const char* plate = R"("ModelView": {"model": "primitives/plane", "tint": "#B0B0B0"})";
    // The parent's scale of 2 puts the child 4 away, not 2. "Late" is inactive when the exclusion
    // is applied and must be marked all the same.
    SceneObject& all = Put(fmt::format(R"({{"position": [-3, 0.1, 0], "scale": 2, {0}, "NightZoneExclude": {{}},
        "children": {{"Late": {{"active": false, "position": [0, 0, 2], {0}}}}}}})",
                                       plate));
    Put(fmt::format(R"({{"position": [3, 0.1, 0], "scale": 2, {0}, "NightZoneExclude": {{"includeChildren": false}},
        "children": {{"Child": {{"position": [0, 0, 2], {0}}}}}}})",
                    plate));
    // Far out of the way, this zone serves to make it night where the plates are.
    Put(R"({"position": [0, 0, 80], "NightLightZone": {}})");
    all.Find("Late").SetActive(true);

    for (const Vector3& place : {Vector3(-3, 0, 0), Vector3(-3, 0, 4), Vector3(3, 0, 0)})
        EXPECT_THAT(SeenAt(place), IsNear(day));
    EXPECT_THAT(SeenAt({3, 0, 4}), IsDark());

    all.GetComponent<NightZoneExclude>().SetEnabled(false);
    EXPECT_THAT(SeenAt({-3, 0, 4}), IsDark());
}

} // namespace
} // namespace Engine
