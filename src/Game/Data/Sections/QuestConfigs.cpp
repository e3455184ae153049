/*
 * Registers the concrete quest configs under their common base, so that they can be read by kind.
 * A new config class must join this list.
 */
#include "Game/Data/Sections/QuestConfigs.h"

#include "Engine/Records/Kinds.h"

namespace Game {

// A pure virtual destructor still needs a body, because the destructors of derived classes call
// it.
QuestConfigBase::~QuestConfigBase() = default;
QuestConfigWithTargetBase::~QuestConfigWithTargetBase() = default;

void RegisterQuestKinds()
{
    RegisterKind<QuestConfigBase, AwaitUpgradeTimerQuestConfig, CleanCellQuestConfig, CollectResourcesQuestConfig,
                 ReceiveInventoryItemQuestConfig, ReceiveInventoryItemWithTargetQuestConfig,
                 TutorialControlledQuestConfig, TutorialControlledWithTargetQuestConfig, UpgradeRoomQuestConfig,
                 UpgradeToolQuestConfig>();
}

} // namespace Game
