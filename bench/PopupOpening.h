#pragma once

#include "BenchmarkGame.h"
#include "Engine/Canvas/CanvasSystem.h"
#include "Engine/Container/Container.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Services/Screens/UiPopup.h"

#include <benchmark/benchmark.h>

namespace Game {

/// From the click to the quads of the popup that `open` shows, with layout and texts.
inline void MeasureOpening(benchmark::State& state, UIScreenType type, const std::function<void(Container&)>& open)
{
    BenchmarkGame game;
    game.StartAndLoad();
    for (auto _ : state) {
        open(Container::Innermost());
        UiPopup& popup = *Container::Innermost().Resolve<UIService>().GetScreen(type);
        popup.CompleteShowSequence(); // while it is transparent, it has no quads
        benchmark::DoNotOptimize(CanvasSystem::Current().ScreenBatch().version);

        state.PauseTiming();
        popup.InstantClose();
        game.RunFrames();
        state.ResumeTiming();
    }
}

} // namespace Game
