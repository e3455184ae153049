/*
 * Ties a reward popup to the handler that flies its rewards. The handler notes the balances, the
 * popup shows the rewards, and its close launches the flights from where the cells stood. When the
 * handler reports the end, Release drops it, so several popups can be under way, each with its own
 * handler.
 */
#include "Game/Economy/Hud/RewardClaimUIPresenter.h"

#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Economy/Hud/RewardClaimItemsFlightHandler.h"
#include "Game/Economy/Hud/RewardClaimPopup.h"
#include "Game/ResourceMap/Shared_UI/RewardClaimPopup.h"
#include "Game/Services/Screens/UIService.h"

namespace Game {

void RewardClaimUIPresenter::ShowRewardsScreen(const std::vector<RewardItem>& rewards)
{
    // The lambdas below keep this reference; a list leaves its elements in place when others come
    // or go.
    RewardClaimItemsFlightHandler& handler = *_handlers.emplace_back(*this, Make<RewardClaimItemsFlightHandler>());
    handler.SetStartValues(rewards);
    handler.OnAnimationCompleted().Subscribe(*this, [this, &handler] { Release(handler); });

    _ui.Show<RewardClaimPopup>(handler,
                               {UIScreenType::RewardClaimPopup, ResourceMap::Shared_UI::RewardClaimPopup,
                                MultiScreenStrategy::ShowNowHideOthers, DuplicateScreenStrategy::Show},
                               [rewards, &handler](RewardClaimPopup& popup) {
                                   popup.Initialize(rewards);
                                   // By the time it closes, the popup has recorded the positions
                                   // in its OnHide.
                                   popup.OnClose().Subscribe(handler, [&handler, &popup] {
                                       handler.LaunchItemsFlight(popup.GetRewardsPositions());
                                   });
                               });
}

void RewardClaimUIPresenter::ShowRewardsScreen(const std::vector<RewardInfo>& rewards)
{
    std::vector<RewardItem> items;
    for (const RewardInfo& reward : rewards)
        items.push_back(_inventoryContent.GetRewardItem(reward));
    ShowRewardsScreen(items);
}

void RewardClaimUIPresenter::Release(const RewardClaimItemsFlightHandler& handler)
{
    // Found by address, not by content. This destroys the handler from within its own report, so
    // the reference must not be used afterwards.
    _handlers.remove_if([&](const auto& listed) { return listed.Get() == &handler; });
}

} // namespace Game
