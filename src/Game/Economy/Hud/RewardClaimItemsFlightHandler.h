#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Values/RewardItem.h"

namespace Game {

class InventoryService;
class UIItemsFlightService;
struct InventoryContent;

/// Flies the prizes of one reward screen to their counters, which count up from what the player had before.
class RewardClaimItemsFlightHandler final : public BaseDisposable {
public:
    /// Each with the place of its cell on the screen.
    using RewardPositions = std::vector<std::pair<RewardItem, Vector3>>;

    /// Before the rewards are granted.
    void SetStartValues(const std::vector<RewardItem>& rewardItems);

    /// When the screen closes. Only currencies and resources fly, each as soon as it has a counter; one that has none
    /// after a second does not.
    void LaunchItemsFlight(const RewardPositions& rewardsPositions);
    bool WasAnimationStarted() const { return _wasAnimationStarted; }

    /// Once, when nothing flies or waits any more. If nothing flies at all, that is inside `LaunchItemsFlight`.
    const Subject<>& OnAnimationCompleted() const { return _onAnimationCompleted; }

private:
    struct ItemValueBeforeClaim {
        std::string ID;
        int Value;
    };

    int TakeStartValue(std::string_view itemId);
    Task<> Fly(RewardItem reward, Vector3 position);
    Task<> ReportEnd(std::vector<Task<>> flights);

    Inject<const InventoryContent> _inventoryContent;
    Inject<UIItemsFlightService> _uiItemsFlightService;
    Inject<InventoryService> _inventoryService;
    std::vector<ItemValueBeforeClaim> _cachedStartValues;
    Subject<> _onAnimationCompleted{*this};
    bool _wasAnimationStarted = false;
};

} // namespace Game
