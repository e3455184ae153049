#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Debug/Console/DebugOptions.h"

namespace Game {

class DebugConsole;
class ExpeditionOverlay;
class GameModeService;
class UIService;
struct LevelConfig;
struct LevelsContent;

/// Leads to any expedition. Its overlay ends with the mode.
class ExpeditionDebuggerOptions final : public BaseDisposable, public IDebugOptions {
public:
    ExpeditionDebuggerOptions(const LevelsContent& levels, const LevelConfig& level, GameModeService& modes,
                              UIService& ui, DebugConsole& console)
        : _levels(levels), _level(level), _modes(modes), _ui(ui), _console(console)
    {
    }

    void Describe(OptionList& list) override;

private:
    void ToggleFlammableDropDebug();

    const LevelsContent& _levels;
    const LevelConfig& _level;
    GameModeService& _modes;
    UIService& _ui;
    DebugConsole& _console;
    int _expeditionIndex = 0;
    Ref<ExpeditionOverlay> _overlay;
};

} // namespace Game
