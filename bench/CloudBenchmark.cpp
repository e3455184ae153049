#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Container/Container.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/MainThread.h"
#include "Engine/Records/Json.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Cloud/CloudSaveHelper.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "KorvaneServices/TestServer.h"
#include "Lumeno/Local/LocalRemoteConfig.h"

#include <benchmark/benchmark.h>
#include <fmt/core.h>

namespace Game {
namespace {

using namespace std::chrono_literals;
using KorvaneServices::TestServer;

void StartWithServer(BenchmarkGame& game, const std::string& url)
{
    // With an id of its own, for the one of whoever measures is not to be touched.
    const CloudFeaturesContent section{.ProdUri = url,
                                       .ServerKey = TestServer::ServerKey,
                                       .Collection = "saves",
                                       .CustomDeviceID = "benchmark",
                                       .SaveEachSeconds = 120};
    WriteFile(game.Data() / Lumeno::LocalRemoteConfig::OverrideFile,
              fmt::format(R"({{"game_settings": {{"CloudFeatures": {}}}}})", ToJson(section)));
    game.StartAndLoad();
    game.RunFrames(5 * 60);
}

/// All keys of a full prison. "CPU" is what they cost the main thread, from taking their texts to having the answer
/// read; "Time" is the whole round trip.
void CloudUpload(benchmark::State& state)
{
    TestServer server;
    BenchmarkGame game(BenchmarkGame::Save::FullPrison);
    StartWithServer(game, server.Url());
    const auto& auth = Container::Innermost().Resolve<AuthService>();
    auto& prefs = Container::Innermost().Resolve<CustomPrefs>();

    for (auto _ : state) {
        prefs.MarkKeysDirty(PrefsKeys::Keys);
        const auto writing = CloudSaveHelper::WriteStorageObjectsAsync(
            auth.Client(), auth.CachedSession(),
            CloudSaveHelper::ConstructWriteObjectsFromPrefsAndClear(prefs, "saves"), {});
        BackgroundWork::WaitForAll(1min);
        MainThread::RunPosted();
        if (!writing.Result().Result)
            state.SkipWithError("The upload has failed");
    }
    state.counters["bytes"] = static_cast<double>(server.Wire().Requests().back().body.size());
}
BENCHMARK(CloudUpload)->Iterations(200)->Unit(benchmark::kMicrosecond);

/// Frames of an empty prison between two rounds of the cloud save, and the same without a server, where no loop runs.
/// Both must allocate the same.
void CloudWaiting(benchmark::State& state)
{
    const TestServer server;
    BenchmarkGame game;
    StartWithServer(game, state.range() ? server.Url() : "");

    const AllocationCounter allocations;
    for (auto _ : state)
        game.RunFrames();
    allocations.Report(state);
}
BENCHMARK(CloudWaiting)->ArgName("server")->Arg(0)->Arg(1)->Iterations(10 * 60)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
