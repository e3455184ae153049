/*
 * Reads from the level where goods can be made, taken, put down or thrown away, how full the
 * counters are, and what the player holds. GoodsSpots gathers candidates from shelves, supply
 * units and trash box configs, and filters them by view once at the end. Stocks reads the same
 * kind of shelf as the put spots, but without that filter. No result is kept between calls, so
 * each call asks the services anew.
 */
#include "Support/Player/GoodsReading.h"

#include "Engine/Container/Container.h"
#include "Game/Data/Sections/NeedsRoomsContent.h"
#include "Game/Prison/Rooms/Supply/ShelfEntity.h"
#include "Game/Prison/Rooms/Supply/ShelvesService.h"
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/ItemCarryingEntity.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"
#include "Support/Player/Resolve.h"
#include "Support/Player/ScreenReading.h"

namespace Game::ScreenReading {

namespace {

using Kind = GoodsSpot::Kind;

std::vector<Ref<ShelfEntity>> Shelves()
{
    return Resolve<EntitySearchService>().GetEntities<ShelfEntity>(TargetType::Shelf);
}

const ItemCarryingEntity& Hands()
{
    return Resolve<PlayerService>().PlayerView()->ItemCarryingEntity();
}

} // namespace

std::vector<GoodsSpot> GoodsSpots()
{
    std::vector<GoodsSpot> spots;
    for (const Ref<ShelfEntity>& shelf : Shelves()) {
        const ShelfConfig& config = shelf->Config();
        // A needs room's shelf takes goods, and its count stays at 0 here, as Stocks tells it.
        // Another shelf gives goods only if its config names needs; without them it makes no spot.
        if (IsNeedsRoomShelf(config))
            spots.push_back({Kind::Put, config.ItemReceiverConfig.Position, shelf->CarryType()});
        else if (!config.NeedsTypes.empty())
            spots.push_back(
                {Kind::Take, config.ItemProvider.Position, shelf->CarryType(), shelf->ItemsCount().Value()});
    }
    for (const auto& unit : Resolve<EntitySearchService>().GetEntities<SupplyUnitEntity>(TargetType::SupplyUnit)) {
        // Stage 0 makes no spot. Stage 1 makes one that he can use, and from stage 2 on the spot
        // is still listed, but as not usable.
        if (const int stage = unit->Stages().Index().CurrentStageIndex(); stage > 0) {
            const auto& need = Resolve<NeedsRoomsContent>().GetNeedsRoomByType(unit->Config().NeedsType);
            spots.push_back({Kind::Make, unit->Config().ActionPoint.Position, need.CarryingCarryType, 0, stage == 1});
        }
    }
    // Boxes come from the config of the first stage, so each room needs at least one stage.
    for (const SupplyRoomConfig* room : Resolve<ConfigSearchService>().ConfigCache().SupplyRooms)
        for (const TrashBoxConfig& box : room->Stages.front().TrashBoxConfig)
            spots.push_back({Kind::Trash, box.ItemReceiverConfig.Position});

    std::erase_if(spots, [](const GoodsSpot& spot) { return !IsInView(spot.position); });
    return spots;
}

std::vector<Stock> Stocks()
{
    std::vector<Stock> stocks;
    for (const Ref<ShelfEntity>& shelf : Shelves())
        if (IsNeedsRoomShelf(shelf->Config()))
            stocks.push_back({shelf->CarryType(), shelf->ItemsCount().Value(), shelf->Capacity()});
    return stocks;
}

std::vector<CarryType> GoodsInHands()
{
    std::vector<CarryType> goods;
    for (const CarryItemData& item : Hands().Items())
        goods.push_back(item.CarryType);
    return goods;
}

bool AreHandsFull()
{
    return !Hands().CanAddItem(CarryType::None);
}

} // namespace Game::ScreenReading
