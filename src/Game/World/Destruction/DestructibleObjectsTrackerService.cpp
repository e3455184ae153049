/*
 * Answers from the scene's save whether rubble is destroyed, and turns ids into bit indexes
 * through a map that RegisterConfig fills. Questions by id depend on that registration, questions
 * by bit index do not.
 */
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"

#include "Game/Services/Saves/SceneSaveService.h"

namespace Game {

void DestructibleObjectsTrackerService::AddDestroyedObject(const DestructibleObjectConfig& config)
{
    // Saved first, so that a listener who asks during the event already gets the new answer.
    _sceneSave.SetDestroyed(config.BitIndex);
    _onDestroyed.Emit(config);
}

void DestructibleObjectsTrackerService::MarkDestroyed(std::span<const DestructibleObjectConfig> configs)
{
    for (const DestructibleObjectConfig& config : configs) {
        RegisterConfig(config);
        if (!IsDestroyed(config.BitIndex))
            AddDestroyedObject(config);
    }
}

bool DestructibleObjectsTrackerService::IsDestroyed(int bitIndex) const
{
    return _sceneSave.IsDestroyed(bitIndex);
}

bool DestructibleObjectsTrackerService::IsDestroyed(const std::string& objectId) const
{
    const auto found = _bitIndexById.find(objectId);
    return found != _bitIndexById.end() && IsDestroyed(found->second);
}

bool DestructibleObjectsTrackerService::IsAllDestroyed(std::span<const int> bitIndexes) const
{
    return std::ranges::all_of(bitIndexes, [this](int bitIndex) { return IsDestroyed(bitIndex); });
}

bool DestructibleObjectsTrackerService::IsWayCleared(std::span<const std::string> objectIds, bool isOneEnough) const
{
    const auto gone = std::ranges::count_if(objectIds, [this](const std::string& id) { return IsDestroyed(id); });
    // Without the test for more than 0, an empty list would pass as 0 == 0. With two of three
    // gone, the way is clear only if one is enough.
    return gone > 0 && (isOneEnough || gone == std::ssize(objectIds));
}

} // namespace Game
