#pragma once

#include "Game/Debug/Saves/CloudSaveDebugService.h"

/// Brings the game on which benchmarks are compared from the library, for the next start.
namespace Game::BenchmarkSaveLoader {

inline constexpr const char* SaveName = "benchmark_lategame";

Task<bool> ApplyAsync(CloudSaveDebugService& library, CancellationToken token);

} // namespace Game::BenchmarkSaveLoader
