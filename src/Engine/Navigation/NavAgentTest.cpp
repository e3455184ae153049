/*
 * One man walks between two rooms joined by a door, and the tests check what callers of the agent
 * rely on: exact arrival, stopping, replanning, teleports, seats and giving way. They set a
 * destination, let frames run, and read position and velocity back; most wait for `HasPath` to
 * turn false.
 */
#include "Engine/Navigation/NavigationTest.h"

#include "Engine/Navigation/NavigationComponents.h"
#include "Engine/Physics/PhysicsComponents.h"
#include "Engine/Scene/Template.h"

namespace Engine {
namespace {

class NavAgentTest : public NavigationTest {
public:
    NavAgentTest() { TwoRooms(); }

    void WalkTo(Vector3 destination)
    {
        ASSERT_TRUE(man.SetDestination(destination));
        FinishWalk();
    }

    void FinishWalk()
    {
        RunUntil([&] { return !man.HasPath(); });
    }

    Vector3 Position() const { return man.Object().Position(); }

    NavAgent& man = Place<NavAgent>("Man", {-5, 0, -5});
};

TEST_F(NavAgentTest, WalksSmoothlyThroughTheDoorAndStopsOnTheSpot)
{
    man.SetDestination({-5, 0, 5});
    RunFrames();
    // From rest, one frame at 12 m/s² gives 0.2 m/s.
    EXPECT_NEAR(glm::length(man.Velocity()), 12 / 60.0, 0.01);

    for (int frame = 0; man.HasPath(); ++frame) {
        const Vector3 before = man.Velocity();
        RunFrames();
        ASSERT_LT(frame, 10 * 60);
        ASSERT_LE(glm::length(man.Velocity()), 2.501f);
        // Momentum across the way fades slowly: a right-angled turn at full speed changes the
        // velocity by about 0.41 m/s in a frame, where a dead stop would change it by 2.5.
        ASSERT_LT(glm::distance(man.Velocity(), before), 0.8f) << "frame " << frame;
    }
    EXPECT_EQ(Position(), Vector3(-5, 0, 5));
    EXPECT_EQ(man.Velocity(), Vector3());
    // The direction of the last stretch, from a corner at (4.65, 0, 0.35) to the destination.
    EXPECT_THAT(man.Object().Forward(), IsNear(Normalized({-9.65f, 0, 4.65f}), 0.1));
}

TEST_F(NavAgentTest, StopsWithinItsStoppingDistanceOfTheDestinationItself)
{
    man.SetStoppingDistance(0.5f);
    // The second walk starts within the distance, and so ends where it stands. What a path lacks
    // at its end counts towards the distance: were it 0.2 m short, he would stop 0.298 m before
    // that end.
    for (const Vector3& destination : {Vector3(0, 0, -5), Vector3(0, 0, -5), Vector3(0, 0, -0.15)}) {
        WalkTo(destination);
        EXPECT_LE(glm::distance(Position(), destination), 0.5f);
        EXPECT_GT(glm::distance(Position(), destination), 0.45f);
    }
}

TEST_F(NavAgentTest, TheStoppedFlagHoldsItUntilANewDestination)
{
    man.SetDestination({5, 0, -5});
    RunSeconds(1);
    man.SetStopped(true);
    // Braking from 2.5 m/s at 12 m/s² takes about 0.21 s.
    RunSeconds(0.5);
    EXPECT_EQ(man.Velocity(), Vector3());
    EXPECT_TRUE(man.HasPath());

    WalkTo({0, 0, -8});
    EXPECT_EQ(Position(), Vector3(0, 0, -8));
}

TEST_F(NavAgentTest, WaitsAtAClosedDoorAndGoesOnWhenItOpens)
{
    man.SetDestination({5, 0, 5});
    RunSeconds(1);
    BoxCollider& door = CloseTheDoor();
    FinishWalk();
    // The path now ends on this side, but the agent keeps its destination, since it came to rest
    // farther from it than its stopping distance.
    EXPECT_LT(Position().z, 0);

    door.Object().Destroy();
    // `HasPath` is false until the crowd has planned anew, which takes a frame; without it
    // `FinishWalk` could take the old walk's end for the new one's.
    RunFrames();
    FinishWalk();
    EXPECT_EQ(Position(), Vector3(5, 0, 5));
}

TEST_F(NavAgentTest, WritingThePositionTeleportsIt)
{
    man.SetDestination({-5, 0, 5});
    RunSeconds(1);
    man.Object().SetPosition({-7, 0, 5});
    // The 2 m from the new place take about 1 s, speeding up and braking included.
    RunSeconds(1.5);
    EXPECT_EQ(Position(), Vector3(-5, 0, 5));

    man.Object().SetPosition({50, 0, 0});
    EXPECT_FALSE(man.IsOnMesh());
    EXPECT_FALSE(man.SetDestination({}));
}

TEST_F(NavAgentTest, StaysOnASeatAndWalksOffItWithoutAJump)
{
    Obstacle({0, -5}, {1, 2});
    const Vector3 seat(0.2f, 0.5f, -5);
    man.Object().SetPosition(seat);
    RunSeconds(0.5);
    // Without a path `Walk` returns before it touches the object, so even the height stays.
    EXPECT_EQ(Position(), seat);

    man.SetDestination({-5, 0, -5});
    RunFrames();
    // The way onto the mesh is walked at full speed from the first frame, which is 2.5 / 60 =
    // 0.042 m.
    EXPECT_THAT(Position(), IsNear(seat, 0.05));
    FinishWalk();
    EXPECT_EQ(Position(), Vector3(-5, 0, -5));
}

TEST_F(NavAgentTest, WalksOutOfWhatIsBuiltOnTopOfIt)
{
    man.SetDestination({5, 0, -5});
    RunSeconds(1);
    // Open ground must remain within `NavMesh::Reach` of him, or `Walk` would halt him instead of
    // leading him out.
    Obstacle(FromAbove(Position()), {3, 2});
    FinishWalk();
    EXPECT_EQ(Position(), Vector3(5, 0, -5));
}

TEST_F(NavAgentTest, GivesWayToThoseWhoStandAndThoseWhoCome)
{
    for (const bool comes : {false, true}) {
        SCOPED_TRACE(comes);
        const Vector3 start(2, 0, -5);
        auto& other = Place<NavAgent>("Other", start);
        if (comes)
            other.SetDestination({-5, 0, -5});
        man.Object().SetPosition({-5, 0, -5});
        man.SetDestination({5, 0, -5});

        float closest = 9;
        RunUntil([&] {
            closest = std::min(closest, glm::distance(Position(), other.Object().Position()));
            return !man.HasPath();
        });
        // Two radii of 0.3 m make 0.6 m of room; a slight brush is allowed.
        EXPECT_GT(closest, 0.55f);
        // One who stands has no path, so `MakeWayFor` leaves it alone. One who comes has 7 m to go
        // against the man's 10, and is there first.
        EXPECT_EQ(other.Object().Position(), comes ? Vector3(-5, 0, -5) : start);
        other.Object().Destroy();
    }
}

TEST_F(NavAgentTest, TwoCrowdsGetThroughOneDoor)
{
    std::vector<NavAgent*> crowd;
    for (int i = 0; i < 20; ++i) {
        const float side = i % 2 ? 3 : -3;
        crowd.push_back(&Place<NavAgent>("Man", {i * 0.4f, 0, side}));
        crowd.back()->SetDestination({5, 0, -side});
    }
    RunSeconds(6);
    // Ten share each destination. They can all arrive because sidesteps fade out over the last
    // stretch.
    for (const NavAgent* agent : crowd)
        EXPECT_FALSE(agent->HasPath());
}

TEST_F(NavAgentTest, OneFromATemplateWalksRoundACrateAndSetsOffAPlate)
{
    // The template names its components, so they have to be registered before it is instantiated.
    RegisterPhysicsComponents();
    RegisterNavigationComponents();
    WriteContent("templates/Yard.json", R"({"position": [40, 0, 0], "NavGround": {"size": [9, 0, 9]}, "children": {
        "Crate": {"BoxCollider": {"center": [0, 0.5, 0], "size": [2, 1, 2]}, "NavObstacle": {}},
        "Plate": {"position": [0, 0, 3], "SphereCollider": {"radius": 1, "isTrigger": true}},
        "Guard": {"position": [0, 0, -3], "CapsuleCollider": {}, "NavAgent": {"speed": 8, "areas": ["Navigation"]}}}})");
    SceneObject& yard = Instantiate<NavGround>(owner, "Yard")->Object();
    int entered = 0;
    yard.Find("Plate").GetComponent<Collider>().OnTriggerEnter.Subscribe(owner, [&](Collider&) { ++entered; });

    auto& guard = yard.GetComponentInChildren<NavAgent>();
    guard.SetDestination({40, 0, 3});
    // The start, two corners of the crate, and the goal.
    EXPECT_EQ(guard.Path().corners.size(), 4u);
    // At least 6.5 m at 8 m/s, with 0.67 s more for speeding up and braking, make about 1.5 s.
    RunSeconds(2);
    EXPECT_EQ(entered, 1);
}

} // namespace
} // namespace Engine
