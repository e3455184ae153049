#pragma once

#include "Game/Data/Sections/TutorialStepConfig.h"

namespace Game {

class GameModeService;
struct LevelConfig;

namespace TutorialServiceHelper {

/// All steps that take the player's touches away hold the blocker `Cinematic` under this one id.
constexpr std::string_view InputBlockerId = "BlockInputStepProcessor";

// Whether what a step is about lies on the level that is being played.

/// A level's id, or `CurrentLevel::AnyExpedition`. Throws if the step can't tell.
std::string GetLevelForQuest(const LevelConfig& level, const GameModeService& modes, const IActivateQuestStep& step);
bool IsWrongLevel(const LevelConfig& level, const GameModeService& modes, const IActivateQuestStep& step);
bool IsWrongLevelForTarget(const LevelConfig& level, const Target& target);

} // namespace TutorialServiceHelper

} // namespace Game
