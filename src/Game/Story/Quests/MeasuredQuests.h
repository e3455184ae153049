#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Story/Quests/QuestBase.h"
#include "Game/World/Levels/ConfigSearchResult.h"

// The kinds of quests that see for themselves how far the player has come. `QuestFactory` makes them.
namespace Game {

class CleaningPointClaimService;
class ConfigSearchService;
class CostHistoryService;
class CostTracker;
class EntitySearchService;
class GlobalSaveService;
class HammerService;
class InventoryItemFinderService;
class InventoryService;
class PlacesProperties;
class PrisonerCreatorService;
class TimerService;
class UpgradesService;
struct CellPlaceConfig;

/// A quest about one object, which it looks up once.
class QuestWithTarget : public QuestBase {
public:
    Vector3 TargetPosition() const override { return _target.GetPosition(_positionSelect); }

protected:
    explicit QuestWithTarget(const QuestConfigWithTargetBase& config);

    /// Calls it whenever the object's stage has changed.
    void OnTargetUpgraded(std::function<void()> handler);
    int StageIndex() const;
    void ShowCost(std::shared_ptr<CostTracker> tracker);

    Inject<ConfigSearchService> _targets;
    Inject<CostHistoryService> _costs;
    Inject<UpgradesService> _upgrades;
    const std::string& _entityId;
    const ConfigSearchResult _target;

private:
    NavigationPositionSelect _positionSelect;
};

/// Wait until a building's time is over.
class AwaitUpgradeTimerQuest final : public QuestWithTarget {
public:
    explicit AwaitUpgradeTimerQuest(const AwaitUpgradeTimerQuestConfig& config) : QuestWithTarget(config) {}
    void Initialize() override;

private:
    bool TryComplete();

    Inject<TimerService> _timers;
};

/// Wipe up as many spots as a cell's first bed has. Every spot of its zone counts. Who began before he was asked is
/// done when that bed is clean.
class CleanCellQuest final : public QuestWithTarget {
public:
    explicit CleanCellQuest(const CleanCellQuestConfig& config) : QuestWithTarget(config), _config(config) {}
    void Initialize() override;
    /// The next dirty spot, else the bed.
    Vector3 TargetPosition() const override;

private:
    void CompleteIfBedIsClean();
    const CellPlaceConfig& FirstPlace() const;

    Inject<EntitySearchService> _entities;
    // An expedition lacks these three.
    LateInject<CleaningPointClaimService> _cleaningPoints;
    LateInject<PlacesProperties> _places;
    LateInject<PrisonerCreatorService> _prisoners;
    const CleanCellQuestConfig& _config;
    std::optional<std::string> _zoneId;
};

/// Deliver all that an object's next stage costs.
class CollectResourcesQuest final : public QuestWithTarget {
public:
    explicit CollectResourcesQuest(const CollectResourcesQuestConfig& config) : QuestWithTarget(config), _config(config)
    {
    }
    void Initialize() override;

private:
    bool TryComplete();

    const CollectResourcesQuestConfig& _config;
};

/// Own or gain so many of an item. Spending takes nothing off the count.
class ReceiveItemQuestBase : public QuestBase {
public:
    void Initialize() override;

protected:
    ReceiveItemQuestBase(std::string itemId, int amount);

    const std::string _itemId;

private:
    Inject<InventoryService> _inventory;
};

/// It leads to wherever the item can be had at the moment.
class ReceiveInventoryItemQuest final : public ReceiveItemQuestBase {
public:
    explicit ReceiveInventoryItemQuest(const ReceiveInventoryItemQuestConfig& config)
        : ReceiveItemQuestBase(config.InventoryItemID, config.Amount)
    {
    }
    Vector3 TargetPosition() const override;

private:
    Inject<InventoryItemFinderService> _finder;
};

class ReceiveInventoryItemWithTargetQuest final : public ReceiveItemQuestBase {
public:
    explicit ReceiveInventoryItemWithTargetQuest(const ReceiveInventoryItemWithTargetQuestConfig& config)
        : ReceiveItemQuestBase(config.InventoryItemID, config.Amount), _config(config)
    {
    }
    Vector3 TargetPosition() const override;

private:
    Inject<ConfigSearchService> _configs;
    const ReceiveInventoryItemWithTargetQuestConfig& _config;
};

/// Bring an object to a stage. It counts the stages gained since it was opened.
class UpgradeRoomQuest final : public QuestWithTarget {
public:
    explicit UpgradeRoomQuest(const UpgradeRoomQuestConfig& config) : QuestWithTarget(config), _config(config) {}
    void Initialize() override;

private:
    void UpdateProgress();
    bool TryShowBlock();
    void ShowPrice();

    Inject<EntitySearchService> _entities;
    const UpgradeRoomQuestConfig& _config;
    int _startIndex = 0;
};

/// Bring the hammer to a level.
class UpgradeToolQuest final : public QuestWithTarget {
public:
    explicit UpgradeToolQuest(const UpgradeToolQuestConfig& config) : QuestWithTarget(config), _config(config) {}
    void Initialize() override;
    std::string DescriptionTextOverride() const override;

private:
    void TryComplete();

    Inject<HammerService> _hammer;
    Inject<GlobalSaveService> _saves;
    const UpgradeToolQuestConfig& _config;
};

} // namespace Game
