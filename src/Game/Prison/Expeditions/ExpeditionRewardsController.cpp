/*
 * Adds up, at level start, what the level's destructible objects can yield, then listens to the
 * inventory and records qualifying gains by item in the scene save. The haul and the doubled flag
 * are read back from that save; only the possible total lives here, so FixState must run before
 * the percentage means anything. Doubling goes through the inventory as well.
 */
#include "Game/Prison/Expeditions/ExpeditionRewardsController.h"

#include "Game/Data/Map/DestructibleObjectConfig.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/Price.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Expeditions/ExpeditionAnalyticsService.h"
#include "Game/Services/Features/RemoteDataService.h"
#include "Game/Services/Saves/ExpeditionSceneSaveService.h"
#include "Game/World/Levels/ConfigCache.h"

namespace Game {

void ExpeditionRewardsController::FixState()
{
    _inventory.OnBalanceChanged().Subscribe(
        *this, [this](const InventoryChangeInfo& change) { HandleBalanceChanged(change); });
    CountPossibleRewards();
}

void ExpeditionRewardsController::CountPossibleRewards()
{
    const ConfigCache level(_level);
    for (const DestructibleObjectConfig* object : level.DestructibleObjects) {
        const DestructibleObjectData& kind = _remoteData.GetDestructibleObject(object->OriginalObjectID);
        // Both lists count, once per placed object: stage rewards of 2 and 3 and a destroy reward
        // of 5 add 10, and two such objects add 20.
        for (const auto* rewards : {&kind.RewardForStage, &kind.RewardForDestroy})
            for (const ResourceReward& reward : *rewards)
                _allPossibleRewardsSum += static_cast<float>(reward.Count);
    }
}

void ExpeditionRewardsController::HandleBalanceChanged(const InventoryChangeInfo& change)
{
    // Losses are skipped, so spending goods does not shrink the haul.
    if (change.Change >= 0 && std::ranges::count(ExpeditionRewardsPlacements, change.Placement) > 0 &&
        _inventoryContent.GetItem(change.ItemId).CanBeDoubledInExpeditions)
        _sceneSave.UpdateRewardValue(change.ItemId, change.Change);
}

const tsl::ordered_map<std::string, int>& ExpeditionRewardsController::Rewards() const
{
    return _sceneSave.GetRewards();
}

float ExpeditionRewardsController::GetPercentageOfFoundedRewards() const
{
    float found = 0;
    for (const auto& [id, amount] : Rewards())
        found += static_cast<float>(amount);
    // With 30 found of 120 possible this is 0.25; the test avoids dividing by zero on a level
    // without rewards.
    return _allPossibleRewardsSum > 0 ? found / _allPossibleRewardsSum : 0;
}

bool ExpeditionRewardsController::IsAlreadyDoubledReward() const
{
    return _sceneSave.GetRewardWasDoubled();
}

void ExpeditionRewardsController::MultiplyReward()
{
    if (IsAlreadyDoubledReward())
        return;
    // Set before the grants, so that another call made meanwhile returns at once.
    _sceneSave.SetRewardWasDoubled(true);

    // A copy, for each grant comes back as a gain.
    const auto haul = Rewards();
    for (const auto& [id, amount] : haul) {
        const InventoryItem* item = _inventoryContent.GetItemInfo(id);
        // A MaxAmount of 0 or less means no limit. An item already at its limit is skipped.
        if (item && amount > 0 && (item->MaxAmount <= 0 || _inventory.GetBalance(id) < item->MaxAmount))
            _inventory.Add({id, static_cast<float>(amount)}, "expedition_double");
    }
    _analytics.TrackExpeditionDouble("hard");
}

} // namespace Game
