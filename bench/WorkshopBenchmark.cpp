/*
 * Times the opening of the workshop popup, from the craft service's call until the popup and its
 * recipes are fully shown.
 */
#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"
#include "Game/Prison/Workshop/WorkshopCraftService.h"
#include "Game/Services/Screens/UIService.h"
#include "PopupOpening.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

/// With all eleven recipes.
void OpenWorkshop(benchmark::State& state)
{
    MeasureOpening(state, UIScreenType::WorkshopPopup, [](Container& scope) {
        scope.Resolve<WorkshopCraftService>().OpenShowCraftPopup();
        // MeasureOpening completes only the popup's own sequence, so those of the items are
        // completed here, within the measured time.
        for (const auto& item : scope.Resolve<UIService>().GetScreen<WorkshopPopup>()->CraftItems())
            item->CompleteShowSequence();
    });
}
BENCHMARK(OpenWorkshop)->Iterations(300)->Unit(benchmark::kMicrosecond);

} // namespace
} // namespace Game
