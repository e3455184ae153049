#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Data/Values/NeedsRoomType.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Game {

class FeaturesService;
class PrisonersProperties;
class UpgradesService;
struct LevelConfig;
struct NeedsRoomConfig;
struct ShelfConfig;

/// The one that its prisoners take from. Throws if none of its stages has a shelf.
const ShelfConfig& FirstShelfOf(const NeedsRoomConfig& room);

/// Chooses what a prisoner needs next. He only ever wants a room that is open and has a place in its queue for him.
class NeedsRoomsService final : public BaseDisposable {
public:
    NeedsRoomsService(const LevelConfig& level, const UpgradesService& upgrades, const PrisonersProperties& prisoners,
                      const FeaturesService& features);

    /// The level's first room of that type, open or not.
    std::optional<std::string> GetNeedsRoomID(NeedsRoomType type) const;

    /// Each room that can take a prisoner has the same chance. `None` if there is no such room, and then for the rest
    /// of the frame: in a full prison, dozens of prisoners wait for one and ask in every frame.
    NeedsRoomType GetRandomNeedRoom();

    /// It is open, and fewer prisoners want its type than its queue has places.
    bool IsNeedsRoomAvailable(const NeedsRoomConfig& room) const;
    int GetCurrentQueuePlacesCount(const NeedsRoomConfig& room) const;

private:
    bool CanBeWanted(const NeedsRoomConfig& room) const;

    const UpgradesService& _upgrades;
    const FeaturesService& _features;
    std::vector<const NeedsRoomConfig*> _needsRooms;
    const PrisonersProperties& _prisoners;
    std::optional<int64_t> _lastFrameWithoutRoom;
};

} // namespace Game
