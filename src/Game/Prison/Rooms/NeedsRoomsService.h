#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Data/Values/NeedsRoomType.h"

#include <optional>
#include <string>
#include <vector>

namespace Game {

class FeaturesService;
class PrisonersProperties;
class UpgradesService;
struct LevelConfig;
struct NeedsRoomConfig;

/// Chooses what a prisoner needs next. He only ever wants a room that is open and has a place in its queue for him.
class NeedsRoomsService final : public BaseDisposable {
public:
    NeedsRoomsService(const LevelConfig& level, const UpgradesService& upgrades, const PrisonersProperties& prisoners,
                      const FeaturesService& features);

    /// The level's first room of that type, open or not.
    std::optional<std::string> GetNeedsRoomID(NeedsRoomType type) const;

    /// Each room that can take a prisoner has the same chance. `None` if there is no such room. Prisoners who wait for
    /// one ask in every frame, so it allocates nothing.
    NeedsRoomType GetRandomNeedRoom() const;

    /// It is open, and fewer prisoners want its type than its queue has places.
    bool IsNeedsRoomAvailable(const NeedsRoomConfig& room) const;
    int GetCurrentQueuePlacesCount(const NeedsRoomConfig& room) const;

private:
    bool CanBeWanted(const NeedsRoomConfig& room) const;

    const UpgradesService& _upgrades;
    const FeaturesService& _features;
    std::vector<const NeedsRoomConfig*> _needsRooms;
    const PrisonersProperties& _prisoners;
};

} // namespace Game
