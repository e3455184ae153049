#include "Game/Story/Quests/QuestUtils.h"

#include "Engine/Core/Waits.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/Story/Quests/QuestService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Stages/StagesControllerEntity.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game::QuestUtils {

Task<> WaitForQuestAsync(const UIService& ui, const QuestService& quests, const QuestHudPresenter& presenter,
                         CancellationToken)
{
    co_await Until([&] {
        const QuestHud* card = presenter.MainQuestHud();
        return card && card->IsQuestPresented() && !ui.IsShowingScreens() && quests.MainQuest() &&
               card->ActiveQuest()->Id == quests.MainQuest()->Id;
    });
}

void SkipQuest(UpgradesService& upgrades, const EntitySearchService& entities, const QuestConfigBase* quest)
{
    const auto* room = dynamic_cast<const UpgradeRoomQuestConfig*>(quest);
    if (!room || upgrades.GetStageIndex(room->Target.EntityId) >= room->TargetLevel)
        return;

    const std::string& id = room->Target.EntityId;
    upgrades.UnlockStageByTutorial({id, room->TargetLevel - 1});
    upgrades.ClearSpent(id);
    if (const MapEntity* entity = entities.GetEntityOrNull(room->Target))
        entity->Stages().GiveStage(room->TargetLevel);
    else
        upgrades.SetStageIndex(id, room->TargetLevel);
}

} // namespace Game::QuestUtils
