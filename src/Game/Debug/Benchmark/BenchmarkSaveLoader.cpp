/*
 * Looks up the benchmark save by name among the custom saves and applies it, or gives false if no
 * list comes or lacks it.
 */
#include "Game/Debug/Benchmark/BenchmarkSaveLoader.h"

namespace Game {

Task<bool> BenchmarkSaveLoader::ApplyAsync(CloudSaveDebugService& library, CancellationToken token)
{
    const auto listing = library.LoadCustomSavesList(token);
    const auto saves = co_await listing;
    if (!saves || !saves->contains(SaveName))
        co_return false;
    const Task<bool> applying = library.ApplyCustomSave(saves->at(SaveName).FullSaveName, token);
    co_return co_await applying;
}

} // namespace Game
