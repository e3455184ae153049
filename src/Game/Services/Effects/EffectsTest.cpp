/*
 * Runs effects, building stages, dissolving walls, blinks and doors through simulated time. The
 * fixture loads the pools and starts the effect service; tests then add objects from JSON, let
 * time pass with `RunSeconds` or `Finish`, and check states, scales, colours or the sounds played.
 * Many waits end just before and just after a limit, so a change to a default duration in the
 * tested classes can break them.
 */
#include "Engine/Animation/Animator.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Base/ProgressReporter.h"
#include "Game/Data/Sections/PoolContent.h"
#include "Game/Services/Effects/AnimatedStagesView.h"
#include "Game/Services/Effects/AnimationStateMachines.h"
#include "Game/Services/Effects/BlinkAnimationBehaviour.h"
#include "Game/Services/Effects/FXService.h"
#include "Game/Services/Pools/PoolService.h"
#include "Game/World/Characters/CharacterFixture.h"

#include <gmock/gmock.h>

namespace Game {

namespace {

using testing::ElementsAre;

// Gives the stages view a name of its own that the JSON in `AddBuilding` can use.
class BuildingView final : public AnimatedStagesView {
    BOOST_DESCRIBE_CLASS(BuildingView, (AnimatedStagesView), (), (), ())
};

struct EffectsTest : CharacterFixture {
    EffectsTest()
    {
        // Both effects have to be in the content before the pools load, as the service takes
        // effects from pools only.
        content.Assets = {{upgrade, 1, 4}, {site, 1, 4}};
        ContainerBuilder builder(&rootScope);
        builder.Instance(content);
        builder.Singleton<PoolService>();
        builder.Singleton<FXService>();
        Container& scope = owner.AddDisposable(builder.Build());
        Finish(scope.Resolve<PoolService>().LoadServiceAsync(std::make_shared<ProgressReporter>(1, "Pools"), {}));
        fx = scope.Resolve<FXService>();
        // Begins the check in each frame that sends finished effects back. Without it, managed
        // effects would stay out.
        fx->StartLevel();
    }

    // Both stages share one template, whose show and hide each scale for half a second. The
    // building comes back with stage 0 already shown, so tests start from a settled state.
    BuildingView& AddBuilding()
    {
        RegisterComponent<BuildingView>();
        WriteContent("templates/Stage.json", R"({"AnimatedStageView": {}, "PendraAnimator": {"animations": [
            {"name": "Show", "tweens2": [{"$type": "ScaleTween", "transform": ".", "duration": 0.5, "endValueXYZ": 1}]},
            {"name": "Hide", "tweens2": [{"$type": "ScaleTween", "transform": ".", "duration": 0.5, "endValueXYZ": 0}]}
        ]}})");
        auto& building = Add(R"({"BuildingView": {"stages": [{"StageObject": "Old"}, {"StageObject": "New"}]},
                                 "children": {"Old": {"base": "Stage"}, "New": {"base": "Stage"}}})")
                             .GetComponent<BuildingView>();
        building.BuildView();
        Finish(building.SetStageAsync(0));
        return building;
    }

    const FXService::Link upgrade{"templates/Shared/VFX/ProductionStationUpgrade.json"};
    const FXService::Link site{"templates/Shared/VFX/Level1StreetKeyObjectsBuildigProcessStage.json"};
    PoolContent content;
    Ref<FXService> fx;
};

} // namespace

TEST_F(EffectsTest, AManagedEffectGoesBackToItsPoolWhenItIsOver)
{
    SceneObject& parent = Add(R"({"scale": 2})");
    const Ref<DisposableFX> effect = fx->ShowFXWithParent(upgrade, parent, {1, 0, 2});
    const Ref<SceneObject> object = effect->Object();

    // The two waits look 0.1 seconds before and 0.1 seconds after the end of the particle round.
    RunSeconds(effect->ParticleSystemDuration() - 0.1);
    EXPECT_TRUE(effect);
    RunSeconds(0.2);
    EXPECT_FALSE(effect);
    // The object outlives this only because its return took it off the parent.
    parent.Destroy();

    // The pool hands out the very same object again, and its scale of 1 shows that nothing of the
    // parent's 2 has stuck.
    EXPECT_EQ(object, &fx->ShowFX(upgrade, {})->Object());
    EXPECT_EQ(object->Scale(), Vector3(1));
}

TEST_F(EffectsTest, AnEffectOfOnesOwnPlaysItsEndingAndGoesBackInItsOldScale)
{
    const Owned<DisposableFX> effect = fx->ShowFXWithCustomLifetime(site, {}, {}, Vector3(2));
    SceneObject& object = effect->Object();
    // The service notes no return time for an effect with a custom lifetime, so it is still out
    // after this.
    RunSeconds(5);

    const Task<> ending = effect->DisposeWithAnimationAsync("IsBuildingCompleted", 4, {});
    // The ending takes 4 seconds: at 3.9 the animator has reached its last state but the effect is
    // still out, and the 0.2 allowed below carry it past the end.
    RunSeconds(3.9);
    EXPECT_TRUE(object.GetComponent<Animator>().IsInState("Completed"));
    Finish(ending, 0.2);

    // An inactive object shows that the pool has it back.
    EXPECT_FALSE(object.IsActive());
    EXPECT_EQ(object.LocalScale(), Vector3(1));
}

TEST_F(EffectsTest, AStageThatTookTimeComesWithAShow)
{
    BuildingView& building = AddBuilding();
    building.StartBuilding();
    RunSeconds(1);

    building.HideStage(0);
    const Task<> show = building.SetStageAsync(1);
    // Hiding takes half a second, so the old stage is still there right after the calls.
    EXPECT_TRUE(building.Object().Find("Old").IsActive());
    Finish(show);

    EXPECT_FALSE(building.Object().Find("Old").IsActive());
    EXPECT_TRUE(building.Object().Find("New").IsActive());
    EXPECT_FALSE(building.IsBuildingInProgress());
    EXPECT_THAT(audio.played, ElementsAre("ConstructionStart", "ConstructionIdle", "ConstructionFinish"));
}

TEST_F(EffectsTest, AStageThatIsFinishedInItsFirstFrameLeavesNoSoundRunning)
{
    BuildingView& building = AddBuilding();

    building.StartBuilding();
    // No frame has passed since the start, so the stage changes at once and without a show.
    EXPECT_TRUE(building.SetStageAsync(1).IsDone());
    // Gives the idle sound time to turn up in the list if it were still to come.
    RunSeconds(1);

    EXPECT_THAT(audio.played, ElementsAre("ConstructionStart"));
}

TEST_F(EffectsTest, AWallDissolvesByTheLargestFactorThatAnybodyStandsIn)
{
    // The first dummy stands in both triggers, so the larger 0.75 counts. The second, 3 metres
    // aside, is in the wide one only, which leaves 0.25 once the first has gone.
    const ModelView& wall = Add(R"({
        "ModelView": {"model": "primitives/box"},
        "MeshDissolveBehaviour": {"collidersSettings": [{"Collider": "Wide", "DissolveFactor": 0.25},
                                                        {"Collider": "Narrow", "DissolveFactor": 0.75}]},
        "children": {"Wide": {"BoxCollider": {"isTrigger": true, "size": 10}},
                     "Narrow": {"BoxCollider": {"isTrigger": true}}}})")
                                .GetComponent<ModelView>();
    Dummy& first = AddDummy();
    Dummy& second = AddDummy();
    // Half a second is longer than the 0.3 that a dissolve takes, so the factor read is the final
    // one.
    const auto settled = [&] { return RunSeconds(0.5), wall.Dissolve(); };

    Put(first, {});
    Put(second, {3, 0, 0});
    EXPECT_EQ(settled(), 0.75f);
    TakeAway(first);
    EXPECT_EQ(settled(), 0.25f);
    // Destroyed rather than moved away, to show that such a character is no longer counted either.
    second.Object().Destroy();
    EXPECT_EQ(settled(), 0);
}

TEST_F(EffectsTest, AModelWithoutTriggersDissolvesForWhomItHidesFromTheUsualCamera)
{
    // The turn and the uneven scale check that the trigger is sized by the bounds in the world and
    // not by the model's own.
    const ModelView& tower = Add(R"({
        "rotation": 90, "scale": [2, 4, 1], "ModelView": {"model": "primitives/box"}, "MeshDissolveBehaviour": {}})")
                                 .GetComponent<ModelView>();
    Dummy& dummy = AddDummy();
    // In order: close behind the tower, farther back but still hidden, beyond the hidden ground,
    // beside it, and in front.
    const std::pair<Vector3, bool> cases[] = {{{0, 0, 1.5f}, true},
                                              {{0, 0, 2.8f}, true},
                                              {{0, 0, 4.5f}, false},
                                              {{1.5f, 0, 1.5f}, false},
                                              {{0, 0, -1.5f}, false}};
    for (const auto& [place, isFaded] : cases) {
        Put(dummy, place);
        RunSeconds(0.5);
        // The usual factor of 0.65 lies above this limit and the default of 0 below it.
        EXPECT_EQ(tower.Dissolve() > 0.5f, isFaded) << place.x << ", " << place.z;
    }
}

TEST_F(EffectsTest, ABlinkThatIsStartedAgainLeavesNoColourBehind)
{
    SceneObject& object = Add(R"({"ModelView": {"model": "primitives/box"}, "BlinkAnimationBehaviour": {}})");
    auto& blink = object.GetComponent<BlinkAnimationBehaviour>();
    blink.PlayBlinkAnimation();
    // Half of the 0.7 seconds of a blink, when the highlight is at its peak of 0.8.
    RunSeconds(0.35);
    EXPECT_NEAR(object.GetComponent<ModelView>().Flash().a, 0.8, 0.05);

    blink.PlayBlinkAnimation();
    // Two blinks take 1.4 seconds from the restart: at 1.3 they still run, at 1.5 they are over.
    RunSeconds(1.3);
    EXPECT_TRUE(blink.IsAnimationInProgress());
    RunSeconds(0.2);

    EXPECT_FALSE(blink.IsAnimationInProgress());
    EXPECT_EQ(object.GetComponent<ModelView>().Flash().a, 0);
}

TEST_F(EffectsTest, ADoorStaysOpenFromTheFirstWhoComesToTheLastWhoLeaves)
{
    SceneObject& door = Add(R"({
        "ModelView": {"model": "models/props/barred_door.glb"}, "Animator": {"controller": "animators/Door.json"},
        "BoxCollider": {"isTrigger": true, "size": 2},
        "AutomaticDoor": {"openSound": "JailOpen", "closeSound": "JailClose"}})");
    Dummy& first = AddDummy();
    Dummy& second = AddDummy();
    // The door has to count characters other than the player too.
    second.isPlayer = false;

    Put(first, {});
    Put(second, {});
    // One is still inside, so the door must stay open, and the list of sounds below shows that it
    // neither closed nor opened a second time.
    TakeAway(first);
    EXPECT_TRUE(door.GetComponent<Animator>().IsInState("Open"));
    TakeAway(second);
    RunFrames();

    EXPECT_TRUE(door.GetComponent<Animator>().IsInState("Closed"));
    EXPECT_THAT(audio.played, ElementsAre("JailOpen", "JailClose"));
}

TEST(AnimationStateMachinesTest, ACraftStartsCyclesAndEndsOnTime)
{
    // The craft has a start of 1 second, cycles of 2, an end of 1 and 10 in all. At 4, the cycles
    // have run for 3 seconds, which is one and a half rounds, so the share is 0.5. The end begins
    // at 9 and is half done at 9.5. Times before 0 and after 10 are held at the first and last
    // pose.
    struct {
        float time;
        const char* state;
        float share;
    } const cases[] = {
        {-1, "WorkStart", 0}, {0.5, "WorkStart", 0.5}, {4, "WorkCycle", 0.5}, {9.5, "WorkEnd", 0.5}, {12, "WorkEnd", 1},
    };
    for (const auto& [time, state, share] : cases) {
        const AnimationSample sample = CraftAnimationStateMachine(1, 2, 1, 10).Evaluate(time);
        EXPECT_EQ(sample.StateHash.Text(), state) << time;
        EXPECT_EQ(sample.NormalizedTime, share) << time;
    }
}

} // namespace Game
