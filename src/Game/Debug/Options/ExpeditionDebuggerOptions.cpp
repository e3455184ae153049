#include "Game/Debug/Options/ExpeditionDebuggerOptions.h"

#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Sections/LevelsContent.h"
#include "Game/Debug/Console/DebugConsole.h"
#include "Game/Debug/Options/ExpeditionOverlay.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"
#include "Game/Services/Modes/GameModeService.h"

namespace Game {

void ExpeditionDebuggerOptions::Describe(OptionList& list)
{
    list.In("Curent Level", 2).Value("CurrentLevel", [this] { return _level.Id; });
    list.In("Expeditions Select", 1);
    list.Index("ExpeditionIndex", _expeditionIndex, _levels.Expeditions().size());
    list.Button("EnterExpeditionWithIndex", [this] { _modes.CreateExpeditionDebug(_expeditionIndex); });
    list.In("Expeditions Popup", 0).Button("OpenExpeditionEnterPopup", [this] {
        ExpeditionsEnterPopup::Open(_ui, *this);
        _console.HidePanel();
    });
    list.In("Expedition Drop", 0).Button("ToggleFlammableDropDebug", [this] { ToggleFlammableDropDebug(); });
}

void ExpeditionDebuggerOptions::ToggleFlammableDropDebug()
{
    if (_overlay)
        _overlay->Object().Destroy();
    else
        _overlay = DebugOverlay::Create<ExpeditionOverlay>(*this, "ExpeditionOverlay");
}

} // namespace Game
