/*
 * Runs a walker on a flat ground of 20 by 20 through whole journeys: speed, arrival and turn, a
 * stop followed by a new destination, and a listener that sends it on.
 */
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Characters/CharacterFixture.h"

namespace Game {

namespace {

struct NpcMoverViewTest : CharacterFixture {
    NpcMoverViewTest() { mover.Init(2); }

    SceneObject& ground = Add(R"({"NavGround": {"size": [20, 0, 20]}})");
    SceneObject& walker = Add(R"({"NavAgent": {}, "NpcMoverView": {}})");
    NpcMoverView& mover = walker.GetComponent<NpcMoverView>();
};

} // namespace

TEST_F(NpcMoverViewTest, WalksAtItsSpeedThenTurnsAndStands)
{
    // Set before the speed, to show that a later `ChangeSpeed` keeps the multiplier: 3 times 0.5
    // is the 1.5 expected below.
    mover.SetSpeedMultiplier(0.5f);
    mover.ChangeSpeed(3);

    // The way is about 3.7 metres, so after 1 second it is still walking. The point to look at has
    // the same x and a smaller z, so it ends up facing backwards along z, level in spite of the
    // height of 5.
    const Task<> move = mover.MoveAndLookAtAsync({3.3f, 0, 1.7f}, {3.3f, 5, -9}, {});
    RunSeconds(1);
    EXPECT_NEAR(mover.Speed().Value(), 1.5, 0.01);
    Finish(move);

    EXPECT_LT(glm::distance(walker.Position(), {3.3f, 0, 1.7f}), 0.01);
    EXPECT_LT(glm::distance(walker.Forward(), -Axis::Forward), 0.01);
    EXPECT_TRUE(mover.IsStationary());
    EXPECT_FALSE(mover.IsMovementInProgress());
}

TEST_F(NpcMoverViewTest, ANewDestinationGetsAStoppedWalkerGoing)
{
    mover.ChangeDestinationPosition(Vector3(8, 0, 0));
    RunSeconds(0.5);
    mover.ChangeDestinationPosition(std::nullopt);
    RunSeconds(0.5);
    ASSERT_TRUE(mover.IsStationary());

    Finish(mover.MoveToAsync({0, 0, 4}, {}), 5);
}

TEST_F(NpcMoverViewTest, AListenerMaySendItOn)
{
    int arrivals = 0;
    mover.OnDestinationReached().Subscribe(owner, [&] {
        if (++arrivals == 1)
            mover.ChangeDestinationPosition(Vector3(4, 0, 0));
    });

    // It is there already, yet the arrival has to wait for a frame.
    mover.ChangeDestinationPosition(walker.Position());
    EXPECT_EQ(arrivals, 0);
    RunFrames(2);
    EXPECT_EQ(arrivals, 1);
    EXPECT_TRUE(mover.IsMovementInProgress());

    RunSeconds(5);
    EXPECT_EQ(arrivals, 2);
}

} // namespace Game
