/*
 * Times the opening of two shop popups, through the shared MeasureOpening, and the regular check
 * of the offers' conditions. The popups are opened by the game's own presenter and offer service,
 * so their work is part of the time. The check is called directly, without running frames, so
 * nothing else of the game is in its figure.
 */
#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Game/Economy/Shop/IAPShopPopupPresenter.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Services/Screens/UIService.h"
#include "PopupOpening.h"

#include <benchmark/benchmark.h>

namespace Game {
namespace {

void OpenShop(benchmark::State& state)
{
    MeasureOpening(state, UIScreenType::IAPShopPopup,
                   [](Container& scope) { scope.Resolve<IAPShopPopupPresenter>().TryShowPopup(); });
}
BENCHMARK(OpenShop)->Iterations(300)->Unit(benchmark::kMicrosecond);

void OpenCrewOffer(benchmark::State& state)
{
    MeasureOpening(state, UIScreenType::ExpeditionWorkersOfferPopup, [](Container& scope) {
        scope.Resolve<OfferService>().ForceShowOffer("crew_cleaner", true, OfferSource::WorkersTooltip);
    });
}
BENCHMARK(OpenCrewOffer)->Iterations(300)->Unit(benchmark::kMicrosecond);

/// What the offers add to every frame while all of them wait.
void CheckWaitingOffers(benchmark::State& state)
{
    BenchmarkGame game;
    game.StartAndLoad();
    // Resolved once, before the loop, so that the lookup is neither timed nor counted among the
    // allocations.
    auto& offers = Container::Innermost().Resolve<OfferService>();
    const AllocationCounter allocations;
    for (auto _ : state)
        offers.CheckConditions();
    allocations.Report(state);
}
BENCHMARK(CheckWaitingOffers)->Unit(benchmark::kMicrosecond);

} // namespace

} // namespace Game
