/*
 * Picks the quest class that fits the runtime type of a configuration, builds it, starts it and
 * hands it out as a shared pointer. A configuration that matches no branch ends in an exception,
 * so a new kind needs its own branch here.
 */
#include "Game/Story/Quests/QuestFactory.h"

#include "Engine/Core/Owned.h"
#include "Engine/Core/TypeName.h"
#include "Game/Story/Quests/MeasuredQuests.h"
#include "Game/Story/Quests/TutorialControlledQuest.h"

namespace Game {
namespace {

// The first match wins, and a cast also accepts derived types: a configuration derived from
// another listed one must be tested before its base.
Owned<QuestBase> MakeQuest(const QuestConfigBase& config)
{
    if (const auto* timer = dynamic_cast<const AwaitUpgradeTimerQuestConfig*>(&config))
        return Make<AwaitUpgradeTimerQuest>(*timer);
    if (const auto* clean = dynamic_cast<const CleanCellQuestConfig*>(&config))
        return Make<CleanCellQuest>(*clean);
    if (const auto* collect = dynamic_cast<const CollectResourcesQuestConfig*>(&config))
        return Make<CollectResourcesQuest>(*collect);
    if (const auto* receive = dynamic_cast<const ReceiveInventoryItemQuestConfig*>(&config))
        return Make<ReceiveInventoryItemQuest>(*receive);
    if (const auto* receive = dynamic_cast<const ReceiveInventoryItemWithTargetQuestConfig*>(&config))
        return Make<ReceiveInventoryItemWithTargetQuest>(*receive);
    if (dynamic_cast<const TutorialControlledQuestConfig*>(&config))
        return Make<TutorialControlledQuest>();
    if (const auto* controlled = dynamic_cast<const TutorialControlledWithTargetQuestConfig*>(&config))
        return Make<TutorialControlledWithTargetQuest>(*controlled);
    if (const auto* room = dynamic_cast<const UpgradeRoomQuestConfig*>(&config))
        return Make<UpgradeRoomQuest>(*room);
    if (const auto* tool = dynamic_cast<const UpgradeToolQuestConfig*>(&config))
        return Make<UpgradeToolQuest>(*tool);
    throw std::logic_error("No kind of quest runs a " + TypeName(typeid(config)) + ".");
}

} // namespace

// Initialisation runs before the pointer is returned, so the caller cannot hear a completion that
// happens during it and has to read the completed flag as well.
std::shared_ptr<QuestBase> QuestFactory::CreateQuest(const QuestConfigBase& config) const
{
    // Through an `Owned`, its memory lasts to the end of the frame: a quest is dropped inside its own notification.
    const auto owned = std::make_shared<Owned<QuestBase>>(MakeQuest(config));
    (*owned)->Initialize();
    // This pointer shares ownership of the holder but points at the quest; the last copy to go
    // destroys the holder, and the quest with it.
    return {owned, owned->Get()};
}

} // namespace Game
