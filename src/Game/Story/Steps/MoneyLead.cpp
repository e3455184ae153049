#include "Game/Story/Steps/MoneyLead.h"

#include "Game/Data/Map/RegistrationRoomConfig.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Rooms/PlacesProperties.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/Prison/Zones/InventoryItemFinderService.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

MoneyLead::MoneyLead() : _photoCamera(_finder->GetWorldPositionByItemID(InventoryItems::Dollar)) {}

Vector3 MoneyLead::NextPlace(int lacking)
{
    for (const RegistrationRoomConfig* room : _configs->ConfigCache().RegistrationRooms) {
        const StackOfMoneyConfig& config = room->StackOfMoneyConfig;
        const auto* pile = _entities->GetEntityOrNull<StackOfMoneyEntity>(TargetType::ItemStack, config.ID);
        if (pile && pile->TotalValue() >= lacking)
            return config.Position;
    }

    // Once he is among the cells he cleans them all, and spares himself a walk for each bed.
    if (_cleaning || _places->AvailableCellPlacesInfos.IsEmpty()) {
        const CleaningPointConfig* dirt = _dirt->ClosestOrNull(_cleaning.value_or(_photoCamera));
        _cleaning = dirt ? std::optional(dirt->InteractionPosition) : std::nullopt;
    }
    return _cleaning.value_or(_photoCamera);
}

} // namespace Game
