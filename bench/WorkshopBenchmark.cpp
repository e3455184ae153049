#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Services/Screens/UIService.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

/// With all eleven recipes.
void OpenWorkshop(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    for (auto _ : state) {
        Container::Innermost().Resolve<WorkshopCraftService>().OpenShowCraftPopup();
        auto& popup = *Container::Innermost().Resolve<UIService>().GetScreen<WorkshopPopup>();
        // While they are transparent, they have no quads.
        popup.CompleteShowSequence();
        for (const Ref<WorkshopPopupCraftItem>& item : popup.CraftItems())
            item->CompleteShowSequence();
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);

        state.PauseTiming();
        popup.InstantClose();
        game.RunFrames();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenWorkshop)->Iterations(300)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
