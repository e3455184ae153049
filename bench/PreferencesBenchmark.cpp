#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"

#include <benchmark/benchmark.h>

#include <thread>

namespace Engine {
namespace {

/// What the main thread pays for a frame in which one save record of 4 KB has changed.
void ChangedPreference(benchmark::State& state)
{
    using namespace std::chrono;

    const TemporaryFolder temporary;
    FrameLoop loop({});
    const auto folder = Make<DataFolder>(temporary.Path());
    const auto preferences = Make<Preferences>(*folder);
    for (int key = 0; key < 50; ++key)
        preferences->SetString("Record" + std::to_string(key), std::string(4096, 'x'));
    preferences->Flush();

    int frame = 0;
    for (auto _ : state) {
        // As between real frames, the writing thread falls asleep, and has to be woken.
        std::this_thread::sleep_for(1ms);
        const auto start = steady_clock::now();
        preferences->SetString("Record25", std::string(4096, 'x') + std::to_string(++frame));
        loop.RunFrame(1 / 60.0);
        state.SetIterationTime(duration<double>(steady_clock::now() - start).count());
    }
}
BENCHMARK(ChangedPreference)->UseManualTime()->Iterations(2000)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Engine
