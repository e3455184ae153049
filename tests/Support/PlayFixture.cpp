/*
 * Runs the whole program inside a test, one simulated frame at a time. A start builds the runtime
 * from the data folder, the calendar and the next seed; quitting saves the calendar for the next
 * run and takes the runtime down. Touches and waits advance through RunFrames, which needs a
 * started program.
 */
#include "Support/PlayFixture.h"

#include "Engine/Render/Renderer.h"
#include "Engine/Scene/LoadedTemplates.h"
#include "Engine/Storage/Preferences.h"

#include <cstdlib>

namespace App {
namespace {

using namespace Engine;
using namespace std::chrono;
namespace fs = std::filesystem;

const char* PictureFolderOrNull()
{
    return std::getenv("WARDEN_PICTURES");
}

} // namespace

PlayFixture::PlayFixture(GameStarter startGame)
    : _startGame(std::move(startGame)),
      _now(sys_days(2030y / March / 4) + 12h),
      _display(PictureFolderOrNull() ? Display::Offscreen : Display::None)
{
}

void PlayFixture::TearDown()
{
    // Quits first, so that the network is disposed with no program running.
    Quit();
    network.Dispose();
}

void PlayFixture::Start()
{
    Quit();
    _runtime.emplace(RuntimeSettings{
        .dataFolder = Data(),
        .display = _display,
        .startTime = _now,
        .seed = _nextSeed++,
    });
    _runtime->Play(_startGame());
}

void PlayFixture::Quit()
{
    if (!_runtime)
        return;
    // Both must be taken before the reset. Holding the shared pointers keeps the loaded templates
    // alive when the runtime has gone, for the next start to use.
    _now = Clock::UtcNow();
    _templates = LoadedTemplates();
    _runtime.reset();
}

void PlayFixture::Kill()
{
    const TemporaryFolder before;
    FrameLoop::PassSavePoint(); // what the test itself did since then counts as part of the last frame
    // The last frame's writing has had its time. A copy of the preferences may follow the first flush, and its draft
    // would go while the folder is read. It is done before the second.
    Preferences::Current().Flush();
    Preferences::Current().Flush();
    fs::copy(Data(), before.Path(), fs::copy_options::recursive);
    // Quitting may still write to the data folder. That folder is then removed whole and the copy
    // made before takes its place. Renaming needs both folders on one file system.
    Quit();
    fs::remove_all(Data());
    fs::rename(before.Path(), Data());
}

void PlayFixture::ChangeTo(Device device)
{
    Quit();
    _device = device;
}

void PlayFixture::RunFrames(int count)
{
    for (int frame = 0; frame < count; ++frame)
        _runtime.value().Loop().SimulateFrame(FrameSeconds);
}

void PlayFixture::RunSeconds(double seconds)
{
    // Half a frame less keeps rounding from adding a frame: for 1.5 s the loop goes on after 89
    // frames (1.483 < 1.492) and stops after 90.
    const double end = Clock::RealTime() + seconds - FrameSeconds / 2;
    while (Clock::RealTime() < end)
        RunFrames();
}

void PlayFixture::RunUntil(std::string_view what, const std::function<bool()>& condition, double atMost)
{
    const double end = Clock::RealTime() + atMost;
    // The condition is asked before the clock, so one that already holds costs no frame, and one
    // that comes true in the last frame still counts.
    while (!condition()) {
        if (Clock::RealTime() > end) {
            TakePicture("stuck");
            throw std::runtime_error(fmt::format("Waited {} s in vain until {}", atMost, what));
        }
        RunFrames();
    }
}

void PlayFixture::Press(Vector2 point)
{
    Push(TouchPhase::Down, point);
}

void PlayFixture::MoveTo(Vector2 point)
{
    Push(TouchPhase::Move, point);
}

void PlayFixture::Release()
{
    Push(TouchPhase::Up, Input::Current().TouchPosition());
}

void PlayFixture::Tap(Vector2 point)
{
    // Two frames pass, one for each phase, so the program sees the finger down before it sees it
    // lifted.
    Press(point);
    Release();
}

void PlayFixture::Push(TouchPhase phase, Vector2 point)
{
    Input::Current().Push(Touch{phase, point});
    RunFrames();
}

void PlayFixture::TakePicture(std::string_view name)
{
    if (const char* folder = PictureFolderOrNull()) {
        const char* test = testing::UnitTest::GetInstance()->current_test_info()->name();
        Renderer::Current().SaveScreenshot(fs::path(folder) / fmt::format("{}-{}.png", test, name));
    }
}

} // namespace App
