/*
 * Steps a benchmark through its phases with one check a frame: settling, standing, walking, done.
 * `Update` hands real frame times to the collector, and each change of phase restarts the phase's
 * clock. The end of the standing phase and the end of the walk each yield a report for the file
 * and for the summary that the overlay shows. `OnDestroyed` gives back the frame pace and the
 * blockers, so it also cleans up after a run that is cut short.
 */
#include "Game/Debug/Benchmark/BenchmarkRunner.h"

#include "Engine/Container/Container.h"
#include "Engine/Scene/Scene.h"
#include "Engine/Storage/DataFolder.h"
#include "Game/Base/BlockerService.h"
#include "Game/Debug/Benchmark/BenchmarkOverlay.h"
#include "Game/World/Player/InputService.h"

#include <fstream>

namespace Game {

namespace {

constexpr int UnreachedFrameRate = 1000;

} // namespace

BenchmarkRunner& BenchmarkRunner::Run(float settleSeconds, float staticSeconds, float walkSeconds)
{
    // A second one would take the first one's frame rate for the usual one.
    if (Scene::Current().FindComponentOrNull<BenchmarkRunner>())
        throw std::runtime_error("A benchmark is running already");
    // A finished run leaves its overlay behind, so an old result may still be on the screen.
    if (const auto* lastResult = Scene::Current().FindComponentOrNull<BenchmarkOverlay>())
        lastResult->Object().Destroy();

    SceneObject& object = SceneObject::Create("BenchmarkRunner");
    Container::Innermost().Root().EndFirst(object);
    return object.AddComponent<BenchmarkRunner>(settleSeconds, staticSeconds, walkSeconds);
}

void BenchmarkRunner::OnCreated()
{
    Clock::SetTimeScale(1);
    // Vertical sync would hold the frames to the display's rate, whatever the target.
    FramePace::Current().verticalSync = false;
    FramePace::Current().targetFrameRate = UnreachedFrameRate;
    _blockers->Block(Blocker::Cinematic | Blocker::Tutorial, BlockerId);
    _overlay = DebugOverlay::Create<BenchmarkOverlay>(Container::Innermost().Root(), "BenchmarkOverlay");
}

void BenchmarkRunner::Update()
{
    const double now = Clock::RealTime();
    if (_playerWalk)
        _playerWalk->Tick();
    // The exchange stores the new time and returns the old one: frames at 10.00 and 10.02 give
    // 0.02.
    _collector->Sample(static_cast<float>(now - std::exchange(_lastFrameAt, now)));

    const double seconds = now - _phaseBeganAt;
    if (_phase == Phase::Settle && seconds >= _settleSeconds) {
        Enter(Phase::Static);
        _collector->Begin("static");
    } else if (_phase == Phase::Static && seconds >= _staticSeconds) {
        BeginWalk();
    } else if (_phase == Phase::Walk && seconds >= _walkSeconds) {
        Finish();
    }
}

void BenchmarkRunner::OnDestroyed()
{
    if (_playerWalk)
        _playerWalk->Stop();
    _blockers->Unblock(Blocker::Cinematic | Blocker::Tutorial, BlockerId);
    FramePace::Current().verticalSync = _savedPace.verticalSync;
    FramePace::Current().targetFrameRate = _savedPace.targetFrameRate;
    // After `Finish`, the overlay stays to show the result, and expires by itself.
    if (_overlay && _phase != Phase::Done)
        _overlay->Object().Destroy();
}

void BenchmarkRunner::Enter(Phase phase)
{
    _phase = phase;
    _phaseBeganAt = Clock::RealTime();
}

void BenchmarkRunner::BeginWalk()
{
    // Has to come before the collector begins on the walk, for it tells of the standing phase.
    Report();
    Enter(Phase::Walk);
    _blockers->Unblock(Blocker::Cinematic, BlockerId);
    // Without an input service the phase still runs its time, only with nobody walking.
    if (InputService* input = Container::Innermost().ResolveOrNull<InputService>()) {
        _playerWalk = Make<BenchmarkPlayerWalk>(*input);
        _playerWalk->Begin();
    }
    _collector->Begin("walk");
}

void BenchmarkRunner::Finish()
{
    Report();
    // Must precede the destruction, since `OnDestroyed` removes the overlay in any other phase.
    Enter(Phase::Done);
    if (_overlay)
        _overlay->ShowResultAndExpire(_summary);
    Object().Destroy();
}

void BenchmarkRunner::Report()
{
    const std::string report = _collector->BuildReport();
    _summary += report;
    // If this fails, the screen still shows it.
    std::ofstream(DataFolder::Current().Path() / ReportFile, std::ios::app) << report << '\n';
}

} // namespace Game
