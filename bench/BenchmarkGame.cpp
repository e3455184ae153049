/*
 * Writes the wanted save into a data folder and then plays the real game on it, frame by frame.
 * The constructor prepares the folder; the runtime is made only at the start, so frames can be run
 * only after that. Loading is over once the mode service reports gameplay.
 */
#include "BenchmarkGame.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"
#include "FinishedGame.h"
#include "Game/Assembly/DebugTools.h"
#include "Game/Services/Modes/GameModeService.h"
#include "Game/Services/Saves/TutorialOptions.h"
#include "Support/FullPrison.h"
#include "Support/OldSaves.h"

namespace Game {

namespace {

constexpr int Inmates = 80;

} // namespace

BenchmarkGame::BenchmarkGame(Save save, Display display) : _save(save), _display(display)
{
    if (save == Save::None)
        return;
    if (save == Save::Finished) {
        SaveFinishedGame(_data.Path());
        return;
    }
    // The loop, the folder and the preferences serve only to write the save. They are gone when
    // the constructor ends, before a runtime opens the same data.
    const FrameLoop loop({});
    const auto folder = Make<DataFolder>(_data.Path());
    const auto preferences = Make<Preferences>(*folder);
    if (save == Save::OfVersion_1_8_0)
        SaveOldVersion(*preferences, "1.8.0");
    else
        SaveFullPrison(*preferences, Inmates);
    if (save == Save::FullPrisonWithNeeds)
        SaveNeedsInUse(*preferences);
}

void BenchmarkGame::Start()
{
    ExtraRegistrations extras;
    extras.game = [options = TutorialOptions{.IsOn = _save == Save::Finished}](ContainerBuilder& builder) {
        builder.Instance(std::make_shared<TutorialOptions>(options));
    };
    if (_save == Save::FullPrison || _save == Save::FullPrisonWithNeeds)
        extras.mode = [](ContainerBuilder& builder) { FixPrisonLevel(builder, FullPrisonLevel); };
    _runtime.emplace(RuntimeSettings{.dataFolder = _data.Path(), .display = _display});
    _runtime->Play(StartGame(_hasDebugTools ? WithDebugTools({}, extras) : extras));
}

bool BenchmarkGame::IsInGameplay() const
{
    // Early in the start the innermost container may not know the service yet. Null then counts as
    // still loading.
    const auto* modes = Container::Innermost().ResolveOrNull<GameModeService>();
    return modes && modes->LoadingState() == LoadingState::Gameplay;
}

void BenchmarkGame::StartAndLoad()
{
    Start();
    while (!IsInGameplay())
        RunFrames();
}

void BenchmarkGame::RunFrames(int count)
{
    // Each frame advances the game by a sixtieth of a second, so 300 of them are five seconds of
    // play.
    for (int frame = 0; frame < count; ++frame)
        Loop().SimulateFrame(1 / 60.0);
}

} // namespace Game
