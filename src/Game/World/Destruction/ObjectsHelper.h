#pragma once

#include "Engine/Core/Ref.h"
#include "Game/World/Guide/TutorialArrowsService.h"

#include <optional>

namespace Game {

class DestructibleObjectEntity;
class DestructibleObjectsTrackerService;
class EntitySearchService;
struct DestructibleObjectConfig;

/// Finds rubble for those who lead the player to it.
namespace ObjectsHelper {

using Objects = std::vector<Ref<DestructibleObjectEntity>>;

/// Among them may be pieces that have just broken.
Objects GetObjectsWithPrefix(const EntitySearchService& entities, std::string_view prefix);

bool IsAlive(const Ref<DestructibleObjectEntity>& object);

/// Of those that stand; one that can be struck comes before one that is still buried.
std::optional<Vector3> NearestLiveObject(const Objects& objects, Vector3 position);

/// Arrows for those of the seeds that stand, and for all that must go before them. Each is shown once its piece is
/// free.
std::vector<TutorialArrowObjectData> BuildStackArrowData(const EntitySearchService& entities,
                                                         const DestructibleObjectsTrackerService& tracker,
                                                         const std::vector<const DestructibleObjectConfig*>& seeds);

/// At most `count` flammable pieces near the player, none of them closer to another than `minDistance`.
Objects GetFlammableSparseObjects(const EntitySearchService& entities, Vector3 player, float minDistance, int count);

} // namespace ObjectsHelper

} // namespace Game
