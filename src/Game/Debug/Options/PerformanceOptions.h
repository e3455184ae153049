#pragma once

#include "Engine/Core/Task.h"
#include "Game/Debug/Console/DebugOptions.h"

namespace Game {

class CloudSaveDebugService;
class DebugConsole;

/// The benchmark, and switches that take parts of the game away to see what they cost. A restart brings those back.
class PerformanceOptions final : public BaseDisposable, public IDebugOptions {
public:
    PerformanceOptions(DebugConsole& console, CloudSaveDebugService& library) : _console(console), _library(library) {}

    void Describe(OptionList& list) override;

private:
    void RunBenchmark();
    Task<> LoadBenchmarkSave();
    void DisableAllCanvases() const;

    DebugConsole& _console;
    CloudSaveDebugService& _library;
};

} // namespace Game
