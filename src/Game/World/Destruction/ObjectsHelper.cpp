#include "Game/World/Destruction/ObjectsHelper.h"

#include "Game/Base/DistanceExtensions.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game::ObjectsHelper {

namespace {

using ConfigsByBit = std::unordered_map<int, const DestructibleObjectConfig*>;

Objects AllObjects(const EntitySearchService& entities)
{
    return entities.GetEntities<DestructibleObjectEntity>(TargetType::DestructibleObject);
}

Vector3 PositionOf(const Ref<DestructibleObjectEntity>& object)
{
    return object->Config().Position;
}

void CollectStackArrows(const DestructibleObjectConfig& config, const ConfigsByBit& configs,
                        const DestructibleObjectsTrackerService& tracker, std::vector<TutorialArrowObjectData>& arrows)
{
    if (tracker.IsDestroyed(config.BitIndex) || std::ranges::count(arrows, config.ID, &TutorialArrowObjectData::Id) > 0)
        return;

    arrows.push_back({config.ID, config.Position,
                      [&tracker, &config] { return tracker.IsAllDestroyed(config.ObjectsDestroyedConditionInfo); }});
    for (const int bit : config.ObjectsDestroyedConditionInfo) {
        if (const auto blocker = configs.find(bit); blocker != configs.end())
            CollectStackArrows(*blocker->second, configs, tracker, arrows);
    }
}

} // namespace

Objects GetObjectsWithPrefix(const EntitySearchService& entities, std::string_view prefix)
{
    Objects objects = AllObjects(entities);
    std::erase_if(objects, [&](const auto& object) { return !object->Id().starts_with(prefix); });
    return objects;
}

bool IsAlive(const Ref<DestructibleObjectEntity>& object)
{
    return object && object->CurrentHealth() > 0;
}

std::optional<Vector3> NearestLiveObject(const Objects& objects, Vector3 position)
{
    const auto isFree = [](const auto& object) { return object->IsBlockedObjectsDestroyed(); };
    auto alive = objects | std::views::filter(IsAlive);
    auto nearest = DistanceExtensions::GetClosest(alive | std::views::filter(isFree), PositionOf, position);
    if (!nearest)
        nearest = DistanceExtensions::GetClosest(alive, PositionOf, position);
    return nearest ? std::optional(PositionOf(*nearest)) : std::nullopt;
}

std::vector<TutorialArrowObjectData> BuildStackArrowData(const EntitySearchService& entities,
                                                         const DestructibleObjectsTrackerService& tracker,
                                                         const std::vector<const DestructibleObjectConfig*>& seeds)
{
    ConfigsByBit configs;
    for (const Ref<DestructibleObjectEntity>& object : AllObjects(entities))
        configs[object->Config().BitIndex] = &object->Config();

    std::vector<TutorialArrowObjectData> arrows;
    for (const DestructibleObjectConfig* seed : seeds)
        CollectStackArrows(*seed, configs, tracker, arrows);
    return arrows;
}

Objects GetFlammableSparseObjects(const EntitySearchService& entities, Vector3 player, float minDistance, int count)
{
    Objects candidates = AllObjects(entities);
    std::erase_if(candidates,
                  [](const auto& object) { return !IsAlive(object) || !object->DestructibleObjectData().IsFlammable; });

    Objects chosen;
    for (const Ref<DestructibleObjectEntity>& candidate :
         DistanceExtensions::GetClosestN(candidates, PositionOf, player)) {
        const auto isTooClose = [&](const auto& other) {
            return glm::distance(PositionOf(other), PositionOf(candidate)) < minDistance;
        };
        if (std::ssize(chosen) < count && std::ranges::none_of(chosen, isTooClose))
            chosen.push_back(candidate);
    }
    return chosen;
}

} // namespace Game::ObjectsHelper
