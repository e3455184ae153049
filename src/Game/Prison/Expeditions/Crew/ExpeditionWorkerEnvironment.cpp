#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerEnvironment.h"

#include "Game/Keys/GroupWorkerIds.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxEntity.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/Prison/Workers/Crews/GroupWorkersStandEntity.h"
#include "Game/ResourceMap/Expedition_Templates/ExpeditionWorkerExpedition.h"
#include "Game/ResourceMap/Prison_Templates_Level/ExpeditionWorkerLevel.h"
#include "Game/Services/Timers/ICurrentGameMode.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

std::string_view ExpeditionWorkerEnvironment::GroupType() const
{
    return GroupWorkerIds::Expedition;
}

CrewPositions ExpeditionWorkerEnvironment::GetStandPositions() const
{
    return GroupWorkersStandEntity::PositionsOf(_entities, GroupType());
}

CrewPositions ExpeditionWorkerEnvironment::GetPurchasedPositions() const
{
    if (IsAway()) {
        const auto* box = _entities.GetSingleEntityOrNull<ExpeditionWorkersBoxEntity>(TargetType::ExpeditionWorkersBox);
        return box && box->View() ? box->View()->WorkersRestPoints() : CrewPositions();
    }
    const auto* car = _entities.GetSingleEntityOrNull<ExpeditionCarEntity>(TargetType::ExpeditionCar);
    return car ? car->WorkersPoints() : CrewPositions();
}

AssetLink<Template> ExpeditionWorkerEnvironment::GetWorkerTemplate() const
{
    return IsAway() ? ResourceMap::Expedition_Templates::ExpeditionWorkerExpedition
                    : ResourceMap::Prison_Templates_Level::ExpeditionWorkerLevel;
}

bool ExpeditionWorkerEnvironment::IsAway() const
{
    return _mode.CurrentGameMode() == GameMode::Expeditions;
}

} // namespace Game
