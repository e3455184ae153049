/*
 * Runs whole controllers in a small scene and checks where a rod ends up, which state plays and
 * which events arrive. The fixture makes an object with a child and a `HitCounter`; a test then
 * adds an `Animator`, sets parameters and lets time pass. `RunSeconds` and `RunFrames` go through
 * the engine's frames, while `Advance` drives the animator directly, and with 0 seconds it poses
 * without moving time. Tests of the piston compare positions worked out by hand, and those with
 * character models compare a joint's turn with the clip itself through `AngleToClip`.
 */
#include "Engine/Animation/Animator.h"

#include "Engine/Animation/AnimationSystem.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Render/Camera.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Scene.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

constexpr const char* Warden = "models/characters/warden.glb";

// Stroke moves the rod from x = 0 to 8 in one second, so x / 8 is the share of the state. Still
// has no clip and shows the rod at rest. The fades of 0 make the checks exact, except for Up,
// whose fades take a second. The third event of Pump needs a Gear above 0, so a hit of 0 in the
// list would mean that its condition was ignored.
constexpr const char* Piston = R"({
    "Parameters": {"Pumps": "Bool", "Kick": "Trigger", "Gear": "Int"},
    "Clips": {
        "Stroke": {"Rod": [{"At": 0, "Position": 0}, {"At": 1, "Position": [8, 0, 0]}]},
        "High": {"Rod": [{"At": 0, "Position": [0, 4, 0]}]}
    },
    "AnyState": [{"To": "Kicked", "If": ["Kick"], "Fade": 0}],
    "States": [
        {"Name": "Still", "Transitions": [{"To": "Pump", "If": ["Pumps"], "Fade": 0}, {"To": "Up", "If": ["Gear == 2"], "Fade": 1}]},
        {"Name": "Pump", "Clip": "Stroke",
         "Events": [{"At": 0, "Call": "Hit", "Int": 1}, {"At": 0.5, "Call": "Hit", "Int": 2}, {"At": 0.6, "Call": "Hit", "If": ["Gear > 0"]}],
         "Transitions": [{"To": "Still", "If": ["!Pumps"], "ExitTime": 1, "Fade": 0}]},
        {"Name": "Kicked", "Clip": "Stroke", "Loop": false, "Reverse": true, "Speed": 2,
         "Transitions": [{"To": "Still", "ExitTime": 2, "Fade": 0}]},
        {"Name": "Up", "Clip": "High", "Transitions": [{"To": "Still", "If": ["Gear != 2"], "Fade": 1}]}
    ]
})";

class HitCounter final : public Component {
public:
    // The number is noted before the object is destroyed, so that a test can still see which call
    // did it. Events find this method by the name given to BOOST_DESCRIBE_CLASS; without that
    // entry "Call": "Hit" would have no target.
    void Hit(int number)
    {
        hits.push_back(number);
        if (destroys)
            Object().Destroy();
    }

    std::vector<int> hits;
    bool destroys = false;
    BOOST_DESCRIBE_CLASS(HitCounter, (Component), (Hit), (), ())
};

class AnimatorTest : public EngineTest {
protected:
    // The child must be called Rod, because the clips of `Piston` find what they move by its path
    // from the animator's object. The counter sits on the same object as the animator, where
    // events look for their method.
    AnimatorTest()
    {
        Start<Scene>();
        Start<AnimationSystem>();
        RegisterComponent<HitCounter>();
        object = SceneObject::Create("Pump");
        rod = SceneObject::Create("Rod", object.Get());
        counter = object->AddComponent<HitCounter>();
    }

    // What is wrong with a controller comes out of this call as an exception, which the test of
    // broken controllers relies on. That test also expects this very path in the message.
    Animator& Animate(std::string_view controller)
    {
        WriteContent("animators/Test.json", controller);
        return object->AddComponent<Animator>("animators/Test.json");
    }

    void ExpectRodAt(Vector3 place) { EXPECT_LT(glm::distance(rod->LocalPosition(), place), 1e-3); }

    // Needs a `ModelView` with a loaded model on the object, and a track for `node` in the clip,
    // since neither is checked. `share` runs from 0 to 1, so callers pass the time of a loop
    // through `glm::fract` once it may have gone past its first round.
    float AngleToClip(const char* node, const char* clipName, float share)
    {
        ModelView& view = object->GetComponent<ModelView>();
        const Model& model = *view.GetModelOrNull();
        const ModelClip& clip = model.FindClip(clipName);
        const auto track = std::ranges::find(clip.tracks, node, [&](auto& t) { return model.Nodes()[t.node].name; });
        return AngleBetween(view.FindNode(node).LocalRotation(), track->rotation.At(share * clip.duration));
    }

    Ref<SceneObject> object;
    Ref<SceneObject> rod;
    Ref<HitCounter> counter;
};

// After 1.25 seconds the second round is a quarter done: x = 8 * 0.25 = 2, and the event at 0 has
// come twice. At 1.95 the exit time is not reached yet; at 2.05 it is. The last list ends with the
// 2 sent at 1.5: the event at 0 of a third round must not slip in just before the state is left.
TEST_F(AnimatorTest, ALoopSendsEachEventOnceARoundAndLeavesAtItsExitTime)
{
    Animator& animator = Animate(Piston);
    animator.SetBool("Pumps", true);
    RunSeconds(1.25);
    ExpectRodAt({2, 0, 0});
    EXPECT_THAT(counter->hits, ElementsAre(1, 2, 1));

    animator.SetBool("Pumps", false);
    RunSeconds(0.7);
    EXPECT_TRUE(animator.IsInState("Pump"));
    RunSeconds(0.1);
    EXPECT_TRUE(animator.IsInState("Still"));
    ExpectRodAt({});
    EXPECT_THAT(counter->hits, ElementsAre(1, 2, 1, 2));
}

// Kicked runs backwards at double speed, so after 0.125 seconds it is at 0.25 and shows the share
// 0.75, which is x = 6. Its exit time of 2 lies 1.75 rounds ahead, or 0.875 seconds. The single
// advance of 1.2 seconds therefore has to leave Kicked, pass through Still and arrive in Pump.
TEST_F(AnimatorTest, ATriggerIsTakenOnceAndALongAdvancePassesThroughStates)
{
    Animator& animator = Animate(Piston);
    animator.SetTrigger("Kick");
    animator.Advance(0.125f);
    ExpectRodAt({6, 0, 0});
    EXPECT_FALSE(animator.GetBool("Kick"));

    animator.SetBool("Pumps", true);
    animator.Advance(1.2f);
    EXPECT_TRUE(animator.IsInState("Pump"));
}

// Halfway through the fade to Up the rod is at half of its 4 units. Turning back then must start
// from the height of 2, not from the full pose of Up, and come to rest when the second fade of one
// second is over.
TEST_F(AnimatorTest, AnInterruptedFadeDoesNotJump)
{
    Animator& animator = Animate(Piston);
    animator.SetInt("Gear", 2);
    RunSeconds(0.5);
    ExpectRodAt({0, 2, 0});

    animator.SetInt("Gear", 0);
    RunFrames();
    EXPECT_NEAR(rod->LocalPosition().y, 2, 0.1);
    RunSeconds(1.1);
    ExpectRodAt({});
}

// While it is disabled, `Play` and `Advance(0)` still pose the rod, at 8 * 0.75 = 6, but the
// second that follows neither moves it nor sends events. The scale set by hand stays, as the clip
// has keys for the position alone. After the object was switched off and on the animator is in
// Still, and stays there, so Pumps must have been cleared too; otherwise it would go straight on
// to Pump.
TEST_F(AnimatorTest, ADisabledAnimatorIsPosedByHandAndADeactivatedOneBeginsAnew)
{
    Animator& animator = Animate(Piston);
    animator.SetBool("Pumps", true);
    animator.SetEnabled(false);
    rod->SetLocalScale(Vector3(3));
    animator.Play("Pump", 0.75f);
    animator.Advance(0);
    RunSeconds(1);
    ExpectRodAt({6, 0, 0});
    EXPECT_EQ(rod->LocalScale(), Vector3(3));
    EXPECT_TRUE(counter->hits.empty());
    EXPECT_TRUE(animator.GetBool("Pumps"));

    animator.SetEnabled(true);
    object->SetActive(false);
    object->SetActive(true);
    RunFrames();
    EXPECT_TRUE(animator.IsInState("Still"));
    ExpectRodAt({});
}

// From z = 10 the camera does not see the box, from -10 it does. At first time and events go on
// and just the rod stays put. With `CullCompletely` time stands still as well: the second out of
// view adds nothing, and the first frame in view continues from 0.75, so x is 6 plus one frame's
// way at 8 units a second.
TEST_F(AnimatorTest, OutOfViewOnlyThePoseIsSkipped)
{
    SceneObject& camera = SceneObject::Create("Camera");
    camera.AddComponent<Camera>();
    camera.SetPosition({0, 0, 10});
    object->AddComponent<ModelView>(Model::Box);
    Animator& animator = Animate(Piston);
    animator.SetBool("Pumps", true);
    RunSeconds(0.75);
    ExpectRodAt({});
    EXPECT_THAT(counter->hits, ElementsAre(1, 2));

    animator.SetCulling(AnimatorCulling::CullCompletely);
    RunSeconds(1);
    camera.SetPosition({0, 0, -10});
    RunFrames();
    ExpectRodAt({6 + 8 * FrameSeconds, 0, 0});
}

// Three seconds hold several events, but the first one destroys the object and none may follow it.
// The two frames at the end check that the engine runs on after that.
TEST_F(AnimatorTest, AnEventMayDestroyItsObject)
{
    HitCounter& hits = *counter;
    hits.destroys = true;
    Animator& animator = Animate(Piston);
    animator.SetBool("Pumps", true);
    animator.Advance(3);
    EXPECT_THAT(hits.hits, ElementsAre(1));
    RunFrames(2);
}

// The first second lets the old fade and the lagging blend settle, so that the next one measures a
// steady pace. At 7.2 the run has to play at twice its own rate, because beyond the last clip's
// value the blend speeds up in proportion.
TEST_F(AnimatorTest, APersonsStepsKeepUpWithHisSpeed)
{
    const Model& model = *object->AddComponent<ModelView>(Warden).GetModelOrNull();
    Animator& animator = object->AddComponent<Animator>("animators/Person.json");
    const std::tuple<float, const char*, float> gaits[] = {{0, "Idle", 1}, {1.5f, "Walk", 1}, {7.2f, "Run", 2}};
    for (const auto& [speed, clip, pace] : gaits) {
        SCOPED_TRACE(clip);
        animator.SetFloat("Speed", speed);
        RunSeconds(1);
        const float before = animator.NormalizedTime();
        RunSeconds(1);
        EXPECT_NEAR(animator.NormalizedTime() - before, pace / model.FindClip(clip).duration, 0.01);
        EXPECT_LT(AngleToClip("leg_l", clip, glm::fract(animator.NormalizedTime())), 0.2);
    }
}

// Free has no clip, so the arm first shows the walk of the layer below. After 2.1 seconds Swing
// has ended and holds its last pose, hence the share 1, while the leg, outside the mask, walks on.
// The time is read before the model changes and `Advance(0)` adds none, so the new model must
// continue at the same step with its parameters kept.
TEST_F(AnimatorTest, AMaskedLayerMovesOnlyItsNodesAlsoAfterAChangeOfModel)
{
    ModelView& view = object->AddComponent<ModelView>(Warden);
    Animator& animator = Animate(R"({
        "Parameters": {"Attack": "Bool"},
        "States": [{"Name": "Walk", "Clip": "Walk"}],
        "Layers": [{"Mask": ["torso"], "States": [
            {"Name": "Free", "Transitions": [{"To": "Swing", "If": ["Attack"]}]},
            {"Name": "Swing", "Clip": "Hammer", "Loop": false}]}]})");
    RunSeconds(0.1);
    EXPECT_LT(AngleToClip("arm_r", "Walk", animator.NormalizedTime()), 0.2);

    animator.SetBool("Attack", true);
    RunSeconds(2.1);
    const float time = animator.NormalizedTime();
    view.SetModel("models/characters/prisoner_1.glb");
    animator.Advance(0);
    EXPECT_TRUE(animator.GetBool("Attack"));
    EXPECT_LT(AngleToClip("arm_r", "Hammer", 1), 0.2);
    EXPECT_LT(AngleToClip("leg_l", "Walk", glm::fract(time)), 0.2);
}

// Cheer does not loop, so after its end the arm must rest in the last pose rather than start over.
TEST_F(AnimatorTest, WithoutAControllerEachClipIsAState)
{
    object->AddComponent<ModelView>(Warden);
    Animator& animator = object->AddComponent<Animator>("Cheer", false);
    RunSeconds(5);
    EXPECT_LT(AngleToClip("arm_l", "Cheer", 1), 0.2);

    animator.Play("Run", 0.25f);
    animator.Advance(0);
    EXPECT_LT(AngleToClip("arm_l", "Run", 0.25f), 0.2);
}

// Each case pairs a controller with a part of its message. Where a name is unknown, the message
// must also say in which state or list it stands.
TEST_F(AnimatorTest, BrokenControllersTellWhereAndWhatWouldFit)
{
    const std::pair<const char*, const char*> cases[] = {
        {R"({})", "at least one state"},
        {R"({"States": [{"Name": "A"}, {"Name": "A"}]})", "Two states are called 'A'"},
        {R"({"States": [{"Name": "A", "Transitions": [{"To": "B", "ExitTime": 1}]}]})",
         "state 'A': There is no state 'B'. There is: A"},
        {R"({"States": [{"Name": "A"}], "AnyState": [{"To": "A", "If": ["Go"]}]})",
         "AnyState: There is no parameter 'Go'"},
        {R"({"States": [{"Name": "A"}], "AnyState": [{"To": "A", "If": ["Go >= 1"]}]})", "'Go >= 1' is no condition"},
        {R"({"States": [{"Name": "A", "Events": [{"At": 2, "Call": "Hit"}]}]})", "a share from 0 to 1"},
    };
    for (const auto& broken : cases)
        EXPECT_THAT(ErrorOf([&] { Animate(broken.first); }),
                    AllOf(HasSubstr("animators/Test.json"), HasSubstr(broken.second)));
}

// B is due after one second although the exit time is 3 rounds, so a state whose clip is missing
// has to pass quickly instead of holding up the rest. Both the setter and the getter meet the
// unknown parameter, and the event comes round repeatedly, yet each name may be logged once.
TEST_F(AnimatorTest, WhatIsMissingIsReportedOnceAndTheStatesGoOn)
{
    object->AddComponent<ModelView>(Warden);
    Animator& animator = Animate(R"({"States": [
        {"Name": "A", "Clip": "Wolk", "Events": [{"Call": "Shout"}], "Transitions": [{"To": "B", "ExitTime": 3}]}, {"Name": "B"}]})");
    animator.SetBool("IsEating", true);
    EXPECT_FALSE(animator.GetBool("IsEating"));
    RunSeconds(1);
    EXPECT_TRUE(animator.IsInState("B"));
    for (const char* missing : {"'Wolk'", "'Shout'", "'IsEating'"})
        EXPECT_EQ(log.Take(missing), 1) << missing;
}

} // namespace
} // namespace Engine
