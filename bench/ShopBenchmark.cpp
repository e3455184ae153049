#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Game/Economy/Shop/IAPShopPopupPresenter.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Services/Screens/UIService.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

void OpenShop(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    for (auto _ : state) {
        Container::Innermost().Resolve<IAPShopPopupPresenter>().TryShowPopup();
        UiPopup& popup = *Container::Innermost().Resolve<UIService>().GetScreen(UIScreenType::IAPShopPopup);
        popup.CompleteShowSequence(); // while it is transparent, it has no quads
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);

        state.PauseTiming();
        popup.InstantClose();
        game.RunFrames();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenShop)->Iterations(300)->Unit(benchmark::kMicrosecond);

void OpenCrewOffer(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    auto& offers = Container::Innermost().Resolve<OfferService>();
    auto& ui = Container::Innermost().Resolve<UIService>();
    for (auto _ : state) {
        offers.ForceShowOffer("crew_cleaner", true, OfferSource::WorkersTooltip);
        UiPopup& popup = *ui.GetScreen(UIScreenType::ExpeditionWorkersOfferPopup);
        popup.CompleteShowSequence();
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);

        state.PauseTiming();
        popup.InstantClose();
        game.RunFrames();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenCrewOffer)->Iterations(300)->Unit(benchmark::kMicrosecond);

/// What the offers add to every frame while all of them wait.
void CheckWaitingOffers(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    auto& offers = Container::Innermost().Resolve<OfferService>();
    const AllocationCounter allocations;
    for (auto _ : state)
        offers.CheckConditions();
    allocations.Report(state);
}
BENCHMARK(CheckWaitingOffers)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Game
