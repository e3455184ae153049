/*
 * Plays each kind of animation on one box and measures its look at the start, halfway and at the
 * end. `Play` builds the box from a template and starts it, and small functions such as `X` and
 * `Turn` reduce the look to one number, so that a table can hold the expectations.
 */
#include "Game/Services/Screens/DynamicElement.h"

#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/RectMask.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Services/Screens/ScreenFixture.h"

namespace Game {
namespace {

class Bell final : public Component {
public:
    void Ring() { ++rings; }
    int rings = 0;

    // `Ring` is described so that the action animation can find it by its name.
    BOOST_DESCRIBE_CLASS(Bell, (Component), (Ring), (), ())
};

struct DynamicElementTest : ScreenFixture {
    // The template can only name a component that is registered before it is shown.
    DynamicElementTest() { RegisterComponent<Bell>(); }

    /// Starts the animations of a white box of 200 x 100, which stands 30 right of the middle of the screen.
    SceneObject& Play(std::string_view animations)
    {
        Show(fmt::format(R"("Box": {{
            "RectTransform": {{"anchoredPosition": [30, 0], "sizeDelta": [200, 100]}}, "Image": {{}}, "Bell": {{}},
            "DynamicElement": {{"animationsSettings": [{}]}}}})",
                         animations));
        // Showing the box has already made its authored look the target; now it jumps to the start
        // look and runs from there.
        Get<DynamicElement>("Box").StartAnimationFromStartValue();
        return Find("Box");
    }
};

float X(SceneObject& box)
{
    // 540 is the middle of the screen, so the box at rest gives 30.
    return box.GetComponent<RectTransform>().ScreenRect().Center().x - 540;
}

float Turn(SceneObject& box)
{
    const Vector3 right = box.LocalRotation() * Vector3(1, 0, 0);
    // The result lies between -180 and 180 degrees, so a turn of 270 reads as -90.
    return glm::degrees(std::atan2(right.y, right.x));
}

float Width(SceneObject& box)
{
    return box.GetComponent<RectTransform>().SizeDelta().x;
}

float TopPadding(SceneObject& box)
{
    return box.GetComponent<RectMask>().Padding().w;
}

float Red(SceneObject& box)
{
    // Scaled to 0 to 100, so that the tolerances below suit it as they do the other looks.
    return box.GetComponent<Image>().GetColor().r * 100;
}

TEST_F(DynamicElementTest, EachKindGoesFromItsStartLookToItsTargetLook)
{
    // `LocalMove` ends at the authored 30, while `LocalMoveBy` starts there and ends at 130. A
    // turn by 270 takes the short way through -45 unless `WholeAngle` sends it through 135. A
    // relative padding of 0.8 is 80 of the box's height of 100. With a delay of 0.25 s, only a
    // quarter of the growth from 100 to 200 is done at 0.5 s, which gives 125.
    struct {
        const char* kind;
        const char* settings;
        float (*look)(SceneObject&);
        float start, halfway, end;
    } const cases[] = {
        {"LocalMove", R"("startValue": [-70, 0])", X, -70, -20, 30},
        {"LocalMoveBy", R"("moveBy": [100, 0])", X, 30, 80, 130},
        {"LocalRotateBy", R"("angle": 270)", Turn, 0, -45, -90},
        {"LocalRotateBy", R"("angle": 270, "rotateMode": "WholeAngle")", Turn, 0, 135, -90},
        {"RectMask2D", R"("StartTopPadding": 40)", TopPadding, 40, 20, 0},
        {"RectMask2D", R"("StartTopPadding": 0.8, "Relative": true)", TopPadding, 80, 40, 0},
        {"SizeDelta", R"("StartSize": [100, 100])", Width, 100, 150, 200},
        {"SizeDelta", R"("StartSize": [100, 100], "delay": 0.25)", Width, 100, 125, 200},
        {"Color", R"("StartColor": "#000000")", Red, 0, 50, 100},
    };
    for (const auto& [kind, settings, look, start, halfway, end] : cases) {
        SCOPED_TRACE(settings);
        SceneObject& box =
            Play(fmt::format(R"({{"$type": "{}TweenSettings", "duration": 1, "ease": "Linear", {}}})", kind, settings));
        // No frame has run yet: the start look is there at once, even when the animation is
        // delayed.
        EXPECT_NEAR(look(box), start, 0.01);
        RunSeconds(0.5);
        // Frames need not end exactly at 0.5 s. For a change of 100 in a second, 5 allows for 0.05
        // s.
        EXPECT_NEAR(look(box), halfway, 5);
        // 1.5 s in all, enough for the second of animation and the longest delay.
        RunSeconds(1);
        EXPECT_NEAR(look(box), end, 0.01);
    }
}

TEST_F(DynamicElementTest, AMaskWithoutADurationIsOpenAtOnce)
{
    SceneObject& box = Play(R"({"$type": "RectMask2DTweenSettings", "StartTopPadding": 40})");
    RunFrames();
    EXPECT_EQ(TopPadding(box), 0);
}

TEST_F(DynamicElementTest, AShakeEndsWhereItBeganAndAnActionIsCalledOnceAfterItsDelay)
{
    SceneObject& box = Play(R"({"$type": "ShakePositionTweenSettings", "duration": 1, "Strength": 20},
                               {"$type": "ActionTweenSettings", "delay": 0.5, "Actions": ["Ring"]})");
    RunSeconds(0.25);
    // The box rests at 570, which is 540 + 30.
    EXPECT_GT(glm::distance(MiddleOf("Box"), Vector2(570, 960)), 0.1);
    EXPECT_EQ(box.GetComponent<Bell>().rings, 0);

    // At 1.25 s both the shake and the delay of 0.5 s are over.
    RunSeconds(1);
    EXPECT_LT(glm::distance(MiddleOf("Box"), Vector2(570, 960)), 0.01);
    EXPECT_EQ(box.GetComponent<Bell>().rings, 1);
}

} // namespace
} // namespace Game
