/*
 * Picks a random needs room type among the level's rooms that can take one more prisoner. A room
 * qualifies if its feature allows it, it is unlocked, and its queue has more places than there are
 * active prisoners with that requirement. The size of the queue is read from the stage configs. A
 * search without a result is remembered by frame number, so further calls in that frame return at
 * once.
 */
#include "Game/Prison/Rooms/NeedsRoomsService.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/Random.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Saved/ActivePrisonerData.h"
#include "Game/Prison/Rooms/PrisonersProperties.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Stages/UpgradesService.h"

namespace Game {

const ShelfConfig& FirstShelfOf(const NeedsRoomConfig& room)
{
    for (const NeedsRoomStageConfig& stage : room.NeedsRoomStageConfigs)
        if (!stage.Shelves.empty())
            return stage.Shelves.front();
    throw std::out_of_range("The needs room '" + room.ID + "' has no shelf in any of its stages.");
}

NeedsRoomsService::NeedsRoomsService(const LevelConfig& level, const UpgradesService& upgrades,
                                     const PrisonersProperties& prisoners, const FeaturesService& features)
    : _upgrades(upgrades), _features(features), _prisoners(prisoners)
{
    for (const ZoneConfig& zone : level.Zones)
        for (const NeedsRoomConfig& room : zone.NeedsRooms)
            _needsRooms.push_back(&room);
}

std::optional<std::string> NeedsRoomsService::GetNeedsRoomID(NeedsRoomType type) const
{
    const auto room = std::ranges::find(_needsRooms, type, &NeedsRoomConfig::NeedsRoomType);
    return room == _needsRooms.end() ? std::nullopt : std::optional((*room)->ID);
}

NeedsRoomType NeedsRoomsService::GetRandomNeedRoom()
{
    NeedsRoomType chosen = NeedsRoomType::None;
    // A disabled feature returns without noting the frame, so enabling it takes effect even within
    // the same frame.
    if (_lastFrameWithoutRoom == Clock::FrameNumber() || !_features.IsFeatureEnabled(FeatureType::SendPrisonerToNeeds))
        return chosen;

    // The n-th candidate replaces the choice once in n times, which gives all the same chance without a list.
    int candidates = 0;
    // The count rises only for rooms that pass CanBeWanted. Of three, the first is taken, the
    // second replaces it with a chance of 1/2 and the third with 1/3, which leaves 1/3 for each.
    for (const NeedsRoomConfig* room : _needsRooms)
        if (CanBeWanted(*room) && Random::Range(0, ++candidates) == 0)
            chosen = room->NeedsRoomType;
    if (candidates == 0)
        _lastFrameWithoutRoom = Clock::FrameNumber();
    return chosen;
}

bool NeedsRoomsService::CanBeWanted(const NeedsRoomConfig& room) const
{
    const bool isAllowed = room.NeedsRoomType != NeedsRoomType::FirstAidStation ||
                           _features.IsFeatureEnabled(FeatureType::SendPrisonerToFirstAidStation);
    return isAllowed && IsNeedsRoomAvailable(room);
}

bool NeedsRoomsService::IsNeedsRoomAvailable(const NeedsRoomConfig& room) const
{
    if (!_upgrades.IsUnlocked(room.ID))
        return false;
    // Each prisoner who wants this type uses up a place. With 2 places, one such prisoner leaves 1
    // and the room is available; a second leaves 0 and ends the loop.
    int placesLeft = GetCurrentQueuePlacesCount(room);
    for (const auto& prisoner : _prisoners.ActivePrisoners)
        if (prisoner->CurrentRequirement.Value() == room.NeedsRoomType && --placesLeft <= 0)
            break;
    return placesLeft > 0;
}

int NeedsRoomsService::GetCurrentQueuePlacesCount(const NeedsRoomConfig& room) const
{
    const int lastStage = static_cast<int>(room.NeedsRoomStageConfigs.size()) - 1;
    // Walks down from the current stage, capped at the last config, to the nearest one that has
    // queues and is not disposed of on upgrade. A negative index or a room without stages gives 0.
    for (int index = std::min(_upgrades.GetStageIndex(room.ID), lastStage); index >= 0; --index) {
        const NeedsRoomStageConfig& stage = room.NeedsRoomStageConfigs[index];
        if (stage.DisposeOnUpgrade || stage.Queues.empty())
            continue;
        const auto queue = std::ranges::find(stage.Queues, QueueType::NeedsRoom, &QueueConfig::QueueType);
        if (queue == stage.Queues.end())
            throw std::out_of_range("Stage " + std::to_string(index) + " of '" + room.ID +
                                    "' has queues, but none of the type NeedsRoom.");
        return static_cast<int>(queue->QueuePositions.size());
    }
    return 0;
}

} // namespace Game
