/*
 * Checks the small view components by building scenes from JSON snippets and running frames over
 * them. The tests for items go through `OnShow` and `OnHide`, which drive a
 * `DynamicElementsSequence` that in turn plays the tweens of the child elements. The others set a
 * label's text, or move a target through the camera's view, and look at what ends up on the
 * canvas.
 */
#include "Engine/Render/Camera.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Services/Screens/DynamicElementsSequence.h"
#include "Game/Services/Screens/FollowLogic.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/ScreenFixture.h"
#include "Game/Services/Screens/UiItemBase.h"

namespace Game {
namespace {

using ViewsTest = ScreenFixture;

// Adds nothing to its base, so the tests see the base's own behaviour. It must be described and
// registered before a scene can name it in JSON.
class PlainItem final : public UiItemBase {
    BOOST_DESCRIBE_CLASS(PlainItem, (UiItemBase), (), (), ())
};

TEST_F(ViewsTest, LabelsTranslateFillInAndWrap)
{
    struct {
        const char* settings;
        const char* text;
        LocalizedText::Parameters parameters;
        // Each `{n}` takes the next parameter; with too few of them the numbered placeholders are
        // left standing. Both `/n` and a written-out `\n` break the line. A special format gets
        // the finished text as `{0}` and the parameters after it: "{n}0" with 5 becomes "50", then
        // "50% of 5". A format that asks for an argument that isn't there leaves the plain text.
        const char* shown;
    } const cases[] = {
        {"", "popup_setting_version", {"1.2"}, "Version 1.2"},
        {"", "{n}+{n}", {3, 4}, "3+4"},
        {"", "{n}+{n}", {3}, "{0}+{1}"},
        {"", "a/nb\\nc", {}, "a\nb\nc"},
        {R"("specialFormat": "{0}% of {1}")", "{n}0", {5}, "50% of 5"},
        {R"("specialFormat": "{0} {7}")", "50", {}, "50"},
        {R"("isUpperCase": true)", "café да €", {}, "CAFÉ ДА €"},
    };
    for (const auto& [settings, text, parameters, shown] : cases) {
        // Doubled braces are literal ones for `fmt`, so only the innermost pair is replaced by the
        // settings.
        Show(fmt::format(R"("Label": {{"Text": {{}}, "LocalizedText": {{{}}}}})", settings));
        Get<LocalizedText>("Label").SetValue(text, parameters);
        EXPECT_EQ(Get<Text>("Label").GetText(), shown);
    }
}

TEST_F(ViewsTest, AnItemPlaysItsElementsAfterTheirDelays)
{
    RegisterComponent<PlainItem>();
    Show(R"("Item": {"PlainItem": {},
        "DynamicElementsSequence": {"commonDelay": 0.1, "dynamicElementDelays": [
            {"animationTween": "First"}, {"animationTween": "Second", "delay": 0.4}]},
        "children": {
            "First": {"scale": 2, "DynamicElement": {"animationsSettings": [{"$type": "ScaleTweenSettings", "duration": 0.2}]}},
            "Second": {"Image": {}, "DynamicElement": {"animationsSettings": [{"$type": "FadeTweenSettings", "duration": 0.2}]}}}})");
    auto& item = Get<PlainItem>("Item");

    item.OnShow();
    // Showing sets the start of the tween at once, so the element doesn't flash at full size for a
    // frame.
    EXPECT_EQ(Find("First").LocalScale().x, 0);
    RunSeconds(0.4);
    EXPECT_EQ(Find("First").LocalScale().x, 2);
    // By 0.4 seconds the first element has ended its 0.2 second tween, while the second, held back
    // by its own delay, is still invisible. The item counts as showing until both are through.
    EXPECT_EQ(Get<CanvasGroup>("Second").Alpha(), 0);
    EXPECT_EQ(item.GetAnimationState(), AnimationState::Showing);

    // It has no animation for hiding, but finishes the one for showing first.
    item.OnHide();
    EXPECT_EQ(Get<CanvasGroup>("Second").Alpha(), 1);
    EXPECT_TRUE(Get<CanvasGroup>("Second").IsInteractable());
    EXPECT_EQ(item.GetAnimationState(), AnimationState::Hidden);
}

TEST_F(ViewsTest, ASequenceWithoutElementsHoldsNobodyUp)
{
    RegisterComponent<PlainItem>();
    Show(R"("Item": {"PlainItem": {}, "DynamicElementsSequence": {}})");
    int completions = 0;
    // Subscribed before `OnShow`, because an empty sequence completes within that call, without a
    // frame.
    Get<DynamicElementsSequence>("Item").OnAnimationComplete().Subscribe(owner, [&] { ++completions; });

    Get<PlainItem>("Item").OnShow();

    EXPECT_EQ(Get<PlainItem>("Item").GetAnimationState(), AnimationState::Shown);
    EXPECT_EQ(completions, 1);
}

TEST_F(ViewsTest, AnElementThatOutlivesItsSequenceTakesItsTargetLook)
{
    Show(R"("Item": {"DynamicElementsSequence": {}, "children": {"Part": {"scale": 2,
        "DynamicElement": {"animationsSettings": [{"$type": "ScaleTweenSettings", "duration": 1}]}}}})");
    Get<DynamicElementsSequence>("Item").RunSequence();
    RunSeconds(0.2);

    // Destroyed 0.2 seconds into a tween of one second, so the part would otherwise stay at a
    // scale between 0 and 2.
    Get<DynamicElementsSequence>("Item").Destroy();

    EXPECT_EQ(Find("Part").LocalScale().x, 2);
}

TEST_F(ViewsTest, ABubbleFollowsItsTargetWhileThatIsInView)
{
    const auto& camera = SceneObject::Create("Camera").AddComponent<Camera>();
    SceneObject& target = SceneObject::Create("Target");
    Show(R"("Bubble": {"RectTransform": {"sizeDelta": 10}})");
    owner.AddDisposable(Make<FollowLogic>(FollowTransformData{target}, Find("Bubble")));

    struct {
        Vector3 viewport;
        bool seen;
    } const cases[] = {
        {{0.25f, 0.5f, 10}, true}, {{-0.2f, 0.5f, 10}, false}, {{-0.05f, 0.5f, 10}, true}, {{0.5f, 0.5f, -10}, false}};
    for (const auto& [viewport, seen] : cases) {
        target.SetPosition(camera.ViewportToWorldPoint(viewport));
        RunFrames();
        EXPECT_EQ(Find("Bubble").IsActive(), seen) << viewport.x;
        if (seen) {
            // The canvas is 1080 wide, so 0.25 of the view is 270 and -0.05 is -54.
            EXPECT_NEAR(MiddleOf("Bubble").x, viewport.x * 1080, 0.1);
        }
    }
}

} // namespace
} // namespace Game
