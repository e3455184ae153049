#include "Game/Story/Quests/QuestInstaller.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Story/Quests/QuestAnalyticsService.h"
#include "Game/Story/Quests/QuestFactory.h"
#include "Game/Story/Quests/QuestSaveService.h"
#include "Game/Story/Quests/QuestService.h"

namespace Game {

void QuestInstaller::InstallFeature(ContainerBuilder& builder)
{
    builder.Singleton<QuestService>();
    builder.Singleton<QuestAnalyticsService>();
    builder.Singleton<QuestFactory>();
    builder.Singleton<QuestSaveService>();
}

} // namespace Game
