/*
 * Tests a timeline read from a template, in which a bus drives up, raises dust, opens and honks.
 * One test plays it through and counts the cues; the other jumps to the end, where the look must
 * be the same but no cue may be called.
 */
#include "Engine/Animation/Timeline.h"

#include "Engine/Animation/AnimationComponents.h"
#include "Engine/Animation/AnimationSystem.h"
#include "Engine/Core/EngineTest.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Scene/Template.h"

namespace Engine {
namespace {

// Counts the calls that the cues make. `Honk` is described below so that the template can name it.
struct Horn : Component {
    void Honk() { ++honks; }
    int honks = 0;
};
BOOST_DESCRIBE_STRUCT(Horn, (Component), (Honk))

class TimelineTest : public EngineTest {
protected:
    TimelineTest()
    {
        Start<Scene>();
        Start<AnimationSystem>();
        RegisterAnimationComponents();
        RegisterComponent<Horn, ModelView>();
        // The move ends at 2 and the animation at 4, so the whole lasts 4 seconds, with one cue at
        // the very start and one at the very end.
        WriteContent("templates/Arrival.json", R"({
            "Timeline": {
                "moves": [{"Target": "Bus", "Keys": [{"At": 0, "Position": [-8, 0, 0]}, {"At": 2, "Position": 0, "Ease": "OutQuad"}]}],
                "activations": [{"Target": "Dust", "From": 0.5, "To": 2}],
                "animations": [{"Target": "Bus", "State": "Open", "From": 2, "To": 4}],
                "cues": [{"At": 0, "Call": "Bus:Honk"}, {"At": 4, "Call": "Bus:Honk"}]
            },
            "children": {
                "Bus": {"ModelView": {"model": "models/props/bus.glb"}, "Animator": {"loop": false}, "Horn": {}},
                "Dust": {}
            }})");
        timeline = Instantiate<Timeline>(owner, "Arrival");
        bus = timeline->Object().Find("Bus");
        dust = timeline->Object().Find("Dust");
    }

    Ref<Timeline> timeline;
    Ref<SceneObject> bus;
    Ref<SceneObject> dust;
};

TEST_F(TimelineTest, ItWaitsInItsFirstPosePlaysOnceAndHoldsTheLast)
{
    // Time passes without `Play`, so the bus must still be where its first key puts it.
    RunSeconds(1);
    EXPECT_EQ(bus->Position().x, -8);
    EXPECT_FALSE(dust->IsActive());

    timeline->Play();
    RunSeconds(1);
    // Halfway through the move, `OutQuad` has covered 1 - 0.5 * 0.5 = 0.75 of the 8 units, which
    // leaves -2.
    EXPECT_NEAR(bus->Position().x, -2, 0.01);
    EXPECT_TRUE(dust->IsActive());
    // The span of the animation begins at 2, so at 1 the animator is held at its start.
    EXPECT_EQ(bus->GetComponent<Animator>().NormalizedTime(), 0);

    // Goes well past the end. The time is clamped to the duration, so it can be compared exactly.
    RunSeconds(5);
    EXPECT_FALSE(timeline->IsPlaying());
    EXPECT_EQ(timeline->Time(), 4);
    EXPECT_EQ(bus->Position().x, 0);
    EXPECT_EQ(bus->GetComponent<Horn>().honks, 2);
}

TEST_F(TimelineTest, SkippingToTheEndShowsItAtOnceWithoutCues)
{
    const ModelClip& open = *bus->GetComponent<ModelView>().GetModelOrNull()->FindClipOrNull("Open");
    const SceneObject& door = *bus->GetComponent<ModelView>().NodeOrNull(open.tracks.front().node);
    // Taken relative to the bus, because the jump also moves the bus by 8 units, which would
    // otherwise pass for an opening door.
    const Matrix closed = glm::inverse(bus->LocalToWorld()) * door.LocalToWorld();

    timeline->SetTime(timeline->Duration());
    timeline->Evaluate();

    EXPECT_EQ(bus->Position().x, 0);
    EXPECT_FALSE(dust->IsActive());
    EXPECT_GT(glm::distance(door.LocalToWorld() * Vector4(1), closed * Vector4(1)), 0.1);
    // Leaves time for a cue that came late, not just for one called by the jump.
    RunSeconds(1);
    EXPECT_EQ(bus->GetComponent<Horn>().honks, 0);
}

} // namespace
} // namespace Engine
