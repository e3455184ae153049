#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Core/Waits.h"
#include "Game/Base/BlockerService.h"
#include "Game/Data/Sections/TutorialStepConfig.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/Story/Quests/TutorialControlledQuest.h"

namespace Game {

/// How a step that drives its own quest begins: the quest becomes the main one, and the line lets the player act.
/// Throws if the step's record makes a quest of another class.
template <std::derived_from<QuestBase> Quest = TutorialControlledQuest>
Task<std::shared_ptr<Quest>> OpenQuestAsync(const IActivateQuestStep& step, std::string lineId, CancellationToken)
{
    const Inject<QuestService> quests;
    const Inject<BlockerService> blockers;
    const std::string id = step.GetQuestId();

    quests->TriggerMainQuest(step);
    while (!quests->MainQuest() || quests->MainQuest()->Id != id)
        co_await NextFrame();
    blockers->Unblock(Blocker::Tutorial, lineId);

    auto quest = std::dynamic_pointer_cast<Quest>(quests->MainQuest()->Logic);
    if (!quest)
        throw std::runtime_error("The step of quest '" + id + "' can only drive a " + TypeName(typeid(Quest)));
    co_return quest;
}

} // namespace Game
