#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/MainThread.h"
#include "Engine/Net/LoopbackServer.h"
#include "KorvaneServices/BackendTest.h"
#include "KorvaneServices/KorvaneServices.h"
#include "KorvaneServices/Requests/Storage.h"

#include <benchmark/benchmark.h>

namespace KorvaneServices {
namespace {

using namespace std::chrono_literals;

/// A thousand cloud saves of 2 KB in a row, over TLS. "CPU" is what each costs the main thread, from making the request
/// to having its answer read; "Time" is the whole round trip.
void BackendRequest(benchmark::State& state)
{
    Engine::FrameLoop loop({});
    Engine::LoopbackServer server;
    server.AnswerWith([](const Engine::ReceivedRequest&) {
        return Engine::ScriptedAnswer{.body = R"({"acks":[{"collection":"saves","key":"Tools","version":"7"}]})"};
    });
    Engine::BaseDisposable run;
    Initialize(run, {.AppKey = "KEY", .DeviceId = "device"});
    const auto session = std::make_shared<Session>(TokenWith(R"({"exp":0,"usn":"warden","uid":"u1"})"), "", false);
    const std::vector<StorageObjectUpdate> objects = {{"saves", "Tools", std::string(2000, '7')}};

    for (auto _ : state) {
        WriteStorageObjectsRequest request{session, {{objects}}};
        request.SetServerInfo(server.Scheme(), server.Host, server.Port(), "server-key");
        const auto answer = ExecuteRequestAsync(std::move(request));
        Engine::BackgroundWork::WaitForAll(1min);
        loop.RunFrame(0);
        benchmark::DoNotOptimize(answer.Result());
    }
    state.counters["connections"] = server.ConnectionsAccepted();
    run.Dispose();
}
BENCHMARK(BackendRequest)->Iterations(1000)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace KorvaneServices
