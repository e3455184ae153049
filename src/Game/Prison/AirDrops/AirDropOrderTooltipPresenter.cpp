/*
 * Runs the tooltip in which an air drop order is paid, awaited and claimed. Show and close
 * requests set a wish, and updates of the order service feed two reactive flags and the reward
 * cells of the open tooltip. A tap on its finish button starts ClaimRewardsAsync, which claims,
 * sends the rewards flying, closes the tooltip and opens a fresh one if it is still wanted. While
 * that runs, _isClaiming holds back both new tooltips and updates.
 */
#include "Game/Prison/AirDrops/AirDropOrderTooltipPresenter.h"

#include "Engine/Core/ScopeExit.h"
#include "Engine/Core/Waits.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/UIItemsFlightService.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Keys/AdsPlacements.h"
#include "Game/Prison/AirDrops/AirDropOrderService.h"
#include "Game/ResourceMap/Shared_UI/KeyUpgradeTooltipAirdropAddon.h"
#include "Game/Services/Screens/UIRoots.h"
#include "Game/World/Stages/KeyUpgradeTooltip.h"
#include "Game/World/Stages/KeyUpgradeTooltipAddons.h"
#include "Game/World/Stages/KeyUpgradeTooltipData.h"

namespace Game {

AirDropOrderTooltipPresenter::AirDropOrderTooltipPresenter(AirDropOrderService& orders, UIItemsFlightService& flights,
                                                           const UIRoots& uiRoots, const InventoryService& inventory)
    : _orders(orders), _flights(flights), _uiRoots(uiRoots), _inventory(inventory)
{
    _orders.OnOrderStateUpdated().Subscribe(*this, [this] { OnOrderUpdate(); });
}

void AirDropOrderTooltipPresenter::TriggerTooltipShow()
{
    // The wish is kept even when nothing can open now, because ClaimRewardsAsync reads it once the
    // old tooltip is gone.
    _isTooltipWanted = true;
    if (!_isClaiming && !IsTooltipCreated())
        ShowTooltip();
}

void AirDropOrderTooltipPresenter::TriggerTooltipClose()
{
    _isTooltipWanted = false;
    if (_tooltip)
        _tooltip->Close(false);
}

void AirDropOrderTooltipPresenter::SetFreeSkip(bool isFree)
{
    _isFreeSkip = isFree;
    if (_tooltip)
        _tooltip->SetFreeSkip(isFree);
}

KeyUpgradeTooltip* AirDropOrderTooltipPresenter::TooltipOrNull() const
{
    return _tooltip && !_tooltip->Closed() ? _tooltip.Get() : nullptr;
}

void AirDropOrderTooltipPresenter::ShowTooltip()
{
    if (_tooltip)
        _tooltip->Object().Destroy(); // it is still closing

    const AssetLink<Template>& look = ResourceMap::Shared_UI::KeyUpgradeTooltipAirdropAddon;
    _tooltip = Instantiate<KeyUpgradeTooltip>(*this, look, _uiRoots.IngameOverlayTooltipObjectsRoot());
    _addon = _tooltip->Object().GetComponent<KeyUpgradeTooltipAirdropAddonView>();
    // Brings the flags and the reward cells up to date before BuildView hands the flags to the
    // tooltip.
    OnOrderUpdate();

    _tooltip->BuildView(
        {
            .IsPurchaseAvailable = [] { return true; },
            .IsUnloadingCompleted = _isUnloadingCompleted,
            .IsUpgradingCompleted = _isUpgradingCompleted,
            .GetTimer = [this] { return _orders.Timer(); },
            .CostTracker = *_orders.CostTracker(),
        },
        {look, {}, {}}, FollowPositionData{_position},
        {_isFreeSkip, "skip_airdrop", AdsPlacements::REWARDED_AIRDROP_SKIP_TIME},
        [this](const Price& price) { _orders.SpendResource(price); }, [this] { ClaimRewardsAsync().Forget(); });
}

void AirDropOrderTooltipPresenter::OnOrderUpdate()
{
    // An update that is skipped here is not lost, since ShowTooltip calls this method again for
    // the next tooltip.
    if (_isClaiming)
        return;
    _isUnloadingCompleted.Set(!_orders.TakesPayment());
    _isUpgradingCompleted.Set(_orders.CurrentOrderState() == AirdropOrderStateType::Arrived);
    if (_addon)
        _addon->UpdateData({_orders.GetAirDropRewards(), _orders.OrderFinalReward()});
}

Task<> AirDropOrderTooltipPresenter::ClaimRewardsAsync()
{
    constexpr float FlightsGetAway = 0.5f;
    // A second tap would start a second claim.
    _tooltip->DisableFinishButton();
    {
        _isClaiming = true;
        const ScopeExit claimed([this] { _isClaiming = false; });
        // Copied before the claim, so the flights do not depend on what the service reports
        // afterwards.
        const Cost rewards = _orders.OrderFinalReward();
        _orders.ClaimReward();
        FlyToCounters(rewards);

        co_await Seconds(FlightsGetAway);
        // The player may have walked away during the wait, and then the tooltip can already be
        // gone.
        if (_tooltip)
            _tooltip->Close(false);
        co_await Until([this] { return !_tooltip; });
    }
    // The scope above has ended, so _isClaiming is false again and ShowTooltip can refresh the
    // flags.
    if (_isTooltipWanted)
        ShowTooltip();
}

void AirDropOrderTooltipPresenter::FlyToCounters(const Cost& rewards)
{
    for (const Price& reward : rewards.Price) {
        // The claim comes first, so the reward is taken off the balance to get the counter's old
        // value: a balance of 150 after a reward of 50 gives 100. The start point is a cell of the
        // addon, so this must run while the tooltip still exists.
        _flights.CreateItemFlight({.ItemId = reward.id,
                                   .AdditionalValue = reward.WholeUnits(),
                                   .ValueBefore = _inventory.GetBalance(reward.id) - reward.WholeUnits(),
                                   .StartPointPosition = _addon->GetResourceCellPosition(reward.id),
                                   .SoundType = FlightSoundType::Receive});
    }
}

} // namespace Game
