/*
 * Walks one character through small scenes of walls, and checks where he ends up and what velocity
 * he reports. `Walk` runs a frame, then makes one move scaled by the clock's delta; the expected
 * figures assume 60 frames a second. The same man serves for a whole test, so cases that share a
 * test lie far apart or destroy their walls before the next one.
 */
#include "Engine/Physics/CharacterController.h"

#include "Engine/Core/Random.h"
#include "Engine/Physics/PhysicsTest.h"

namespace Engine {
namespace {

class CharacterControllerTest : public PhysicsTest {
public:
    void Walk(Vector3 velocity, int frames = 1)
    {
        for (int frame = 0; frame < frames; ++frame) {
            RunFrames();
            man.Walk(velocity * Clock::Delta());
        }
    }

    Vector3 Position() const { return man.Object().Position(); }

    // The base class starts the scene and the physics world before this member is initialised, and
    // the man can only be placed once they run.
    CharacterController& man = Place<CharacterController>("Man", {});
};

TEST_F(CharacterControllerTest, AThinWallStopsEvenALeapButBodiesAndTriggersDoNot)
{
    // The near face is at 5 - 0.01 = 4.99, and he keeps 0.3 from it, hence 4.69.
    // `PhysicsWorld::FindScenery` leaves out the trigger and the body in between.
    Wall({0, 5}, {4, 0.02f});
    Wall({0, 1}, {4, 1}).SetTrigger(true);
    Wall({0, 3}, {4, 1}).SetBody(true);

    RunFrames();
    man.Move({0, 0, 50});
    EXPECT_THAT(Position(), IsNear(Vector3(0, 0, 4.69), 1e-3));
    // The velocity is the way he really made in the frame, not the 50 he was asked to go.
    EXPECT_THAT(man.Velocity(), IsNear(Vector3(0, 0, 4.69 * 60), 0.1));

    Walk({0, 0, 5});
    EXPECT_EQ(man.Velocity(), Vector3());
}

TEST_F(CharacterControllerTest, SlidesOverSeamsAtAnEvenSpeed)
{
    for (const float degrees : {0.f, 33.f}) {
        SCOPED_TRACE(degrees);
        const Quaternion turn = AngleAxis(degrees, Axis::Up);
        const Vector3 origin(50 + degrees, 0, -40);
        // Each piece is 1 long and its near face is 0.4 - 0.1 = 0.3 ahead, so he touches the row
        // from the start. It reaches to 11.5, and 300 frames at 2 m/s take him 10 along it.
        for (int i = 0; i < 12; ++i)
            Wall(FromAbove(origin + turn * Vector3(i, 0, 0.4)), {1, 0.2f}, degrees);
        man.Object().SetPosition(origin);

        for (int frame = 0; frame < 300; ++frame) {
            Walk(turn * Vector3(2, 0, 4));
            ASSERT_THAT(man.Velocity(), IsNear(turn * Vector3(2, 0, 0), 0.03)) << "frame " << frame;
        }
    }
}

TEST_F(CharacterControllerTest, SlipsRoundACornerIntoADoor)
{
    // The door lies between x = -0.1 and 1.1. At x = 0 he overlaps the left wall by 0.2, so going
    // straight ahead would stop him at its corner.
    Wall({-2.1f, 2}, {4, 0.2f});
    Wall({3.1f, 2}, {4, 0.2f});
    Walk({0, 0, 4}, 90);
    EXPECT_GT(Position().z, 4);
}

TEST_F(CharacterControllerTest, PassesADoorUnlessHeHeadsForIt)
{
    struct {
        const char* name;
        float degrees;
        float nextWall;
        bool passes;
    } const cases[] = {
        {"a little against the wall", 10, 2, true},
        {"more", 30, 2, true},
        {"toward the door", 50, 2, false},
        {"where the wall ends", 30, 4, false},
    };
    float origin = 0;
    for (const auto& [name, degrees, nextWall, passes] : cases) {
        SCOPED_TRACE(name);
        const Vector2 start(0, origin += 100);
        // The wall runs from x = 0 to 3 with its near face at 0.35, and the capsule rounds off its
        // beginning. The next wall starts `nextWall` further on, which leaves a door of 2 or 4 m.
        Wall(start + Vector2(1.5f, 0.5f), {3, 0.3f});
        Place<CapsuleCollider>("End", AtHeight(start + Vector2(0, 0.5f), 1)).SetRadius(0.15f);
        Wall(start + Vector2(3 + nextWall + 3, 0.5f), {6, 0.3f});
        man.Object().SetPosition(AtHeight(start - Vector2(0.3f, 0), 0));

        const float angle = glm::radians(degrees);
        // Time enough to end 1 m past the door along x, less the 0.3 he starts behind. For a door
        // of 2 m that is 3 + 2 + 1 = 6 m, whatever the angle.
        const float seconds = (3 + nextWall + 1) / (4 * std::cos(angle));
        Walk({4 * std::cos(angle), 0, 4 * std::sin(angle)}, static_cast<int>(seconds * 60));
        // Touching the near face puts him at 0.05, so anything from 0.1 on means that he has
        // turned into the door.
        EXPECT_EQ(Position().z < start.y + 0.1f, passes) << Position().z - start.y;
    }
}

TEST_F(CharacterControllerTest, IsLedRoundWhatIsInHisWayIfTheWayGoesOnBesideIt)
{
    struct Thing {
        Vector2 center, size;
    };
    struct {
        const char* name;
        Vector2 heading;
        std::vector<Thing> things;
        bool passes;
    } const cases[] = {
        {"a post at the wall that he leans on",
         {1, -0.2f},
         {{{4, -0.6f}, {12, 0.3f}}, {{2, -0.1f}, {0.3f, 0.3f}}},
         true},
        {"a bench at that wall", {1, -0.2f}, {{{4, -0.6f}, {12, 0.3f}}, {{2, -0.1f}, {2, 0.6f}}}, true},
        {"a crate", {0, 1}, {{{0, 2}, {1, 1}}}, true},
        {"a wall half a metre beside its door", {0, 1}, {{{-4.5f, 2}, {10, 0.3f}}, {{7.5f, 2}, {10, 0.3f}}}, true},
        {"a wall far from its door", {0, 1}, {{{-3, 2}, {10, 0.3f}}, {{9, 2}, {10, 0.3f}}}, false},
        {"a wall beside a niche",
         {0, 1},
         {{{-4.5f, 2}, {10, 0.3f}}, {{7.5f, 2}, {10, 0.3f}}, {{1.5f, 2.4f}, {3, 0.3f}}},
         false},
    };
    float origin = 0;
    for (const auto& [name, heading, things, passes] : cases) {
        SCOPED_TRACE(name);
        // Cases are 100 m apart, so the walls of earlier ones can stay.
        const Vector2 start(0, origin += 100);
        for (const Thing& thing : things)
            Wall(start + thing.center, thing.size);
        man.Object().SetPosition(AtHeight(start, 0));

        const Vector3 wish = AtHeight(glm::normalize(heading) * 5.f, 0);
        Walk(wish, 60);
        // He could walk 5 m in this time. More than 3 along the heading takes him beyond the
        // things at 2; a man who is stopped stays short of that.
        EXPECT_EQ(glm::dot(FromAbove(Position()) - start, heading) > 3, passes);
        EXPECT_EQ(man.Velocity() == Vector3(), !passes) << "He neither creeps nor twitches";
    }
}

TEST_F(CharacterControllerTest, RestsExactlyInANookAndGetsOutAgain)
{
    for (const float opening : {150.f, 90.f, 40.f, 15.f}) {
        SCOPED_TRACE(opening);
        // The walls cross at z = 3 and form a wedge that is open toward him.
        auto& left = Wall({0, 3}, {0.1f, 12}, opening / 2);
        auto& right = Wall({0, 3}, {0.1f, 12}, -opening / 2);
        man.Object().SetPosition({0, 0, -1});

        Walk({0.3f, 0, 5}, 120);
        const Vector3 rest = Position();
        Walk({0.3f, 0, 5}, 10);
        // Exact equality on purpose: even a tiny jitter between the two walls would fail here.
        EXPECT_EQ(Position(), rest);
        // His centre is 0.3 + 0.05, half the wall's thickness, from each middle line. At 90
        // degrees that is 0.35 / sin 45 = 0.495 before the crossing, so z = 2.505.
        EXPECT_THAT(rest, IsNear(Vector3(0, 0, 3 - 0.35 / std::sin(glm::radians(opening / 2))), 0.01));

        Walk({0, 0, -3});
        EXPECT_THAT(man.Velocity(), IsNear(Vector3(0, 0, -3), 1e-3));
        left.Destroy();
        right.Destroy();
    }
}

TEST_F(CharacterControllerTest, AFadingSpeedEndsInExactRest)
{
    // The last of these 28 steps still asks for about 0.012 m/s, yet the reported velocity must be
    // exactly zero.
    for (float speed = 5; speed > 0.01f; speed *= 0.8f)
        Walk({speed, 0, 0});
    EXPECT_EQ(man.Velocity(), Vector3());
}

TEST_F(CharacterControllerTest, IsPutBesideWhatAppearsOnTopOfHimButNotThroughAWall)
{
    Wall({0.4f, 0}, {0.2f, 20});
    Walk({});
    // This wall covers x from -1.3 to 0.3, with him inside. The shorter way out, to the right, is
    // barred by the first wall, so he belongs at -1.3 - 0.3 = -1.6.
    Wall({-0.5f, 0}, {1.6f, 6});

    Walk({});

    EXPECT_THAT(Position(), IsNear(Vector3(-1.6, 0, 0), 0.4));
    EXPECT_LE(Position().x, -1.599f);
    // Being put aside is not walking, and must not show up as speed.
    EXPECT_EQ(man.Velocity(), Vector3());
}

TEST_F(CharacterControllerTest, LandsOnTheFloorAndStepsOntoWhatIsLow)
{
    Place<BoxCollider>("Floor", {0, -0.5f, 0}).SetSize({20, 1, 20});
    Place<BoxCollider>("Mat", {2, -0.4f, 0});
    man.Object().SetPosition({0, 1, 0});

    // One frame at 9 m/s lowers him by 0.15, to 0.85, still in the air. The next asks for 15 m at
    // once, and the floor must stop that.
    Walk({0, -9, 0});
    EXPECT_FALSE(man.IsGrounded());
    Walk({0, -900, 0});
    EXPECT_TRUE(man.IsGrounded());
    Walk({2, 0, 0}, 60);
    EXPECT_TRUE(man.IsGrounded());
    // The mat's top is at -0.4 + 0.5 = 0.1, and 60 frames at 2 m/s bring him to its middle.
    EXPECT_THAT(Position(), IsNear(Vector3(2, 0.1, 0), 1e-3));
}

TEST_F(CharacterControllerTest, NeverGetsIntoClutterNorMovesAgainstHisWill)
{
    std::vector<Footprint> walls;
    for (int i = 0; i < 50; ++i) {
        const Vector2 size(Random::Range(0.05f, 0.6f), Random::Range(0.2f, 2.f));
        walls.push_back(
            Footprint::Of(Wall(Random::InsideUnitCircle() * 9.f, size, Random::Range(0.f, 180.f)).WorldVolume()));
    }
    // Some walls may have been placed on top of him. This step gets him out before the checks
    // begin.
    Walk({});

    for (int leg = 0; leg < 60; ++leg) {
        const Vector3 wish = Normalized(AtHeight(Random::InsideUnitCircle() * 8.f, 0) - Position()) * 6.f;
        for (int frame = 0; frame < 30; ++frame) {
            RunFrames();
            man.Move(wish * Clock::Delta());
            // Sliding may turn him aside, but never back against the wish.
            ASSERT_GE(glm::dot(man.Velocity(), wish), 0);
            ASSERT_LE(glm::length(man.Velocity()), 7);
            for (const Footprint& wall : walls)
                ASSERT_GT(wall.DistanceTo(FromAbove(Position())), 0.299f);
        }
    }
}

} // namespace
} // namespace Engine
