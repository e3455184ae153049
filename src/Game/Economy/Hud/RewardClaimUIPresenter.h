#pragma once

#include "Engine/Core/Owned.h"
#include "Game/Data/Values/RewardItem.h"

#include <list>
#include <vector>

namespace Game {

class RewardClaimItemsFlightHandler;
class UIService;
struct InventoryContent;

/// Shows the player what he has got, and lets it fly to its counters when he claims it. It grants nothing.
class RewardClaimUIPresenter final : public BaseDisposable {
public:
    RewardClaimUIPresenter(const InventoryContent& inventoryContent, UIService& ui)
        : _inventoryContent(inventoryContent), _ui(ui)
    {
    }

    /// Before the rewards are granted: the counters count up from the balances of now.
    void ShowRewardsScreen(const std::vector<RewardItem>& rewards);
    void ShowRewardsScreen(const std::vector<RewardInfo>& rewards);

private:
    void Release(const RewardClaimItemsFlightHandler& handler);

    const InventoryContent& _inventoryContent;
    UIService& _ui;
    /// One for each popup, until its rewards have landed.
    std::list<Owned<RewardClaimItemsFlightHandler>> _handlers;
};

} // namespace Game
