#include "AllocationCounter.h"
#include "BenchmarkGame.h"
#include "Engine/Container/Container.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/DestructibleObjectData.h"
#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersTargetService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersService.h"
#include "Game/Prison/Workers/Crews/GroupWorkersServiceLocator.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/World/Gear/ExpeditionGasService.h"
#include "Game/World/Gear/HammerService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

#include <benchmark/benchmark.h>

namespace Game {

namespace {

template <class T>
T& Resolve()
{
    return Container::Innermost().Resolve<T>();
}

void RunUntilGameplay(BenchmarkGame& game)
{
    do {
        game.RunFrames();
    } while (!game.IsInGameplay());
}

void StartWithCrew(BenchmarkGame& game)
{
    game.StartAndLoad();
    Resolve<FeaturesService>().EnableFeature(FeatureType::Flamethrower);
    Resolve<HammerService>().UpgradeHammerToLevel(7);
    Resolve<GroupWorkersServiceLocator>().Resolve(GroupWorkerIds::Expedition).UpgradeWorkersLevel(3);
}

/// The fullest level, with three workers at work and the warden's flame on. With `search`, one more worker looks for a
/// target in every frame.
void ExpeditionFrame(benchmark::State& state)
{
    BenchmarkGame game;
    StartWithCrew(game);
    // The flame is to burn for as long as the clock runs.
    const_cast<DestructibleObjectData&>(Resolve<RemoteDataService>().GetDestructibleObject("Thorns")).MaxHealth = 1e5;
    Resolve<GameModeService>().SwitchToExpedition("Expedition_11");
    RunUntilGameplay(game);

    Resolve<PlayerService>().PlayerView()->Object().SetPose({{21, 0, 38.9f}, {}}); // before the first thorns
    auto& gas = Resolve<ExpeditionGasService>();
    auto& targets = Resolve<ExpeditionWorkersTargetService>();
    game.RunFrames(600);

    int searches = 0;
    const AllocationCounter allocations;
    for (auto _ : state) {
        if (gas.GasAmount() < 1)
            gas.UpdateGasAmount(gas.GasMaxAmount() - 1);
        if (state.range(0) != 0)
            benchmark::DoNotOptimize(targets.GetTarget(std::to_string(++searches), {12, 0, 5}));
        game.RunFrames();
    }
    allocations.Report(state);
}
BENCHMARK(ExpeditionFrame)->ArgName("search")->Arg(0)->Arg(1)->Iterations(1200)->Unit(benchmark::kMicrosecond);

/// From a full prison to the fullest level, or `home` again, until the loading screen is gone.
void ExpeditionSwitch(benchmark::State& state)
{
    BenchmarkGame game(BenchmarkGame::Save::FullPrison);
    StartWithCrew(game);
    for (auto _ : state) {
        for (const bool home : {false, true}) {
            const bool isTimed = home == (state.range(0) != 0);
            if (!isTimed)
                state.PauseTiming();
            if (home)
                Resolve<GameModeService>().SwitchToLevel();
            else
                Resolve<GameModeService>().SwitchToExpedition("Expedition_11");
            RunUntilGameplay(game);
            if (!isTimed)
                state.ResumeTiming();
        }
    }
}
BENCHMARK(ExpeditionSwitch)->ArgName("home")->Arg(0)->Arg(1)->Iterations(5)->Unit(benchmark::kMillisecond);

} // namespace

} // namespace Game
