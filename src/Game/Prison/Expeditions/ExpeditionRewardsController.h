#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Base/ILevelStateFixer.h"

#include <array>
#include <string>
#include <tsl/ordered_map.h>

namespace Game {

class ExpeditionAnalyticsService;
class ExpeditionSceneSaveService;
class InventoryService;
class RemoteDataService;
struct InventoryChangeInfo;
struct InventoryContent;
struct LevelConfig;

/// Keeps the list of what this expedition has brought in. The goods themselves are in the inventory from the moment
/// they are picked up: leaving grants nothing.
class ExpeditionRewardsController final : public BaseDisposable, public ILevelStateFixer {
public:
    /// Gains under these count.
    static constexpr std::array<std::string_view, 3> ExpeditionRewardsPlacements{"expedition_double", "expeditions",
                                                                                 "expedition_workers_box"};

    ExpeditionRewardsController(ExpeditionSceneSaveService& sceneSave, InventoryService& inventory,
                                const InventoryContent& inventoryContent, ExpeditionAnalyticsService& analytics,
                                const LevelConfig& level, RemoteDataService& remoteData)
        : _sceneSave(sceneSave),
          _inventory(inventory),
          _inventoryContent(inventoryContent),
          _analytics(analytics),
          _level(level),
          _remoteData(remoteData)
    {
    }

    void FixState() override;

    /// Amounts by item, of the items that can be doubled.
    const tsl::ordered_map<std::string, int>& Rewards() const;
    /// Of all that the level's rubble holds. Above 1 after doubling, and 0 if there is nothing to find.
    float GetPercentageOfFoundedRewards() const;

    bool IsAlreadyDoubledReward() const;
    /// Grants it all once more. Does nothing the second time.
    void MultiplyReward();

private:
    void CountPossibleRewards();
    void HandleBalanceChanged(const InventoryChangeInfo& change);

    ExpeditionSceneSaveService& _sceneSave;
    InventoryService& _inventory;
    const InventoryContent& _inventoryContent;
    ExpeditionAnalyticsService& _analytics;
    const LevelConfig& _level;
    RemoteDataService& _remoteData;

    float _allPossibleRewardsSum = 0;
};

} // namespace Game
