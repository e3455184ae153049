/*
 * Checks what the physics world reports about colliders that meet: trigger events, overlap queries
 * and ray casts, and the geometry of `Volume` beneath them. In the event tests `Trigger` and
 * `Body` build the scene, and the handlers that `Record` subscribes append to one shared string.
 * `Step` and `Events` hand that string over and empty it, so each comparison covers exactly what
 * happened since the one before, in order. The later tests need no log and compare the answers of
 * the queries directly.
 */
#include "Engine/Core/Random.h"
#include "Engine/Physics/CharacterController.h"
#include "Engine/Physics/PhysicsTest.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The expected values rest on the default sizes: a box measures 1 along each side, and a sphere
// has a radius of 0.5.
class PhysicsWorldTest : public PhysicsTest {
public:
    BoxCollider& Trigger(std::string name, Vector3 position = {})
    {
        auto& trigger = Place<BoxCollider>(name, position);
        trigger.SetTrigger(true);
        Record(trigger, trigger.OnTriggerEnter, "+");
        Record(trigger, trigger.OnTriggerStay, "=");
        Record(trigger, trigger.OnTriggerExit, "-");
        return trigger;
    }

    SphereCollider& Body(std::string name, Vector3 position = {})
    {
        auto& body = Place<SphereCollider>(name, position);
        body.SetBody(true);
        return body;
    }

    /// What has happened since the last call: "A+x" is x entering A, "=" stays and "-" leaves.
    std::string Events() { return std::exchange(_events, ""); }

    // Runs one physics step. The result also holds what was recorded before the step and not yet
    // fetched, so a test that cares about the difference calls `Events` first.
    std::string Step()
    {
        loop.SimulateFrame(FrameLoop::PhysicsStep);
        return Events();
    }

private:
    void Record(Collider& trigger, const Subject<Collider&>& stream, std::string sign)
    {
        stream.Subscribe(owner, [this, &trigger, sign](Collider& other) {
            // This also runs for exits caused by a removal: even then both colliders must still be
            // reachable through their objects.
            EXPECT_TRUE(Ref(trigger) && trigger.Object().GetComponentOrNull<Collider>());
            EXPECT_TRUE(Ref(other) && other.Object().GetComponentOrNull<Collider>());
            _events += trigger.Object().Name() + sign + other.Object().Name() + " ";
        });
    }

    std::string _events;
};

TEST_F(PhysicsWorldTest, EventsComeInAStableOrder)
{
    Trigger("A");
    Trigger("B", {5, 0, 0});
    auto& x = Body("x", {9, 0, 0});
    auto& y = Body("y");
    EXPECT_EQ(Step(), "A+y A=y ");

    x.Object().SetPosition({});
    EXPECT_EQ(Step(), "A+x A=x A=y ");

    // `y` moves first and had entered A first, yet `x` is reported first: the order is that of
    // creation, not of movement. Across the whole step exits come before entries, and entries
    // before stays.
    y.Object().SetPosition({5, 0, 0});
    x.Object().SetPosition({5, 0, 0});
    EXPECT_EQ(Step(), "A-x A-y B+x B+y B=x B=y ");
}

TEST_F(PhysicsWorldTest, OnlyBodiesSetOffTriggers)
{
    auto& trigger = Trigger("A");
    Place<BoxCollider>("wall", {});
    Place<SphereCollider>("zone", {}).SetTrigger(true);
    auto& character = Place<CharacterController>("man", {});
    EXPECT_EQ(Step(), "A+man A=man ");

    // As a child of the character the trigger no longer notices him, which gives "A-man". Noticing
    // scenery then lets in the plain wall and the other trigger, neither of which set it off
    // before.
    trigger.Object().SetParent(&character.Object(), Keep::WorldPose);
    trigger.SetNoticesScenery(true);
    EXPECT_EQ(Step(), "A-man A+wall A+zone A=wall A=zone ");
}

TEST_F(PhysicsWorldTest, ATriggerFollowsItsParentAndItsSize)
{
    auto& trigger = Trigger("A");
    SceneObject& parent = SceneObject::Create("Room");
    trigger.Object().SetParent(&parent, Keep::WorldPose);
    trigger.SetCenter({0, 0, 2});
    Body("x", {4, 0, 0});
    EXPECT_EQ(Step(), "");

    // The centre (0, 0, 2) is doubled by the scale and turned onto the x axis, so it lands at (4,
    // 0, 0), where `x` is. The half size doubles to 1, which puts the lowest corner at (3, -1,
    // -1).
    parent.SetRotation(AngleAxis(90, Axis::Up));
    parent.SetLocalScale(Vector3(2));
    EXPECT_EQ(Step(), "A+x A=x ");
    EXPECT_THAT(trigger.WorldBounds().Min(), IsNear(Vector3(3, -1, -1), 1e-4));

    // The box now spans 5 to 7 along x, while the body at 4 reaches only to 4.5. A local depth of
    // 2 becomes 4 in the world, along x because of the turn, so the box then spans 4 to 8 and
    // meets the body again.
    parent.SetPosition({2, 0, 0});
    EXPECT_EQ(Step(), "A-x ");
    trigger.SetSize({1, 1, 2});
    EXPECT_EQ(Step(), "A+x A=x ");
}

TEST_F(PhysicsWorldTest, TheExitComesAtOnceWhenEitherSideGoes)
{
    const std::pair<const char*, void (*)(Collider&)> ways[] = {
        {"disabled", [](Collider& collider) { collider.SetEnabled(false); }},
        {"deactivated", [](Collider& collider) { collider.Object().SetActive(false); }},
        {"taken off", [](Collider& collider) { collider.Destroy(); }},
        {"destroyed", [](Collider& collider) { collider.Object().Destroy(); }},
    };
    for (const auto& [name, remove] : ways) {
        for (const int side : {0, 1}) {
            SCOPED_TRACE(fmt::format("{} {}", side, name));
            // Held as `Ref` because one of the two is gone by the end of the round, and the other
            // must still be found to be removed.
            const Ref<Collider> sides[] = {Trigger("A"), Body("x")};
            Step();

            remove(*sides[side]);

            // Read without a step in between: the exit must come from within the removal itself.
            // The step after it shows that the exit is not reported a second time.
            EXPECT_EQ(Events(), "A-x ");
            EXPECT_EQ(Step(), "");
            // What is left must go too, or it would set off events in the next round.
            sides[1 - side]->Destroy();
        }
    }
}

TEST_F(PhysicsWorldTest, HandlersMayDestroyAnything)
{
    auto& a = Trigger("A");
    Trigger("B");
    auto& c = Trigger("C");
    auto& x = Body("x");
    auto& y = Body("y");
    auto& z = Body("z");
    // Runs in the middle of the first entry, "A+x". From then on `y` and C must not appear at all,
    // although their overlaps were there when the step began.
    a.OnTriggerEnter.SubscribeOnce(owner, [&](Collider&) { y.Object().Destroy(), c.Object().Destroy(); });
    // Destroying `x` during "A=x" brings its exits from A and B at once, before the remaining
    // stays. "B=x" must then be left out.
    a.OnTriggerStay.SubscribeOnce(owner, [&](Collider&) { x.Object().Destroy(); });
    EXPECT_EQ(Step(), "A+x A+z B+x B+z A=x A-x B-x A=z B=z ");

    // Destroys `z` while it is already being deactivated. B must still get its exit, and only one.
    a.OnTriggerExit.Subscribe(owner, [&](Collider& other) { other.Object().Destroy(); });
    z.Object().SetActive(false);
    EXPECT_EQ(Events(), "A-z B-z ");
    EXPECT_EQ(Step(), "");
}

TEST_F(PhysicsWorldTest, OverlapsAreByAgeLayerAndTrueShape)
{
    const Layer crates = Layer::Define(9, "Crates");
    std::vector<Collider*> row;
    // The farthest of the three in reach is made first, so a result sorted by distance would
    // differ from one sorted by age.
    for (const float x : {3.f, -1.f, 1.f, 9.f})
        row.push_back(&Wall({x, 0}, {1, 1}));
    row[2]->Object().SetLayer(crates);
    Wall({3, 3}, {0.2f, 4}, -45); // only its bounds reach the sphere
    std::array<Collider*, 4> buffer;
    const auto listed = [](std::span<Collider*> found) { return std::vector(found.begin(), found.end()); };

    EXPECT_THAT(listed(physics.OverlapSphere({}, 3, buffer)), ElementsAre(row[0], row[1], row[2]));
    // A full buffer ends the list: the two oldest are kept and the third is dropped.
    EXPECT_THAT(listed(physics.OverlapSphere({}, 3, std::span(buffer).first(2))), ElementsAre(row[0], row[1]));
    EXPECT_THAT(listed(physics.OverlapSphere({}, 3, buffer, LayerMask::Of({"Crates"}))), ElementsAre(row[2]));
    // The sizes are halves. Unturned, the rod runs along z and passes between the walls; turned by
    // 90 degrees it spans 3 to 9 along x and reaches the walls at both ends.
    EXPECT_THAT(listed(physics.OverlapBox({6, 1, 0}, {0.1f, 0.1f, 3}, {}, buffer)), IsEmpty());
    EXPECT_THAT(listed(physics.OverlapBox({6, 1, 0}, {0.1f, 0.1f, 3}, AngleAxis(90, Axis::Up), buffer)),
                ElementsAre(row[0], row[3]));
}

TEST_F(PhysicsWorldTest, ACapsuleTouchesABoxWhereItsFootprintDoes)
{
    // Random pairs compare the overlap in space with the flat distance that `Footprint` gives.
    // Even cases keep the box unturned, odd ones turn it.
    for (int i = 0; i < 2000; ++i) {
        const Volume box{.center = {40, 1, -30},
                         .rotation = AngleAxis(i % 2 ? Random::Range(0.f, 360.f) : 0, Axis::Up),
                         .halfSize = {Random::Range(0.05f, 6.f), 1, Random::Range(0.05f, 2.f)}};
        const Vector2 spot = FromAbove(box.center) + Random::InsideUnitCircle() * 4.f;
        // The line inside the capsule runs from height 1.7 to 2.9 and the box ends at 2, so they
        // share some height and the footprint alone decides.
        const Volume capsule{.center = AtHeight(spot, 2.3f), .halfSize = {0, 0.6f, 0}, .radius = 0.3f};
        const float gap = Footprint::Of(box).DistanceTo(spot) - capsule.radius;
        // So close to touching, rounding may tip either answer, so these cases are left out.
        if (std::abs(gap) > 0.002f) {
            ASSERT_EQ(box.Overlaps(capsule), gap < 0) << "case " << i << ", gap " << gap;
        }
    }
}

TEST_F(PhysicsWorldTest, ARayFindsTheNearestSolid)
{
    Wall({0, 0}, {1, 1});
    Trigger("A", {0, 1, 2});
    auto& wall = Wall({0, 8}, {4, 1});
    wall.Object().SetLayer(Layer::Define(8, "Walls"));
    auto& ball = Place<SphereCollider>("ball", {0.3f, 1, 5});

    // The direction has length 2, but the distance is in world units. The ray begins within the
    // footprint of the first wall and passes through trigger A, and neither may count as a hit.
    const auto hit = physics.Raycast(Axis::Up, {0, 0, 2}, 20);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->collider, &ball);
    // The ball is 0.3 off the ray, so the ray enters it 0.4 before its middle: 5 - 0.4 = 4.6. The
    // normal is (-0.3, 0, -0.4) / 0.5.
    EXPECT_NEAR(hit->distance, 4.6, 1e-3);
    EXPECT_THAT(hit->normal, IsNear(Vector3(-0.6, 0, -0.8), 0.02));

    const LayerMask walls = LayerMask::Of({"Walls"});
    // The mask hides the ball. The wall's near face is at 8 - 0.5 = 7.5, between the two lengths
    // tried.
    EXPECT_THAT(physics.Raycast(Axis::Up, Axis::Forward, 7.6f, walls).value().point, IsNear(Vector3(0, 1, 7.5), 1e-3));
    EXPECT_FALSE(physics.Raycast(Axis::Up, Axis::Forward, 7.4f, walls));
    EXPECT_FALSE(physics.Raycast(Axis::Up, {}, 20));
}

} // namespace
} // namespace Engine
