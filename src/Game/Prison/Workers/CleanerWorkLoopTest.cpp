/*
 * Tests the claims and the loop that depends on them. The first two tests call the service
 * directly. The other two hire a cleaner, let some seconds run and compare the signals, which
 * `Hire` strings together in `told`, so that their order is checked too. Dirt goes away only where
 * a test deactivates it.
 */
#include "Game/Prison/Workers/CleanerWorkLoop.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/World/Characters/CharacterFixture.h"
#include "Game/World/Characters/NpcMoverView.h"

namespace Game {
namespace {

CleaningPointConfig DirtAt(std::string id, Vector3 position)
{
    CleaningPointConfig point;
    point.ID = std::move(id);
    point.InteractionPosition = position;
    return point;
}

struct CleanerWorkLoopTest : CharacterFixture {
    CleanerWorkLoopTest()
    {
        // The loop injects the claim service, so this instance must be in a container before
        // `Hire` makes a loop.
        ContainerBuilder builder(&Container::Innermost());
        builder.Instance(claims);
        owner.AddDisposable(builder.Build());
        Add(R"({"NavGround": {"size": [30, 1, 30]}})");
    }

    CleanerWorkLoop& Hire()
    {
        body = Add(R"({"NavAgent": {}, "NpcMoverView": {}})");
        auto& mover = body->GetComponent<NpcMoverView>();
        mover.Init(3);
        auto& work = owner.AddDisposable(Make<CleanerWorkLoop>(mover, "Max", "A"));
        work.OnCleaningStarted().Subscribe(owner, [this] { told += "+clean "; });
        work.OnCleaningStopped().Subscribe(owner, [this] { told += "-clean "; });
        work.OnRestingStarted().Subscribe(owner, [this] { told += "+rest "; });
        work.OnRestingStopped().Subscribe(owner, [this] { told += "-rest "; });
        return work;
    }

    bool IsAt(Vector3 spot) const { return glm::distance(body->Position(), spot) < 0.2f; }

    const Vector3 home{0, 0, -2};
    // West and East are both 4 away from the origin, and Near is 1 away. The ties and the nearest
    // points in the tests rest on these distances.
    const CleaningPointConfig west = DirtAt("West", {-4, 0, 0});
    const CleaningPointConfig east = DirtAt("East", {4, 0, 0});
    const CleaningPointConfig near = DirtAt("Near", {0, 0, 1});
    CleaningPointClaimService& claims = Start<CleaningPointClaimService>();
    Ref<SceneObject> body;
    std::string told;
};

TEST_F(CleanerWorkLoopTest, EachCleanerGetsTheNearestFreeDirtOfHisZone)
{
    claims.Activate("A", west);
    // The repeat must add nothing. A second entry for West would go to Ben below, and Tom would
    // still get East.
    claims.Activate("A", west);
    claims.Activate("A", east);
    claims.Activate("B", near);

    EXPECT_EQ(claims.ClaimClosest({}, "Max", "A"), &west) << "Of two equally near, the earlier";
    EXPECT_EQ(claims.ClaimClosest({}, "Ben", "A"), &east);
    EXPECT_EQ(claims.ClaimClosest({}, "Tom", "A"), nullptr);
    EXPECT_FALSE(claims.HasUnclaimedPoint("A"));
    EXPECT_TRUE(claims.HasUnclaimedPoint(std::nullopt));

    EXPECT_EQ(claims.ClaimClosest({}, "Max", std::nullopt), &near);
    EXPECT_FALSE(claims.IsClaimed(west)) << "He holds one at a time";
}

TEST_F(CleanerWorkLoopTest, BetweenZonesATieGoesToTheOneThatGotDirtyFirst)
{
    claims.Activate("A", near);
    // The dirt is gone, but zone A keeps its place ahead of B. East is therefore listed before
    // West, though it is activated after it.
    claims.Deactivate("A", near);
    claims.Activate("B", west);
    claims.Activate("A", east);

    EXPECT_EQ(claims.ClaimClosest({}, "Max", std::nullopt), &east);
}

TEST_F(CleanerWorkLoopTest, HeRestsUntilThereIsDirtAndTurnsBackIfSomebodyIsQuicker)
{
    Hire().RunAsync(home, {}).Forget();
    RunSeconds(4);
    EXPECT_EQ(std::exchange(told, ""), "+rest ");

    claims.Activate("A", west);
    // He is a quarter of the way from x = 0 to West at x = -4 when its dirt goes. The walk loses
    // its race, so the one `+clean ` below belongs to East.
    RunUntil([&] { return body->Position().x < -1; }, 3);
    claims.Deactivate("A", west);
    claims.Activate("A", east);
    RunSeconds(5);
    EXPECT_EQ(std::exchange(told, ""), "-rest +clean ");
    EXPECT_TRUE(IsAt(east.InteractionPosition));

    claims.Deactivate("A", east);
    RunSeconds(4);
    EXPECT_EQ(told, "-clean +rest ");
    EXPECT_TRUE(IsAt(home));
}

TEST_F(CleanerWorkLoopTest, AskedToStopHeFinishesTheDirtThatHeIsAt)
{
    claims.Activate("A", near);
    claims.Activate("A", east);
    CleanerWorkLoop& work = Hire();
    const Task<> shift = work.RunAsync(home, {});

    // The run has already cleared its stop flag and claimed Near, so it ends after this point and
    // does not go on to East.
    work.RequestStop();
    RunSeconds(3);
    EXPECT_FALSE(shift.IsDone());

    claims.Deactivate("A", near);
    Finish(shift, 0.1);
    EXPECT_EQ(told, "+clean -clean ");
    EXPECT_FALSE(claims.IsClaimed(east));
}

} // namespace
} // namespace Game
