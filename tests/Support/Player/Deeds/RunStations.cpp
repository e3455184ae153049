#include "Support/Player/Deeds/RunStations.h"

#include "Engine/Container/Container.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Data/Values/QuestCostData.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/ProductionStationEntity.h"
#include "Game/Story/Quests/QuestBase.h"
#include "Game/Story/Quests/QuestHud.h"
#include "Game/Story/Quests/QuestHudPresenter.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game::Deeds {

namespace {

constexpr float SamePlace = 0.1f;
/// He leaves a working machine alone for so long.
constexpr double ComeBackAfter = 20;

template <class T>
T& Resolve()
{
    return Container::Innermost().Resolve<T>();
}

int Balance(const std::string& item)
{
    return Resolve<InventoryService>().GetBalance(item);
}

std::vector<std::pair<std::string, int>> LackingOnTheCard()
{
    const QuestHud* card = Resolve<QuestHudPresenter>().MainQuestHud();
    if (!card || !card->IsQuestPresented())
        return {};

    std::vector<std::pair<std::string, int>> lacking;
    const QuestBase& quest = *card->ActiveQuest()->Logic;
    if (const auto* receive = dynamic_cast<const ReceiveInventoryItemQuestConfig*>(&*card->ActiveQuest()->Config))
        lacking.emplace_back(receive->InventoryItemID,
                             static_cast<int>(quest.MaxValue() - quest.CurrentValue().Value()));
    if (const auto* price = dynamic_cast<const QuestCostData*>(quest.QuestCustomData().Value().get()))
        for (const Price& line : price->Cost->Price)
            lacking.emplace_back(line.id, line.WholeUnits() - Balance(line.id));
    std::erase_if(lacking, [](const auto& line) { return line.second <= 0; });
    return lacking;
}

} // namespace

void RunStations::Look(const std::vector<Spot>&)
{
    _lacking = LackingOnTheCard();
    for (const auto& entity :
         Resolve<EntitySearchService>().GetEntities<ProductionStationEntity>(TargetType::ProductionStation)) {
        const IAccumulatorEntity* store = entity->AccumulatorEntity();
        if (!store || !ScreenReading::IsInView(entity->Config().Position))
            continue;
        const ProductionStationContent& recipe = Resolve<ProductionStationsContent>().Stations.at(entity->Id());
        // What is carried to a machine is another deed.
        if (recipe.Type == ProductionStationType::Carry)
            continue;
        _stations[recipe.OutputItemId] = {.input = entity->Config().Accumulator.Position,
                                          .pile = entity->Config().ItemStack->Position,
                                          .takenItem = store->InputInventoryItemID(),
                                          .takes = recipe.InputItemsCount,
                                          .stored = store->InputItems(),
                                          .piled = entity->ItemStackCount(),
                                          .isFull = !store->CanAddItem(),
                                          .seenAt = _body.Now()};
    }
}

bool RunStations::TryMove()
{
    return TryFeedPointedStation() ||
           std::ranges::any_of(_lacking, [this](const auto& line) { return TryGet(line.first, line.second); });
}

bool RunStations::TryFeedPointedStation()
{
    const std::optional<Vector3>& place = _lead.PointedPlace();
    for (const auto& [item, station] : _stations) {
        if (!place || PlayerBody::Distance(*place, station.input) > SamePlace)
            continue;
        // A full store takes more only when its pile has room.
        return station.isFull ? TryGet(item, 1) : TryFeed(station, 1);
    }
    return false;
}

bool RunStations::TryGet(const std::string& item, int amount)
{
    const auto known = _stations.find(item);
    if (known == _stations.end())
        return false;

    const Station& station = known->second;
    const int unitsShort = (amount - station.piled) * station.takes - station.stored;
    if (unitsShort > 0 && !station.isFull && TryFeed(station, unitsShort))
        return true;

    const bool isOverdue = station.stored >= station.takes && _body.Now() - station.seenAt > ComeBackAfter;
    if (station.piled == 0 && !isOverdue)
        return false;
    _body.StandAt(station.pile);
    return true;
}

bool RunStations::TryFeed(const Station& station, int units)
{
    if (!station.takenItem.empty()) {
        // He fetches all that is wanted before he goes over, but empties his pockets once he is there.
        const int balance = Balance(station.takenItem);
        const bool isFeeding = balance > 0 && _body.DistanceTo(station.input) < 1;
        if (balance < units && !isFeeding && TryGet(station.takenItem, units - balance))
            return true;
        if (balance == 0)
            return false;
    }
    _body.StandAt(station.input);
    return true;
}

} // namespace Game::Deeds
