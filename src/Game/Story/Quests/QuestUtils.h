#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class EntitySearchService;
class QuestHudPresenter;
class QuestService;
class UIService;
class UpgradesService;
struct QuestConfigBase;

/// What tutorial steps of several families need of quests.
namespace QuestUtils {

/// Until the player can see the main quest on its card, with no screen in front of it.
Task<> WaitForQuestAsync(const UIService& ui, const QuestService& quests, const QuestHudPresenter& presenter,
                         CancellationToken token);

/// Gives the room of a skipped upgrade quest its stage, for free. Other quests, and null, leave nothing to make up for.
void SkipQuest(UpgradesService& upgrades, const EntitySearchService& entities, const QuestConfigBase* quest);

} // namespace QuestUtils
} // namespace Game
