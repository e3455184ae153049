#pragma once

#include "App/Program.h"
#include "Engine/Core/LogWatcher.h"
#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Net/Reachability.h"

#include <gmock/gmock.h>

namespace Engine {
class Template;
}

namespace App {

/// The base of tests that run the whole program: on a fresh data folder, with a simulated clock, steered by touches.
/// An error in the log that the test has not taken fails it.
///
/// With WARDEN_PICTURES=DIR in the environment, `TakePicture` writes there; else nothing is drawn.
class PlayFixture : public testing::Test {
public:
    static constexpr double FrameSeconds = 1 / 60.0;

    /// Each has a data folder of its own. They share the calendar.
    enum class Device { A, B };

    explicit PlayFixture(GameStarter startGame);

    /// Every start from now on can draw, for a test that looks at pixels.
    void DrawOffscreen() { _display = Engine::Display::Offscreen; }
    /// The calendar goes on from where the last run ended.
    void Start();
    /// As when the player closes the window.
    void Quit();
    /// As when the process is killed between two frames: nothing that is saved on the way out counts.
    void Kill();
    /// Between two runs.
    void StayAway(std::chrono::seconds time) { _now += time; }
    /// Between two runs: when the next one starts.
    Engine::UtcTime Calendar() const { return _now; }
    /// The next start draws its random numbers from this seed, and each later one from the following.
    void SetSeed(uint64_t seed) { _nextSeed = seed; }
    /// Quits. The next start is on that device; the first is on A.
    void ChangeTo(Device device);

    void RunFrames(int count = 1);
    void RunSeconds(double seconds);

    /// Throws, naming `what`, if the condition does not come true within so many simulated seconds.
    void RunUntil(std::string_view what, const std::function<bool()>& condition, double atMost = 60);

    // The finger, in pixels from the lower left. Each takes a frame.
    void Press(Engine::Vector2 point);
    void MoveTo(Engine::Vector2 point);
    void Release();
    void Tap(Engine::Vector2 point);

    /// Becomes "<test>-<name>.png".
    void TakePicture(std::string_view name);

    const std::filesystem::path& Data() const { return Data(_device); }
    const std::filesystem::path& Data(Device device) const { return _data[static_cast<size_t>(device)].Path(); }

    Engine::LogWatcher log;
    Engine::SimulatedNetwork network;

protected:
    void TearDown() override;

private:
    void Push(Engine::TouchPhase phase, Engine::Vector2 point);

    GameStarter _startGame;
    std::array<Engine::TemporaryFolder, 2> _data;
    Device _device = Device::A;
    Engine::UtcTime _now;
    uint64_t _nextSeed = 1;
    Engine::Display _display;
    std::optional<Engine::Runtime> _runtime;
    /// Reading them is a third of a start, and all starts have the same.
    std::vector<std::shared_ptr<const Engine::Template>> _templates;
};

} // namespace App
