/*
 * Checks that animations written as JSON records build into sequences that move, fade, play and
 * call what the records say. A test hands its records to the fixture, which makes a card from them
 * and looks up the card's parts; it then builds a sequence, lets simulated time pass or completes
 * it, and reads the parts. `Author` has to come before `BuildSequence`, and components added by
 * hand go between the two, because the builders look them up while the sequence is built.
 */
#include "Toolkit/PendraAnimations/PendraAnimator.h"

#include "Engine/Animation/TweenSystem.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"
#include "Toolkit/PendraAnimations/TweenData.h"

using namespace Engine;

namespace PendraAnimations {
namespace {

using testing::HasSubstr;

// Counts the calls of an action. `Ring` is described so that a record can name it.
struct Bell : Component {
    void Ring() { ++rings; }
    int rings = 0;
};
BOOST_DESCRIBE_STRUCT(Bell, (Component), (Ring))

class PendraAnimatorTest : public EngineTest {
protected:
    PendraAnimatorTest()
    {
        Start<Scene>();
        Start<TweenSystem>();
        RegisterPendraComponents();
        RegisterComponent<Bell, RectTransform, LayoutElement>();
    }

    /// A new card, whose first animation has these records.
    void Author(const std::string& records)
    {
        // The number gives each call a template of its own, so that a test can author cards in a
        // loop without writing over one already in use.
        const std::string name = "Card" + std::to_string(++_cards);
        WriteContent("templates/" + name + ".json",
                     R"({"Bell": {}, "children": {"Star": {}, "Goal": {"position": [4, 0, 0], "scale": 5},
                                                  "Panel": {"RectTransform": {}, "LayoutElement": {}}},
                         "PendraAnimator": {"animations": [{"name": "Show", "tweens2": [)" +
                         records + R"(]}, {"name": "Hide"}]}})");
        animator = Instantiate<PendraAnimator>(owner, name);
        star = animator->Object().Find("Star");
        panel = animator->Object().Find("Panel");
    }

    Ref<PendraAnimator> animator;
    Ref<SceneObject> star;
    Ref<SceneObject> panel;

private:
    int _cards = 0;
};

TEST_F(PendraAnimatorTest, RecordsOverlapAndALateActionExtendsTheSequence)
{
    Author(R"({"$type": "ScaleTween", "transform": "Star", "duration": 1, "endValueXYZ": 3, "ease": "Linear"},
              {"$type": "TransformTween", "transform": "Star", "tweenType": "Position", "delay": 0.5, "duration": 1,
               "endValueXYZ": [8, 0, 0], "ease": 37, "animationCurve": [[0, 0], [0.25, 0.5], [1, 1]]},
              {"$type": "ActionTween", "delay": 2, "action": ["Ring"]})");
    const Sequence show = animator->BuildSequence(owner);
    // The tweens end at 1 and 1.5 seconds, so the action at 2 sets the length.
    EXPECT_EQ(show.Duration(), 2);

    RunSeconds(0.75);
    // After 0.75 seconds the scale is 1 + (3 - 1) * 0.75 = 2.5. The move is then 0.25 into its own
    // second, where the curve gives 0.5, hence half of 8.
    EXPECT_NEAR(star->LocalScale().x, 2.5, 1e-3);
    EXPECT_NEAR(star->Position().x, 4, 1e-3);

    // This second sequence is owned by the star and ends with it, while the first goes on to its
    // action although its target is gone. One ring, not two or none, shows both.
    animator->BuildSequence(*star, "Show");
    star->Destroy();
    RunSeconds(3);
    EXPECT_EQ(animator->Object().GetComponent<Bell>().rings, 1);
}

TEST_F(PendraAnimatorTest, AStartValueIsWrittenWhenItsTypeSays)
{
    // The numbers are the scale right after the build and at 1.5 seconds, half way through the
    // tween. From the star's own 1 to 3 that is 2; from the start value, left at 0, it is 1.5.
    const std::tuple<std::string, float, float> cases[] = {
        {"DontChange", 1, 2}, {"ApplyOnSequenceStart", 0, 1.5f}, {"ApplyOnTweenStart", 1, 1.5f}};
    for (const auto& [type, atOnce, halfway] : cases) {
        SCOPED_TRACE(type);
        Author(R"({"$type": "ScaleTween", "transform": "Star", "delay": 1, "duration": 1, "ease": 1, "endValueXYZ": 3,
                   "startValueType": ")" +
               type + "\"}");
        animator->BuildSequence(owner, "Show");
        EXPECT_EQ(star->LocalScale().x, atOnce);
        RunSeconds(1.5);
        EXPECT_NEAR(star->LocalScale().x, halfway, 1e-3);
    }
}

TEST_F(PendraAnimatorTest, EachKindEndsAtItsValue)
{
    const auto rect = [&]() -> RectTransform& { return panel->GetComponent<RectTransform>(); };
    // A turn of 450 degrees is 360 + 90, so forward ends along x. A path without points stays
    // where it is, and a shake comes back to the scale it began with.
    const struct {
        std::string record;
        // Called after `Author`, so that it reads the parts of the newest card.
        std::function<float()> read;
        float end;
    } cases[] = {
        {R"("TransformTween", "transform": "Star", "endValueType": "OtherObject", "endValueSceneObject": "Goal")",
         [&] { return star->LocalScale().y; }, 5},
        {R"("TransformTween", "transform": "Star", "tweenType": 1, "endValueXYZ": [0, 450, 0])",
         [&] { return star->Forward().x; }, 1},
        {R"("PathTween", "target": "Star", "points": ["Goal"])", [&] { return star->Position().x; }, 4},
        {R"("PathTween", "target": "Star")", [&] { return star->Position().x; }, 0},
        {R"("ShakeTween", "transform": "Star", "shakeType": "Scale")", [&] { return star->LocalScale().x; }, 1},
        {R"("AnchorPosTween", "rectTransform": "Panel", "endValueXY": [7, 9])",
         [&] { return rect().AnchoredPosition().y; }, 9},
        {R"("RectTransformTween", "rectTransform": "Panel", "tweenType": "RectSize", "endValueXY": [7, 9])",
         [&] { return rect().Size().x; }, 7},
        {R"("LayoutElementPreferredSizeTween", "layoutElement": "Panel", "endValueXY": 6)",
         [&] { return panel->GetComponent<LayoutElement>().PreferredSize().x; }, 6},
    };
    for (const auto& [record, read, end] : cases) {
        SCOPED_TRACE(record);
        Author(R"({"$type": )" + record + R"(, "duration": 1})");
        animator->BuildSequence(owner).Complete();
        EXPECT_NEAR(read(), end, 1e-4);
    }
}

TEST_F(PendraAnimatorTest, AFadePrefersTheGroupAndParticlesWaitForTheirTime)
{
    Author(R"({"$type": "FadeTween", "target": "Panel", "duration": 1, "endValue": 0.25},
              {"$type": "PlayParticlesTween", "target": "Star", "delay": 0.5})");
    // The panel has both, and the group is taken, so the image keeps its alpha of 1.
    const Image& image = panel->AddComponent<Image>();
    const CanvasGroup& group = panel->AddComponent<CanvasGroup>();
    ParticleSystem& sparks = star->AddComponent<ParticleSystem>();
    sparks.StopAndClear();

    const Sequence show = animator->BuildSequence(owner);
    RunSeconds(0.25);
    EXPECT_FALSE(sparks.IsPlaying());
    // Completing at 0.25 seconds still makes the call that is due at 0.5.
    show.Complete();

    EXPECT_TRUE(sparks.IsPlaying());
    EXPECT_EQ(group.Alpha(), 0.25f);
    EXPECT_EQ(image.Alpha(), 1);
}

TEST_F(PendraAnimatorTest, WhatCannotBeBuiltIsNamedAndNothingOfItPlays)
{
    // The numbers 4 and 3 are one past the last value of their enums.
    const std::pair<std::string, const char*> cases[] = {
        {R"({"$type": "FadeTween", "target": "Star"})", "data: "},
        {R"({"$type": "PlayParticlesTween", "target": "Star"})", "data: "},
        {R"({"$type": "TransformTween", "transform": "Star", "tweenType": 4})", "_tweenType: "},
        {R"({"$type": "ShakeTween", "transform": "Star", "shakeType": 3})", "_shakeType: "},
        {"null", "tweenData: "},
    };
    for (const auto& [record, error] : cases) {
        // The scale record is valid and comes first: if it played before the faulty one was met,
        // the star would be at 3.
        Author(R"({"$type": "ScaleTween", "transform": "Star", "endValueXYZ": 3}, )" + record);
        EXPECT_THAT(ErrorOf([&] { animator->BuildSequence(owner); }), HasSubstr(error));
        RunFrames();
        EXPECT_EQ(star->LocalScale().x, 1);
    }
    EXPECT_EQ(animator->GetIndexOfAnimation("Hide"), 1);
    // Case counts in a name: the animation is called "Show".
    EXPECT_THAT(ErrorOf([&] { animator->BuildSequence(owner, "show"); }), HasSubstr("no animation 'show'"));
}

} // namespace
} // namespace PendraAnimations
