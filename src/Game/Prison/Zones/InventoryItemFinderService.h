#pragma once

#include "Game/World/Guide/IItemFinder.h"

#include <set>
#include <string>

namespace Game {

class ConfigSearchService;
class DestructibleObjectsTrackerService;
class EntitySearchService;
class FeaturesService;
class GlobalSaveService;
class PlayerService;
class RemoteDataService;
class UpgradesService;
struct AirDropContent;
struct CraftContent;
struct ProductionStationsContent;

/// Searches the level's stations, buildings, rubble and pickups for an item.
class InventoryItemFinderService final : public IItemFinder {
public:
    InventoryItemFinderService(const ConfigSearchService& configs, const EntitySearchService& entities,
                               const DestructibleObjectsTrackerService& destructibles, PlayerService& player,
                               const UpgradesService& upgrades, GlobalSaveService& saves,
                               const RemoteDataService& remoteData, const ProductionStationsContent& stations,
                               const CraftContent& craft, const AirDropContent& airDrops,
                               const FeaturesService& features)
        : _configs(configs),
          _entities(entities),
          _destructibles(destructibles),
          _player(player),
          _upgrades(upgrades),
          _saves(saves),
          _remoteData(remoteData),
          _stations(stations),
          _craft(craft),
          _airDrops(airDrops),
          _features(features)
    {
    }

    /// The first there is of: a station that makes it (for money also the safe), the workshop, the radio tower, the
    /// nearest rubble that the player can reach and break, the pickup of an expedition. Else the way out of the level.
    Vector3 GetWorldPositionByItemID(const std::string& itemId) const override;

    /// Whether a workshop of this level has a recipe for it.
    bool IsCraftItem(const std::string& itemId) const;

private:
    // Each gives zero if it finds nothing.
    Vector3 FindProduction(const std::string& itemId) const;
    Vector3 FindCraft(const std::string& itemId) const;
    Vector3 FindAirDrop(const std::string& itemId) const;
    Vector3 FindDestructible(const std::string& itemId) const;
    Vector3 FindItemPickup(const std::string& itemId) const;

    std::set<std::string> BreakableKindsThatDrop(const std::string& itemId) const;

    const ConfigSearchService& _configs;
    const EntitySearchService& _entities;
    const DestructibleObjectsTrackerService& _destructibles;
    PlayerService& _player;
    const UpgradesService& _upgrades;
    GlobalSaveService& _saves;
    const RemoteDataService& _remoteData;
    const ProductionStationsContent& _stations;
    const CraftContent& _craft;
    const AirDropContent& _airDrops;
    const FeaturesService& _features;
};

} // namespace Game
