/*
 * Answers where on the map the player should go for an item. GetWorldPositionByItemID runs a fixed
 * chain of searches and takes the first position that isn't zero. The searches combine the level's
 * configs with content tables and, for some sources, with current state such as unlocked features,
 * destroyed objects, the hammer's level and the wanted expedition item. Zero means "not found"
 * throughout, so an object placed exactly at the origin can't be found.
 */
#include "Game/Prison/Zones/InventoryItemFinderService.h"

#include "Game/Base/DistanceExtensions.h"
#include "Game/Data/Map/ZoneConfig.h"
#include "Game/Data/Saved/ToolSaveData.h"
#include "Game/Data/Sections/AirDropContent.h"
#include "Game/Data/Sections/CraftContent.h"
#include "Game/Data/Sections/ProductionStationsContent.h"
#include "Game/Keys/InventoryItems.h"
#include "Game/Prison/Zones/ZoneEntity.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/World/Destruction/DestructibleObjectsTrackerService.h"
#include "Game/World/Guide/NavigationPath.h"
#include "Game/World/Levels/ConfigSearchService.h"
#include "Game/World/Levels/EntitySearchService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"
#include "Game/World/Stages/UpgradesService.h"

#include <algorithm>

namespace Game {

namespace {

constexpr float NAVMESH_PLAYER_SAMPLE_DISTANCE = 5;
constexpr float NAVMESH_STOPPING_DISTANCE = 1;

// Skips null entries, and gives zero for a list that is empty or holds nothing else.
template <class Config>
Vector3 PositionOfFirst(const std::vector<const Config*>& configs)
{
    for (const Config* config : configs)
        if (config)
            return config->Position;
    return {};
}

/// Until there is a safe to go to, money is earned with photos.
Vector3 PositionOfMoney(const ConfigCache& level, const FeaturesService& features)
{
    if (const Vector3 safe = PositionOfFirst(level.Safes);
        safe != Vector3() && features.IsFeatureEnabled(FeatureType::Safe))
        return safe;
    const PhotoCameraConfig* camera = level.FirstPhotoCameraOrNull();
    return camera ? camera->ActionPointConfig.Position : Vector3();
}

} // namespace

// The order of this list is the priority: an item that is both produced at a station and found in
// rubble leads to the station. The later searches, among them the costly one for reachable rubble,
// don't run once an earlier one succeeds.
Vector3 InventoryItemFinderService::GetWorldPositionByItemID(const std::string& itemId) const
{
    using Self = InventoryItemFinderService;
    for (const auto find : {&Self::FindProduction, &Self::FindCraft, &Self::FindAirDrop, &Self::FindDestructible,
                            &Self::FindItemPickup}) {
        // Compares the squared length, so the limit of 1e-10 stands for a distance of 0.00001 from
        // the origin.
        if (const Vector3 position = (this->*find)(itemId); SquaredLength(position) >= 1e-10f)
            return position;
    }
    return _configs.GetExitPosition();
}

bool InventoryItemFinderService::IsCraftItem(const std::string& itemId) const
{
    return !_configs.ConfigCache().Workshops.empty() &&
           std::ranges::count(_craft.RecipeConfigs, itemId, &WorkshopRecipeConfig::ResultResource) > 0;
}

Vector3 InventoryItemFinderService::FindProduction(const std::string& itemId) const
{
    for (const ProductionStationConfig* station : _configs.ConfigCache().ProductionStations) {
        const auto content = _stations.Stations.find(station->ID);
        // A station without an entry in the content table is passed over.
        if (content != _stations.Stations.end() && content->second.OutputItemId == itemId)
            return station->Position;
    }
    // Reached when no station makes the item, so a station that puts out dollars wins over the
    // safe and the camera.
    return itemId == InventoryItems::Dollar ? PositionOfMoney(_configs.ConfigCache(), _features) : Vector3();
}

Vector3 InventoryItemFinderService::FindCraft(const std::string& itemId) const
{
    return IsCraftItem(itemId) ? PositionOfFirst(_configs.ConfigCache().Workshops) : Vector3();
}

Vector3 InventoryItemFinderService::FindAirDrop(const std::string& itemId) const
{
    const bool isDropped = std::ranges::any_of(_airDrops.Orders, [&](const AirDropOrderContent& order) {
        return std::ranges::count(order.Rewards, itemId, &AirDropRewardContent::RewardId) > 0;
    });
    return isDropped ? PositionOfFirst(_configs.ConfigCache().RadioTowers) : Vector3();
}

// Collects the standing objects of the kinds that drop the item, then tests them by distance for a
// path. Gives zero if none is left or none can be reached.
Vector3 InventoryItemFinderService::FindDestructible(const std::string& itemId) const
{
    const std::set<std::string> kinds = BreakableKindsThatDrop(itemId);
    std::vector<Vector3> places;
    for (const Ref<ZoneEntity>& zone : _entities.GetEntities<ZoneEntity>(TargetType::Zone))
        for (const DestructibleObjectConfig* object : zone->Config().GetDestructibleObjectConfigs())
            if (kinds.contains(object->OriginalObjectID) && !_destructibles.IsDestroyed(object->BitIndex))
                places.push_back(object->Position);
    if (places.empty())
        return {};

    const Vector3 player = _player.PlayerView()->Object().Position();
    // Paths start from a point on the nav mesh near the player; if there is none within the sample
    // distance, his own position is used. The sorting below uses his real position in either case.
    const Vector3 start = NavMeshHelper::IsOnNavMesh(player, NAVMESH_PLAYER_SAMPLE_DISTANCE).value_or(player);
    // The nearest first: each test is a search for a path.
    for (const Vector3& place : DistanceExtensions::GetClosestN(places, std::identity(), player))
        if (NavMeshHelper::IsReachableViaNavmesh(place, start, NAVMESH_STOPPING_DISTANCE))
            return place;
    return {};
}

Vector3 InventoryItemFinderService::FindItemPickup(const std::string& itemId) const
{
    // Without a wanted item the optional is empty and equals no string, so the result is zero.
    const bool isWanted = _upgrades.GetCurrentExpeditionItem() == itemId;
    return isWanted ? PositionOfFirst(_configs.ConfigCache().ItemPickups) : Vector3();
}

// A kind counts if the player can break it now and one of its two reward lists has a non-zero
// amount of the item. With a hammer of level 2, a kind that needs level 3 is left out unless it is
// flammable, which makes the hammer's level irrelevant.
std::set<std::string> InventoryItemFinderService::BreakableKindsThatDrop(const std::string& itemId) const
{
    const auto holdsItem = [&](const std::vector<ResourceReward>& rewards) {
        return std::ranges::any_of(
            rewards, [&](const ResourceReward& reward) { return reward.ResourceItem == itemId && reward.Count != 0; });
    };
    const int hammerLevel = _saves.ToolSaveData().HammerLevel;

    std::set<std::string> kinds;
    for (const DestructibleObjectData& kind : _remoteData.DestructibleObjects()) {
        const bool isBreakable = kind.IsFlammable || hammerLevel >= kind.MinLevelTool;
        if (isBreakable && (holdsItem(kind.RewardForStage) || holdsItem(kind.RewardForDestroy)))
            kinds.insert(kind.ID);
    }
    return kinds;
}

} // namespace Game
