#include "App/Program.h"

#include "Engine/Core/Culture.h"
#include "Engine/Core/DateFormat.h"
#include "Engine/Core/Files.h"
#include "Engine/Core/FramePace.h"
#include "Engine/Core/Log.h"
#include "Engine/Render/Renderer.h"
#include "Engine/Runtime/FatalError.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Window/MessageBox.h"
#include "Engine/Window/Window.h"
#include "Engine/Window/WindowEvents.h"

#include <array>
#include <csignal>
#include <ctime>
#include <random>
#include <thread>

namespace App {
namespace {

using namespace Engine;

constexpr const char* Title = "Warden";
constexpr double SimulatedFrameSeconds = 1 / 60.0;
constexpr double PausedFrameSeconds = 0.1;

volatile std::sig_atomic_t askedToEnd = 0;

/// Unlike the standard's steady clock, this one goes on while the machine sleeps.
double SecondsSinceBoot()
{
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

UtcTime DeviceTime()
{
    return std::chrono::floor<UtcTime::duration>(std::chrono::system_clock::now());
}

Display DisplayFor(const Options& options)
{
    if (!options.headless)
        return Display::Window;
    return options.screenshots.empty() ? Display::None : Display::Offscreen;
}

RuntimeSettings SettingsFor(const Options& options)
{
    return {
        .title = Title,
        .dataFolder = options.data.empty() ? DataFolder::UsualPlace() : options.data,
        .display = DisplayFor(options),
        .startTime = options.startTime.value_or(DeviceTime()),
        .seed = options.maxSpeed ? 1 : std::random_device()(),
    };
}

TouchScript ReadTouches(const std::filesystem::path& file)
{
    return file.empty() ? TouchScript() : TouchScript(ReadFile(file), file.string());
}

constexpr std::array EndSignals = {SIGINT, SIGTERM, SIGHUP};

/// The first Ctrl+C ends the game in good order, with its last save. A second one ends it at once.
void EndOnSignals()
{
    struct sigaction action = {};
    action.sa_handler = [](int) { askedToEnd = 1; };
    action.sa_flags = SA_RESETHAND | SA_RESTART;
    for (const int signal : EndSignals)
        sigaction(signal, &action, nullptr);
}

/// Who has started the game from its icon sees no log. But nobody may be there to close a box, and a logout must not
/// wait for that: from here on, any signal ends the game at once.
void TellPlayer(const Options& options, const std::string& message)
{
    if (options.headless || askedToEnd)
        return;
    for (const int signal : EndSignals)
        std::signal(signal, SIG_DFL);
    ShowErrorBox(Title, message);
}

/// If whoever reads the log has gone, or a file may grow no further, the writing fails, and the player does not lose
/// his game. Programs that it starts are not told to ignore these signals, as they would be by SIG_IGN.
void OutliveFailedWrites()
{
    struct sigaction action = {};
    action.sa_handler = [](int) {};
    action.sa_flags = SA_RESTART;
    for (const int signal : {SIGPIPE, SIGXFSZ})
        sigaction(signal, &action, nullptr);
}

std::unique_ptr<Program> Start(const Options& options, const GameStarter& startGame)
{
    try {
        return std::make_unique<Program>(options, startGame);
    } catch (const std::exception& error) {
        TellPlayer(options, fmt::format("The game can't start.\n{}", error.what()));
        throw;
    }
}

} // namespace

Program::Program(Options options, const GameStarter& startGame)
    : _options(std::move(options)), _touches(ReadTouches(_options.touches)), _runtime(SettingsFor(_options))
{
    if (Window* window = Window::CurrentOrNull(); window && !window->IsOffscreen()) {
        const Bitmap icon = Bitmap::Load("sprites/icons/Warden.png");
        window->SetIcon(icon.Bytes(), icon.Width(), icon.Height());
    } else if (window && _options.screenshots.empty()) {
        throw std::runtime_error("There is no screen to open a window on. --headless runs the game without one, and "
                                 "--screenshot FILE --at SECONDS takes a picture of it.");
    }

    _runtime.Play(startGame());
    _lastFrameAt = SecondsSinceBoot();
}

void Program::Run()
{
    Play();
    EndGame();
}

void Program::Play()
{
    do {
        if (Window* window = Window::CurrentOrNull())
            _closed = !PumpWindowEvents(*window);
        _touches.PlayUntil(Clock::RealTime(), Screen::Size(), Input::Current());

        if (_options.maxSpeed)
            _runtime.Loop().SimulateFrame(SimulatedFrameSeconds);
        else
            RunRealFrame();
        TakeDueScreenshots();
        if (const std::optional<std::string>& message = FatalError::Current().Message()) {
            TellPlayer(_options, *message);
            throw std::runtime_error(*message);
        }
    } while (!IsOver());
}

void Program::EndGame()
{
    _runtime.Play({}); // its last words are saved too
    Preferences& preferences = Preferences::Current();
    if (preferences.Flush())
        return;
    TellPlayer(_options,
               fmt::format("What you have played can't be saved in '{}'.\nIs the disk full, or the folder gone? "
                           "Close this message to let the game try once more.",
                           DataFolder::Current().Path().string()));
    if (!preferences.Flush())
        throw std::runtime_error("The last changes to the saves are lost.");
}

bool Program::IsOver() const
{
    return _closed || askedToEnd || (_options.seconds && Clock::RealTime() >= *_options.seconds);
}

void Program::RunRealFrame()
{
    const double pace = _runtime.Loop().IsPaused() ? PausedFrameSeconds : FramePace::Current().FrameSeconds();
    std::this_thread::sleep_for(std::chrono::duration<double>(_lastFrameAt + pace - SecondsSinceBoot()));

    const double now = SecondsSinceBoot();
    const double seconds = now - std::exchange(_lastFrameAt, now);
    if (!_options.startTime) // the frame moves the calendar on to where the device's is, wherever that was set
        Clock::SetUtcNow(DeviceTime() - std::chrono::round<UtcTime::duration>(std::chrono::duration<double>(seconds)));
    _runtime.Loop().RunFrame(seconds);
}

void Program::TakeDueScreenshots()
{
    const std::vector<Screenshot>& all = _options.screenshots;
    for (; _screenshotsTaken < all.size() && all[_screenshotsTaken].at <= Clock::RealTime(); ++_screenshotsTaken)
        Renderer::Current().SaveScreenshot(all[_screenshotsTaken].file);
}

int Main(int argumentCount, char** arguments, const GameStarter& startGame)
{
    try {
        const Options options = Options::Parse(std::vector<std::string>(arguments + 1, arguments + argumentCount));
        if (options.help) {
            fmt::print("{}", Options::Usage());
            return 0;
        }
        EndOnSignals();
        OutliveFailedWrites();
        Culture::SetCurrent(Culture::OfDevice());
        DatePatterns::SetCurrent(DatePatterns::OfDevice());
        Start(options, startGame)->Run();
        return 0;
    } catch (const UsageError& error) {
        fmt::print(stderr, "{}. See --help.\n", error.what());
        return 2;
    } catch (const std::exception& error) {
        Log::Error("{}", error.what());
        return 1;
    }
}

} // namespace App
