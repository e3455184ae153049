/*
 * Drives the download service with a fake bundle source and a fake network. A fake download goes
 * on until the test sets `outcome`, so a test can look at it midway. The number of living
 * downloads shows whether calls shared one and whether an abandoned one was destroyed.
 */
#include "Toolkit/AssetResources/AssetsDownloadService.h"

#include "Engine/Assets/IBundleSource.h"
#include "Engine/Core/EngineTest.h"
#include "Toolkit/AssetResources/AssetsManager.h"
#include "Toolkit/HalvexTools/FakeInternet.h"

namespace AssetResources {
namespace {

using namespace Engine;

struct FakeBundles final : IBundleSource {
    struct Download final : IBundleDownload {
        // Counts living objects, so `running` falls when the service lets go of a download, not
        // when `outcome` is set.
        explicit Download(FakeBundles& source) : source(source) { ++source.running; }
        ~Download() override { --source.running; }
        bool IsDone() const override { return source.outcome.has_value(); }
        // Valid only once `IsDone` is true, because an empty `outcome` must not be read.
        bool Succeeded() const override { return *source.outcome; }
        float Progress() const override { return 0.5f; }

        FakeBundles& source;
    };

    Task<std::optional<int64_t>> GetDownloadSizeAsync(std::vector<std::string>) override { co_return 10; }
    std::unique_ptr<IBundleDownload> StartDownload(const std::vector<std::string>&) override
    {
        return std::make_unique<Download>(*this);
    }

    int running = 0;
    std::optional<bool> outcome;
};

// `internet` comes before `assets`, which is built with it, and the constructor body runs when all
// members are ready.
struct AssetsDownloadServiceTest : EngineTest {
    AssetsDownloadServiceTest() { downloads.SetBundleSource(bundles); }

    HalvexTools::FakeInternet internet;
    std::shared_ptr<FakeBundles> bundles = std::make_shared<FakeBundles>();
    AssetsManager& assets = Start<AssetsManager>(internet);
    AssetsDownloadService& downloads = assets.Downloads();
};

} // namespace

TEST_F(AssetsDownloadServiceTest, ShippedContentNeedsNoNetwork)
{
    downloads.SetBundleSource(nullptr);
    internet.online = false;

    EXPECT_TRUE(Finish(downloads.DownloadAssetsAsync({"A"})));
    EXPECT_TRUE(downloads.IsDownloaded("A"));
    // With no source the size is zero, and the final report alone sets the percentage.
    EXPECT_EQ(downloads.GetDownloadInfo("A").Percent(), 1);
}

TEST_F(AssetsDownloadServiceTest, ASecondCallJoinsTheRunningDownloadAndAFailureMayBeTriedAgain)
{
    // Failure must come first: it leaves the labels unloaded, so the second round downloads again.
    // After a success nothing would start.
    for (const bool succeeds : {false, true}) {
        bundles->outcome.reset();
        const Task<bool> first = downloads.DownloadAssetsAsync({"A", "B", "C"});
        const Task<bool> second = downloads.DownloadAssetsAsync({"B"});
        RunFrames(3);
        EXPECT_EQ(bundles->running, 1);
        // 10 bytes over the three labels of the first call, rounded down. The second call waits
        // for "B" and does not alter its share.
        EXPECT_EQ(downloads.GetDownloadInfo("B").DownloadSize(), 3);
        EXPECT_EQ(downloads.GetDownloadInfo("B").Percent(), 0.5f);

        bundles->outcome = succeeds;
        EXPECT_EQ(Finish(first), succeeds);
        EXPECT_EQ(Finish(second), succeeds);
        EXPECT_EQ(downloads.IsDownloaded("C"), succeeds);
    }
}

TEST_F(AssetsDownloadServiceTest, GoingOfflineOrCancellingAbandonsTheAttempt)
{
    // Disposing `owner` comes last because its token stays cancelled, whereas the network is
    // restored at the start of each round.
    const std::function<void()> interruptions[] = {[&] { internet.online = false; }, [&] { owner.Dispose(); }};
    for (const auto& interrupt : interruptions) {
        internet.online = true;
        int failures = 0;
        assets.DownloadRemoteAssetsByLabels(
            {"A"}, [] { FAIL(); }, {}, [&] { ++failures; }, owner.Token());
        RunFrames();
        interrupt();
        RunFrames();

        EXPECT_EQ(failures, 1);
        EXPECT_EQ(bundles->running, 0);
        // The flag must be cleared after an interruption too, or the next round would wait for a
        // download that no longer exists.
        EXPECT_FALSE(downloads.GetDownloadInfo("A").IsStartedDownloading());
    }
}

} // namespace AssetResources
