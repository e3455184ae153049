/*
 * Keeps the bookings of a level's needs places: an index made once from the config, and sets of
 * what is taken now. A booking takes a room's shelves and one place together, and the two are
 * freed by separate calls. The signal goes out after the sets have changed, so a listener can ask
 * CanMoveToShelf at once. The room itself is asked for its places each time, so those of a new
 * stage join in without a call here.
 */
#include "Game/Prison/Rooms/NeedsPlacesService.h"

#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Prison/Rooms/Needs/INeedsRoom.h"
#include "Game/World/Levels/EntitySearchService.h"

#include <stdexcept>

namespace Game {

NeedsPlacesService::NeedsPlacesService(const LevelConfig& level, const EntitySearchService& entitySearch)
    : _entitySearchService(entitySearch)
{
    for (const ZoneConfig& zone : level.Zones) {
        for (const NeedsRoomConfig& room : zone.NeedsRooms)
            AddPlacesOf(room);
    }
}

// Place ids must be unique in the whole level, not just in the room, as the index and the occupied
// set are keyed by the id alone.
void NeedsPlacesService::AddPlacesOf(const NeedsRoomConfig& room)
{
    for (const NeedsRoomStageConfig& stage : room.NeedsRoomStageConfigs) {
        for (const NeedsPlaceConfig& place : stage.Places) {
            if (!_places.emplace(place.ID, Place{place, room}).second)
                throw std::runtime_error("The level has the needs place '" + place.ID + "' twice");
        }
    }
}

bool NeedsPlacesService::CanMoveToShelf(const std::string& needsRoomId) const
{
    if (_occupiedShelfRooms.contains(needsRoomId))
        return false;
    const INeedsRoom& room = GetRoom(needsRoomId);
    return room.HasItemsOnShelves() && FirstFreePlace(room);
}

// Both checks come before the sets change, so a throw leaves the bookings as they were. It does
// not check the shelves: the caller asks CanMoveToShelf first.
std::string NeedsPlacesService::OccupyShelfAndPlace(const std::string& prisonerId, const std::string& needsRoomId)
{
    const std::optional<std::string> placeId = FirstFreePlace(GetRoom(needsRoomId));
    if (!placeId)
        throw std::logic_error("'" + needsRoomId + "' has no free place for prisoner '" + prisonerId + "'");
    if (!_prisonerToNeedsPlaceMap.emplace(prisonerId, *placeId).second)
        throw std::logic_error("Prisoner '" + prisonerId + "' holds a needs place already");

    _occupiedNeedPlaces.insert(*placeId);
    _occupiedShelfRooms.insert(needsRoomId);
    _onNeedPlacesAvailabilityChanged.Emit();
    return *placeId;
}

void NeedsPlacesService::DeoccupyShelf(const std::string& needsRoomId)
{
    _occupiedShelfRooms.erase(needsRoomId);
    _onNeedPlacesAvailabilityChanged.Emit();
}

void NeedsPlacesService::DeoccupyPlace(const std::string& prisonerId)
{
    // Removes the booking but keeps its place id at hand, which is needed to free the place.
    const auto booking = _prisonerToNeedsPlaceMap.extract(prisonerId);
    if (!booking)
        throw std::logic_error("Prisoner '" + prisonerId + "' holds no needs place");
    _occupiedNeedPlaces.erase(booking.mapped());
    _onNeedPlacesAvailabilityChanged.Emit();
}

const NeedsPlaceConfig& NeedsPlacesService::GetNeedsPlaceConfig(const std::string& needPlaceId) const
{
    return GetPlace(needPlaceId).config;
}

const NeedsRoomConfig& NeedsPlacesService::GetNeedsRoomConfig(const std::string& needPlaceId) const
{
    return GetPlace(needPlaceId).room;
}

const NeedsPlacesService::Place& NeedsPlacesService::GetPlace(const std::string& needPlaceId) const
{
    const auto found = _places.find(needPlaceId);
    if (found == _places.end())
        throw std::out_of_range("The level has no needs place '" + needPlaceId + "'");
    return found->second;
}

const INeedsRoom& NeedsPlacesService::GetRoom(const std::string& needsRoomId) const
{
    return _entitySearchService.GetEntity<INeedsRoom>(TargetType::NeedsRoom, needsRoomId);
}

// With Left taken, a list of Left and Right gives Right.
std::optional<std::string> NeedsPlacesService::FirstFreePlace(const INeedsRoom& room) const
{
    for (const std::string& id : room.NeedsPlaceIds()) {
        if (!_occupiedNeedPlaces.contains(id))
            return id;
    }
    return std::nullopt;
}

} // namespace Game
