#pragma once

#include "App/Options.h"
#include "Engine/Input/TouchScript.h"
#include "Engine/Runtime/Runtime.h"

#include <functional>

namespace App {

/// Starts what is played, on an engine that is ready. It runs until the result is let go of.
using GameStarter = std::function<Engine::Owned<Engine::BaseDisposable>()>;

/// One run of the program, from the command line to the last save.
class Program {
public:
    Program(Options options, const GameStarter& startGame);

    /// Until the window is closed, the time is up, or the process is asked to end. Throws after a `FatalError`, and if
    /// the last save fails.
    void Run();

private:
    void Play();
    void EndGame();
    bool IsOver() const;
    void RunRealFrame();
    void TakeDueScreenshots();

    Options _options;
    Engine::TouchScript _touches;
    Engine::Runtime _runtime;
    size_t _screenshotsTaken = 0;
    double _lastFrameAt;
    bool _closed = false;
};

/// All of `main`. Returns the exit status: 0, 1 after an error, 2 for a wrong command line.
int Main(int argumentCount, char** arguments, const GameStarter& startGame);

} // namespace App
