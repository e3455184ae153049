/*
 * Runs the small helpers for scene objects, transforms, maps and random numbers against a real
 * scene and real containers. Each test builds its own objects, calls a few helpers in a row and
 * then checks the combined result, so the order of the calls is part of what is tested.
 */
#include "Engine/Core/EngineTest.h"
#include "Engine/Scene/Scene.h"
#include "Toolkit/HalvexTools/BaseState.h"
#include "Toolkit/HalvexTools/ColorExtension.h"
#include "Toolkit/HalvexTools/DictionaryExtends.h"
#include "Toolkit/HalvexTools/ListDisposer.h"
#include "Toolkit/HalvexTools/RandomExtensions.h"
#include "Toolkit/HalvexTools/SceneObjectDisposer.h"
#include "Toolkit/HalvexTools/SceneObjectExtends.h"
#include "Toolkit/HalvexTools/StringExtensions.h"
#include "Toolkit/HalvexTools/TransformEx.h"
#include "Toolkit/HalvexTools/VectorExtension.h"

#include <tsl/ordered_map.h>

namespace HalvexTools {
namespace {

using namespace Engine;
using testing::ElementsAre;
using testing::Pair;
using ExtensionsTest = EngineTest;

TEST_F(ExtensionsTest, DisposersEndWhatIsLeft)
{
    Start<Scene>();
    const Ref<SceneObject> kept = SceneObject::Create("Kept");
    const Ref<SceneObject> early = SceneObject::Create("Early");
    const Ref<SceneObject> listed = SceneObject::Create("Listed");
    std::vector list{listed};
    // This disposer outlives its object, which is gone by the time `owner` is disposed, so it has
    // to cope with a dead reference.
    owner.AddDisposable(Make<SceneObjectDisposer>(early));
    owner.AddDisposable(Make<SceneObjectDisposer>(kept));
    // The disposer works on `list` itself: the list ends up empty, while the object that was in it
    // lives on.
    owner.AddDisposable(Make<ListDisposer<Ref<SceneObject>>>(list));

    SceneObjectExtends::Destroy(*early, 1);
    // The two runs stand on either side of the delay of 1 second: at 0.9 the object must still
    // exist, at 1.1 no longer.
    RunSeconds(0.9);
    EXPECT_TRUE(early);
    RunSeconds(0.2);
    EXPECT_FALSE(early);
    owner.Dispose();

    EXPECT_FALSE(kept);
    EXPECT_TRUE(list.empty());
    EXPECT_TRUE(listed);
}

TEST_F(ExtensionsTest, CopyTakesTheWorldPoseButTheLocalScale)
{
    Start<Scene>();
    SceneObject& parent = SceneObject::Create("Parent");
    parent.SetLocalPosition({5, 0, 0});
    parent.SetLocalScale(Vector3(2));
    SceneObject& reference = SceneObject::Create("Reference", &parent);
    reference.SetLocalPosition({0, 1, 0});
    reference.SetLocalScale(Vector3(3));
    SceneObject& copy = SceneObject::Create("Copy");

    TransformEx::Copy(copy, reference);
    TransformEx::Reset(reference);

    // The parent doubles the offset (0, 1, 0) and adds its own (5, 0, 0), which gives (5, 2, 0).
    EXPECT_EQ(copy.Position(), Vector3(5, 2, 0));
    // The world scale would be 2 * 3 = 6; the copy has the local 3.
    EXPECT_EQ(copy.Scale(), Vector3(3));
    // With its local pose reset, the reference coincides with its parent.
    EXPECT_EQ(reference.LocalToWorld(), parent.LocalToWorld());
}

TEST_F(ExtensionsTest, AmountsAddUpAndKeepTheirOrder)
{
    tsl::ordered_map<std::string, int> goods;
    DictionaryExtends::AddOrCreate(goods, "Wood", 2);
    DictionaryExtends::AddRange(goods, std::map<std::string, int>{{"Ice", 1}, {"Wood", 3}});
    // 2 + 3 = 5; the 9 is ignored because the key exists.
    EXPECT_EQ(DictionaryExtends::GetOrCreate(goods, "Wood", 9), 5);
    EXPECT_EQ(DictionaryExtends::GetOrCreate(goods, "Oil", 9), 9);
    // "Wood" keeps its first place although the added range lists it after "Ice".
    EXPECT_THAT(goods, ElementsAre(Pair("Wood", 5), Pair("Ice", 1), Pair("Oil", 9)));
}

TEST_F(ExtensionsTest, ExcludedNumbersAreNeverDrawn)
{
    std::set<int> drawn;
    // The upper bound 6 is itself out of reach, which leaves 1, 3 and 5. With 100 draws, missing
    // one of the three is practically impossible.
    for (int draw = 0; draw < 100; ++draw)
        drawn.insert(RandomExtensions::NextWithExclusion({2, 4}, 1, 6));
    EXPECT_THAT(drawn, ElementsAre(1, 3, 5));

    // The exclusions cover the whole range, so the result is -1 together with one message in the
    // log.
    EXPECT_EQ(RandomExtensions::NextWithExclusion({0, 1}, 0, 2), -1);
    EXPECT_EQ(log.Take("No available numbers"), 1);
}

} // namespace
} // namespace HalvexTools
