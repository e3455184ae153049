#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/FramePace.h"
#include "Engine/Scene/Component.h"
#include "Game/Debug/Benchmark/BenchmarkMetricsCollector.h"
#include "Game/Debug/Benchmark/BenchmarkPlayerWalk.h"

namespace Game {

class BenchmarkOverlay;
class BlockerService;

/// Lets the level settle, measures with the warden standing, and again with him walking, at as many frames as the
/// machine gives. Both reports are shown, and added to "benchmark_report.txt" in the data folder. However it ends, it
/// leaves the frame rate and the blockers as they were.
class BenchmarkRunner final : public Component {
public:
    static constexpr const char* BlockerId = "PerformanceBenchmark";
    static constexpr const char* ReportFile = "benchmark_report.txt";

    /// Throws while another one runs.
    static BenchmarkRunner& Run(float settleSeconds, float staticSeconds, float walkSeconds);

    BenchmarkRunner(float settleSeconds, float staticSeconds, float walkSeconds)
        : _settleSeconds(settleSeconds), _staticSeconds(staticSeconds), _walkSeconds(walkSeconds)
    {
    }

private:
    enum class Phase { Settle, Static, Walk, Done };

    void OnCreated() override;
    void Update() override;
    void OnDestroyed() override;

    void Enter(Phase phase);
    void BeginWalk();
    void Finish();
    void Report();

    RootInject<BlockerService> _blockers;
    const float _settleSeconds;
    const float _staticSeconds;
    const float _walkSeconds;

    Owned<BenchmarkMetricsCollector> _collector{*this, Make<BenchmarkMetricsCollector>()};
    /// Only in a mode.
    Owned<BenchmarkPlayerWalk> _playerWalk{*this};
    Ref<BenchmarkOverlay> _overlay;
    std::string _summary;
    Phase _phase = Phase::Settle;
    /// Both in real time, for the frame's own delta is cut off in a hitch.
    double _phaseBeganAt = Clock::RealTime();
    double _lastFrameAt = Clock::RealTime();
    const FramePace _savedPace = FramePace::Current();
};

} // namespace Game
