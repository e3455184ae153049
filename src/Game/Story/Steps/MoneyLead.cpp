#include "Game/Story/Steps/MoneyLead.h"

#include "Game/Data/Map/NeedsRoomConfig.h"
#include "Game/Data/Map/PhotoCameraConfig.h"
#include "Game/Data/Map/RegistrationRoomConfig.h"
#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"
#include "Game/Prison/Rooms/PlacesProperties.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Prison/Rooms/Registration/RegistrationPlaceEntity.h"
#include "Game/Prison/Workers/CleaningPointClaimService.h"
#include "Game/World/Drops/StackOfMoneyEntity.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game {

MoneyLead::MoneyLead()
{
    const PhotoCameraConfig* camera = _configs->ConfigCache().FirstPhotoCameraOrNull();
    _photoCamera = camera ? camera->ActionPointConfig.Position : _configs->GetExitPosition();
}

Vector3 MoneyLead::NextPlace(int lacking)
{
    // Who takes photos himself earns more there than by walking after single bills.
    const bool hasClerk = HasClerk();
    if (const auto pile = PileOf(hasClerk ? 1 : lacking))
        return *pile;

    // Once he is among the cells he cleans them all, and spares himself a walk for each bed.
    if (_cleaning || _places->AvailableCellPlacesInfos.IsEmpty()) {
        const CleaningPointConfig* dirt = _dirt->ClosestOrNull(_cleaning.value_or(_photoCamera));
        _cleaning = dirt ? std::optional(dirt->InteractionPosition) : std::nullopt;
    }
    if (_cleaning)
        return *_cleaning;
    if (_places->AvailableCellPlacesInfos.IsEmpty()) {
        // No photo until somebody leaves.
        if (const auto pile = PileOf(1))
            return *pile;
        if (const ActivePrisonerData* next = NextToLeaveOrNull())
            return _configs->GetConfig(TargetType::Cell, next->Save->CellID).Position;
    }
    return hasClerk ? _configs->ConfigCache().RegistrationRooms.front()->StackOfMoneyConfig.Position : _photoCamera;
}

bool MoneyLead::HasClerk() const
{
    return std::ranges::any_of(_entities->GetEntities<RegistrationPlaceEntity>(TargetType::RegistrationPlace),
                               [](const auto& desk) { return static_cast<bool>(desk->Registrator()); });
}

const ActivePrisonerData* MoneyLead::NextToLeaveOrNull() const
{
    const ActivePrisonerData* next = nullptr;
    for (const auto& prisoner : _prisoners->ActivePrisoners)
        if (prisoner->IsInPrison.Value() &&
            (!next || prisoner->RestingTimeLeft.Value() < next->RestingTimeLeft.Value()))
            next = prisoner.get();
    return next;
}

std::vector<MoneyLead::Pile> MoneyLead::Piles() const
{
    std::vector<Pile> piles;
    const auto add = [&](const StackOfMoneyConfig& config) {
        if (const auto* stack = _entities->GetEntityOrNull<StackOfMoneyEntity>(TargetType::ItemStack, config.ID))
            piles.push_back({config.Position, stack->TotalValue()});
    };
    for (const RegistrationRoomConfig* room : _configs->ConfigCache().RegistrationRooms)
        add(room->StackOfMoneyConfig);
    for (const NeedsRoomConfig* room : _configs->ConfigCache().NeedsRooms)
        add(room->StackOfMoneyConfig);
    for (const auto& safe : _entities->GetEntities<SafeEntity>(TargetType::Safe))
        piles.push_back({safe->Config().ActionPointConfig.Position, safe->CurrentAmount()});
    return piles;
}

std::optional<Vector3> MoneyLead::PileOf(int dollars)
{
    std::vector<Pile> piles = Piles();
    std::erase_if(piles, [&](const Pile& pile) { return pile.dollars < dollars; });
    if (piles.empty())
        return std::nullopt;
    // What he has been sent to he empties, whatever comes in elsewhere meanwhile.
    if (std::ranges::none_of(piles, [this](const Pile& pile) { return pile.place == _pile; }))
        _pile = std::ranges::max_element(piles, {}, &Pile::dollars)->place;
    return _pile;
}

} // namespace Game
