/*
 * Registers the services of the quests in the container, each as a singleton.
 */
#include "Game/Quests/QuestInstaller.h"

#include "Engine/Container/ContainerBuilder.h"
#include "Game/Quests/QuestAnalyticsService.h"
#include "Game/Quests/QuestFactory.h"
#include "Game/Quests/QuestSaveService.h"
#include "Game/Quests/QuestService.h"

namespace Game {

void QuestInstaller::InstallFeature(ContainerBuilder& builder)
{
    // These two are also registered as `IInitializable`. The factory and the save service are
    // known by their own types alone.
    builder.Singleton<QuestService, IInitializable>();
    builder.Singleton<QuestAnalyticsService, IInitializable>();
    builder.Singleton<QuestFactory>();
    builder.Singleton<QuestSaveService>();
}

} // namespace Game
