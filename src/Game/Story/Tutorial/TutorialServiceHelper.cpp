/*
 * Asks a step or target for its level and compares that with the one being played, given as level
 * id and mode.
 */
#include "Game/Story/Tutorial/TutorialServiceHelper.h"

#include "Game/Base/Target.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Keys/LevelIds.h"
#include "Game/Services/Modes/GameModeService.h"

namespace Game::TutorialServiceHelper {

std::string GetLevelForQuest(const LevelConfig& level, const GameModeService& modes, const IActivateQuestStep& step)
{
    return step.GetLevel({level.Id, modes.GameMode()});
}

bool IsWrongLevel(const LevelConfig& level, const GameModeService& modes, const IActivateQuestStep& step)
{
    // The step's answer may depend on where the player is, so the same value serves for the
    // question and the comparison.
    const CurrentLevel here{level.Id, modes.GameMode()};
    return !here.Is(step.GetLevel(here));
}

bool IsWrongLevelForTarget(const LevelConfig& level, const Target& target)
{
    // No mode service is at hand, so the mode follows from the id: PRISON_1 means Level, any other
    // id Expeditions.
    const CurrentLevel here{level.Id, level.Id == LevelIds::PRISON_1 ? GameMode::Level : GameMode::Expeditions};
    return !here.Is(target.Level);
}

} // namespace Game::TutorialServiceHelper
