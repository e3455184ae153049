#include "Game/Assembly/DirIziriLoader.h"
#include "Game/Data/Sections/ContentProvider.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

// What the worker does at the start. It should take less than 30 ms.
void LoadAllSections(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(DirIziriLoader::LoadEditor());
}
BENCHMARK(LoadAllSections)->Unit(benchmark::kMillisecond);

// What the main thread reads before the loading screen is up, all levels among it.
void LoadContentProvider(benchmark::State& state)
{
    for (auto _ : state)
        benchmark::DoNotOptimize(ContentProvider::Load());
}
BENCHMARK(LoadContentProvider)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Game
