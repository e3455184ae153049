/*
 * Runs the pools on two templates: a coin that carries both reset components, and a spark that has
 * none. The fixture registers the components, writes the templates and loads the pools, so a test
 * begins with no objects, two places for coins and one for sparks. Reuse is told by equal
 * addresses, destruction by a Ref that has become empty.
 */
#include "Game/Services/Pools/PoolService.h"

#include "Engine/Core/EngineTest.h"
#include "Engine/Scene/Scene.h"
#include "Game/Base/ProgressReporter.h"
#include "Game/Data/Sections/PoolContent.h"
#include "Game/Services/Pools/PoolableResets.h"

namespace Game {
namespace {

using testing::HasSubstr;

class PoolServiceTest : public EngineTest {
protected:
    PoolServiceTest()
    {
        // Must precede the loading, as the coin's text names these components.
        RegisterPoolComponents();
        WriteContent(coin.Path(),
                     R"({"position": [0, 1, 0], "PoolableResetTransform": {}, "PoolableResetParent": {}})");
        WriteContent(spark.Path(), "{}");
        Finish(pools.LoadServiceAsync(std::make_shared<ProgressReporter>(1, "Pool"), {}));
    }

    const AssetLink<Template> coin{"templates/Coin.json"};
    const AssetLink<Template> spark{"templates/Spark.json"};
    // The coin's second entry, with a size of 9, must be ignored. The service keeps a reference to
    // this, so it is declared before it.
    const PoolContent content{{{coin, 1, 2}, {coin, 1, 9}, {spark, 1, 1}}};
    Scene& scene = Start<Scene>();
    PoolService& pools = Start<PoolService>(content);
};

TEST_F(PoolServiceTest, ObjectsComeBackAsNewUpToThePoolsSize)
{
    // Refs rather than plain references, because one of the coins is destroyed below.
    const Ref<SceneObject> coins[] = {pools.Get(coin), pools.Get(coin), pools.Get(coin)};
    SceneObject& hand = SceneObject::Create("Hand");
    coins[1]->SetParent(&hand, Keep::LocalPose);
    coins[1]->SetLocalPosition({5, 5, 5});

    // The first two coins fill the pool, and the third is destroyed. The second one leaves the
    // hand through PoolableResetParent, and so outlives it.
    for (const auto& object : coins)
        pools.Release(coin, *object);
    hand.Destroy();

    ASSERT_TRUE(coins[0] && coins[1]);
    EXPECT_FALSE(coins[1]->IsActive());
    EXPECT_FALSE(coins[2]);
    // The second coin was put in last, so it comes out first, at the template's position and not
    // at (5, 5, 5).
    EXPECT_EQ(&pools.Get(coin), coins[1].Get());
    EXPECT_TRUE(coins[1]->IsActive());
    EXPECT_EQ(coins[1]->LocalPosition(), Vector3(0, 1, 0));

    // One coin is in use and one inactive at this point, and both must end.
    pools.Dispose();
    EXPECT_TRUE(scene.Objects().empty());
}

TEST_F(PoolServiceTest, AnObjectThatEndedElsewhereIsNeverHandedOut)
{
    SceneObject& hand = SceneObject::Create("Hand");
    SceneObject& held = pools.Get(spark);
    SceneObject& left = pools.Get(spark);
    held.SetParent(&hand, Keep::LocalPose);
    // A spark has nothing that frees it from its parent, so this one stays under the hand even
    // while it lies in the pool.
    left.SetParent(&hand, Keep::LocalPose);
    auto disposer = Make<PoolSceneObjectReleaseDisposer>(pools, spark, held);
    pools.Release(spark, left);

    hand.Destroy();
    // The held spark has ended with the hand, so the disposer finds an empty Ref and returns
    // nothing.
    disposer.Reset();

    // The pool's one entry is empty by now. It is skipped, and a new object is made.
    SceneObject& fresh = pools.Get(spark);
    EXPECT_FALSE(fresh.Disposed());
    Make<PoolSceneObjectReleaseDisposer>(pools, spark, fresh).Reset();
    EXPECT_EQ(&pools.Get(spark), &fresh);
}

TEST_F(PoolServiceTest, MisuseIsToldOrMadeHarmless)
{
    const AssetLink<Template> unknown("templates/Unknown.json");
    EXPECT_THAT(ErrorOf([&] { pools.Get(unknown); }), HasSubstr("no pool for 'templates/Unknown.json'"));

    SceneObject& object = pools.Get(coin);
    pools.Release(coin, object);
    EXPECT_THAT(ErrorOf([&] { pools.Release(coin, object); }), HasSubstr("twice"));

    const Ref<SceneObject> stray = SceneObject::Create("Stray");
    // Without a pool there is no place to keep the object, so it is destroyed instead of causing
    // an error.
    pools.Release(unknown, *stray);
    EXPECT_FALSE(stray);
}

} // namespace
} // namespace Game
