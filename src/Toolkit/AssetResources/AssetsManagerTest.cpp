/*
 * Checks label loads, links and atlases against one real cache and small content files. `Load`
 * runs a load to its end and records its progress, and `Cached` tells which of the three notes are
 * in the cache. Several tests rest on the reference counts: a label gives one, a link hit gives
 * another, and unloading takes back the label's alone.
 */
#include "Toolkit/AssetResources/AssetsManager.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Canvas/Sprite.h"
#include "Engine/Core/EngineTest.h"
#include "Toolkit/AssetResources/AssetSpriteInAtlasLink.h"
#include "Toolkit/HalvexTools/FakeInternet.h"

namespace AssetResources {
namespace {

using namespace Engine;
using enum LabelsCacheMode;
using testing::ElementsAre;
using testing::HasSubstr;

struct AssetsManagerTest : EngineTest {
    void SetUp() override
    {
        // Each note holds its own name as text, so a test can tell which file an asset came from.
        for (const char* name : {"a", "b", "both"})
            WriteContent(fmt::format("notes/{}.txt", name), name);
        // "A" covers a and both, and "B" covers b and both, so "both" is the one note with two
        // labels. The file must be written before the first label load reads the catalogue.
        WriteContent("catalogue.json", R"({"A": ["notes/a.txt", "notes/bo*"], "B": ["notes/b*"], "Many": ["many/"]})");
    }

    void Load(AssetsManager::Labels labels, LabelsCacheMode mode = PerLabel, MergeMode merge = MergeMode::Union)
    {
        Finish(
            assets.LoadAssetsByLabelsAsync(labels, merge, mode, {}, [this](float done) { progress.push_back(done); }));
    }

    std::vector<std::string> Cached() const
    {
        std::vector<std::string> names;
        // The fixed order of names lets tests compare the result without sorting.
        for (const char* name : {"a", "b", "both"})
            if (assets.Cache().IsCached(fmt::format("notes/{}.txt", name)))
                names.emplace_back(name);
        return names;
    }

    HalvexTools::FakeInternet internet;
    AssetsManager& assets = Start<AssetsManager>(internet);
    std::vector<float> progress;
};

} // namespace

TEST_F(AssetsManagerTest, AnAssetLeavesWithItsLastLabelUnlessALinkHasFetchedIt)
{
    Load({"A", "B"});
    // "a" falls from 1 to 0 and leaves, while "both" falls from 2 to 1 and stays.
    assets.UnloadAssetsByLabelsIntersection({"A"}, PerLabel);
    EXPECT_THAT(Cached(), ElementsAre("b", "both"));

    // The link must still give the old text, which proves that it was served from the cache.
    WriteContent("notes/b.txt", "changed since");
    EXPECT_EQ(*AssetLink<std::string>("notes/b.txt").GetAsset(), "b");
    // The link hit raised "b" to 2, so losing its label leaves 1, while "both" drops to 0. The
    // repeated and the unknown label have no effect.
    assets.UnloadAssetsByLabelsIntersection({"B", "B", "Unknown"}, PerLabel);
    EXPECT_THAT(Cached(), ElementsAre("b"));
}

TEST_F(AssetsManagerTest, ACompositeLoadMergesItsLabelsAndIsUnloadedInTheSameOrder)
{
    const std::pair<MergeMode, std::vector<std::string>> cases[] = {{MergeMode::Union, {"a", "b", "both"}},
                                                                    {MergeMode::Intersection, {"both"}},
                                                                    {MergeMode::UseFirst, {"a", "both"}}};
    for (const auto& [merge, expected] : cases) {
        Load({"A", "B"}, Composite, merge);
        // The load was cached under "A&B", and this order gives "B&A", which no entry bears.
        assets.UnloadAssetsByLabelsIntersection({"B", "A"}, Composite);
        EXPECT_EQ(Cached(), expected);
        assets.UnloadAssetsByLabelsIntersection({"A", "B"}, Composite);
        EXPECT_THAT(Cached(), ElementsAre());
    }
}

TEST_F(AssetsManagerTest, ProgressComesInBatchesOfThirtyWhichDoNotCostAFrameEach)
{
    for (int index = 0; index < 65; ++index)
        WriteContent(fmt::format("many/{}.txt", index), "");

    const double start = Clock::GameTime();
    Load({"Many"});
    // The 65 files form batches of 30, 30 and 5. With nothing cached before, there is one report
    // after each batch, and the closing 1 repeats the last.
    EXPECT_THAT(progress, ElementsAre(30 / 65.f, 60 / 65.f, 1, 1));
    // Three batches that each waited a frame would exceed this limit.
    EXPECT_LT(Clock::GameTime() - start, 1.5 * FrameSeconds);

    progress.clear();
    Load({"Many"});
    // Everything is cached now, so the opening report is already 65 of 65, followed by the closing
    // one.
    EXPECT_THAT(progress, ElementsAre(1, 1));
}

TEST_F(AssetsManagerTest, ALoadThatIsCancelledOrFailsIsNotDone)
{
    bool done = false;
    const auto load = [&](const char* label, CancellationToken token = {}) {
        return assets.LoadAssetsByLabelsAsync(
            {label}, MergeMode::Union, PerLabel, [&] { done = true; }, {}, token);
    };
    WriteContent("many/broken.glb", "no model");
    EXPECT_THAT(ErrorOf([&] { Finish(load("Many")); }), HasSubstr("many/broken.glb"));
    EXPECT_THAT(ErrorOf([&] { Finish(load("Mary")); }), HasSubstr("no label 'Mary'"));

    // This load is stopped through its token, and the next through the disposal of the manager.
    // Neither may leave anything in the cache or call back.
    const Task<> cancelled = load("A", owner.Token());
    owner.Dispose();
    const Task<> orphaned = load("B");
    assets.Dispose();
    EXPECT_THAT(Cached(), ElementsAre());
    RunFrames(2);

    EXPECT_THROW(cancelled.Result(), Cancelled);
    EXPECT_THROW(orphaned.Result(), Cancelled);
    EXPECT_FALSE(done);
}

TEST_F(AssetsManagerTest, LinksWithoutAPathDoNotShareAnEntry)
{
    // Were the empty path the key, the second link would be given the text of "a".
    for (const std::string name : {"a", "b"})
        EXPECT_EQ(*AssetLink<std::string>("", AssetGuidOf("notes/" + name + ".txt")).GetAsset(), name);
}

TEST_F(AssetsManagerTest, AskingForAnotherTypeLeavesTheCachedAssetInPlace)
{
    WriteContent("notes/list.txt", "[1]");
    const AssetLink<std::string> link("notes/list.txt");
    const auto text = link.GetAsset();

    EXPECT_THAT(*link.GetAsset<std::vector<int>>(), ElementsAre(1));
    EXPECT_EQ(link.GetAsset(), text);
    // The first fetch caches under the default label and gives 1. The list request hits the text
    // and gives 2, and its own result adds nothing because the label is already there. The last
    // fetch gives 3.
    EXPECT_EQ(assets.Cache().ReferenceCount("notes/list.txt"), 3);
}

TEST_F(AssetsManagerTest, ASpriteOfAnAtlasIsThereWhileTheAtlasIsLoaded)
{
    WriteContent("many/Items.atlas", R"(["sprites/icons/Gem.png"])");
    const auto link = FromJson<AssetSpriteInAtlasLink>(R"({"_assetPath": "Gem.png", "_atlasName": "Items"})", "link");
    int answers = 0;
    // Asked for before the atlas exists, so the answer has to come when the load registers it.
    assets.Atlases().OnAtlasRequested("Items", [&](const auto&) { ++answers; });
    EXPECT_EQ(link.GetAsset(), nullptr);

    Load({"Many"});
    EXPECT_EQ(link.GetAsset()->Path(), "sprites/icons/Gem.png");
    EXPECT_EQ(answers, 1);

    // Sprites fetched through the atlas add no hit to its entry, so the label was its last
    // reference and the atlas is unregistered.
    assets.UnloadAssetsByLabelsIntersection({"Many"}, PerLabel);
    EXPECT_EQ(link.GetAsset(), nullptr);
}

} // namespace AssetResources
