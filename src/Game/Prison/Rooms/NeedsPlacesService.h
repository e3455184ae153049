#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Base/Prelude.h"

#include <map>
#include <optional>
#include <set>
#include <string>

namespace Game {

class EntitySearchService;
class INeedsRoom;
struct LevelConfig;
struct NeedsPlaceConfig;
struct NeedsRoomConfig;

/// Books the needs rooms. A prisoner first fetches an item from a room's shelves, then uses it at a place. One at a
/// time may be on the way to the shelves, and a place holds one.
class NeedsPlacesService final : public BaseDisposable {
public:
    NeedsPlacesService(const LevelConfig& level, const EntitySearchService& entitySearch);

    /// The answer of `CanMoveToShelf` may have changed.
    const Subject<>& OnNeedPlacesAvailabilityChanged() const { return _onNeedPlacesAvailabilityChanged; }

    /// Nobody is on the way to the shelves, they are not empty, and a place is free.
    bool CanMoveToShelf(const std::string& needsRoomId) const;

    /// Books the shelves and the first free place, and returns the id of that. Throws if there is none, or if the
    /// prisoner holds one already.
    std::string OccupyShelfAndPlace(const std::string& prisonerId, const std::string& needsRoomId);
    void DeoccupyShelf(const std::string& needsRoomId);
    /// Throws if he holds none.
    void DeoccupyPlace(const std::string& prisonerId);

    const NeedsPlaceConfig& GetNeedsPlaceConfig(const std::string& needPlaceId) const;
    const NeedsRoomConfig& GetNeedsRoomConfig(const std::string& needPlaceId) const;

    void NotifyShelfItemsAmountChanged() { _onNeedPlacesAvailabilityChanged.Emit(); }

private:
    struct Place {
        const NeedsPlaceConfig& config;
        const NeedsRoomConfig& room;
    };

    void AddPlacesOf(const NeedsRoomConfig& room);
    const Place& GetPlace(const std::string& needPlaceId) const;
    const INeedsRoom& GetRoom(const std::string& needsRoomId) const;
    std::optional<std::string> FirstFreePlace(const INeedsRoom& room) const;

    const EntitySearchService& _entitySearchService;
    std::map<std::string, Place> _places;
    std::set<std::string> _occupiedShelfRooms;
    std::set<std::string> _occupiedNeedPlaces;
    std::map<std::string, std::string> _prisonerToNeedsPlaceMap;
    Subject<> _onNeedPlacesAvailabilityChanged{*this};
};

} // namespace Game
