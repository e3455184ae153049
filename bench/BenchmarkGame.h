#pragma once

#include "Engine/Core/TemporaryFolder.h"
#include "Engine/Runtime/Runtime.h"
#include "Game/Base/Prelude.h"

#include <optional>

namespace Game {

/// The whole game on a data folder of its own. The tutorial is off, unless it is finished.
class BenchmarkGame {
public:
    enum class Save {
        None,
        /// All is built, and 80 beds are taken.
        FullPrison,
        /// The same, with all needs rooms and their workers busy.
        FullPrisonWithNeeds,
        /// See `SaveFinishedGame`.
        Finished,
        /// The oldest that is not wiped.
        OfVersion_1_8_0,
    };

    explicit BenchmarkGame(Save save = Save::None, Display display = Display::None);

    /// As `warden-debug`, from the next start on.
    void AddDebugTools() { _hasDebugTools = true; }

    void Start();
    bool IsInGameplay() const;
    /// Starts, and plays until just after the loading screen.
    void StartAndLoad();

    const std::filesystem::path& Data() const { return _data.Path(); }
    FrameLoop& Loop() { return _runtime->Loop(); }
    void RunFrames(int count = 1);

private:
    Save _save;
    Display _display;
    bool _hasDebugTools = false;
    TemporaryFolder _data;
    std::optional<Runtime> _runtime;
};

} // namespace Game
