#pragma once

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Owned.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Engine {

enum class Display {
    /// Nothing is drawn, and OpenGL is not needed.
    None,
    /// Drawn only when a picture is asked for.
    Offscreen,
    /// A window, and sound.
    Window,
};

struct RuntimeSettings {
    std::string title;
    std::filesystem::path dataFolder;
    Display display = Display::None;
    UtcTime startTime;
    uint64_t seed = 0;
};

/// The whole engine: the frame loop and every system, started in the order in which they need each other, and ended
/// the other way round. It can be made again once it is gone, which is how a test restarts the game.
class Runtime {
public:
    explicit Runtime(const RuntimeSettings& settings);
    ~Runtime();

    FrameLoop& Loop() { return _loop; }

    /// Keeps what runs on the engine, and ends it before the engine.
    void Play(Owned<BaseDisposable> game) { _game = std::move(game); }

private:
    /// Ends them in order also when the constructor fails half way.
    struct Systems {
        ~Systems();

        std::vector<Owned<BaseDisposable>> list;
    };

    void Start(Owned<BaseDisposable> system) { _systems.list.push_back(std::move(system)); }

    FrameLoop _loop;
    Systems _systems;
    Owned<BaseDisposable> _game;
};

/// Makes the components of all the engine's folders known to templates.
void RegisterEngineComponents();

} // namespace Engine
