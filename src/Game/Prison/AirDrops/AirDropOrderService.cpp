/*
 * Runs an order through its states: NoOrder, CollectingMoney, Waiting, Arrived and back.
 * SpendResource collects the cost in _spent and calls ForceOrder once nothing is left to pay; the
 * timer's end leads to OnRequestArrived, and ClaimReward hands out the drop and moves on to the
 * next order. All changes of state after loading go through SetOrderState, which also draws or
 * clears the rewards and tells the listeners. FixState has to run first, since it repairs the save
 * and creates the cost tracker that SpendResource uses.
 */
#include "Game/Prison/AirDrops/AirDropOrderService.h"

#include "Engine/Core/Random.h"
#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/AdsContent.h"
#include "Game/Data/Sections/InventoryContent.h"
#include "Game/Data/Values/CostTracker.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Services/Saves/PrefsKeys.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Game/Services/Timers/TimerService.h"

namespace Game {
namespace {

using enum AirdropOrderStateType;

constexpr std::string_view Placement = "airdrop";

} // namespace

AirDropOrderService::AirDropOrderService(CustomPrefs& prefs, TimerService& timers, const AirDropContent& content,
                                         InventoryService& inventory, const InventoryContent& items,
                                         const AdsContent& ads, AnalyticsContextService& analyticsContext)
    : _timers(timers),
      _content(content),
      _inventory(inventory),
      _items(items),
      _ads(ads),
      _analytics(analyticsContext),
      _save(prefs, PrefsKeys::AIRDROP, [this](AirDropOrderStateSave& save) { save.SpentResources = *_spent; })
{
}

void AirDropOrderService::FixState()
{
    RepairSave();
    CreateCostTracker();
    // The saved payment may already cover the cost as the content states it now, and then no
    // further payment would come to start the order.
    if (CurrentOrderState() == CollectingMoney && _costTracker->Left().IsZero()) {
        ForceOrder();
    } else if (CurrentOrderState() == Waiting) {
        if (_timers.IsTimerExists(TimerId))
            _timer = _timers.GetCreatedTimer(TimerId);
        else
            CreateTimer();
        SubscribeOnTimer();
    }
}

void AirDropOrderService::RepairSave()
{
    // Written as a negated comparison so that NaN counts as nonsense too.
    const auto isNonsense = [this](const Price& price) { return !_items.GetItemInfo(price.id) || !(price.value >= 0); };
    const AirDropOrderStateSave& saved = _save.Read();
    AirDropOrderStateSave sound = saved;

    sound.OrderNumber = std::max(0, sound.OrderNumber);
    if (sound.State < NoOrder || sound.State > Arrived)
        sound.State = NoOrder;
    std::erase_if(sound.SpentResources.Price, isNonsense);
    std::erase_if(sound.Rewards.Price, isNonsense);
    if (sound.State == NoOrder)
        sound.SpentResources.Clear();
    if (sound.State != Arrived)
        sound.Rewards.Clear();

    _spent->Set(sound.SpentResources);
    // SpentResources is left out of the comparison, because the record takes it from _spent.
    if (sound.OrderNumber != saved.OrderNumber || sound.State != saved.State || sound.Rewards != saved.Rewards)
        _save.Edit() = sound;
    if (sound.State == Arrived && sound.Rewards.Price.empty())
        _save.Edit().Rewards = DrawRewards();
}

void AirDropOrderService::CreateCostTracker()
{
    if (_costTracker)
        _costTracker->Dispose();
    _costTracker = std::make_shared<Game::CostTracker>(CurrentOrder().Cost, _spent);
    _costTracker->EndWith(*this);
}

bool AirDropOrderService::TakesPayment() const
{
    return CurrentOrderState() == NoOrder || CurrentOrderState() == CollectingMoney;
}

int AirDropOrderService::OrderConfigNumber() const
{
    if (_content.Orders.empty())
        throw std::runtime_error("AirDrop.Orders is empty: it needs at least one order");
    // The last order repeats: with three orders, a saved number of 5 gives index 2.
    return std::clamp(_save.Read().OrderNumber, 0, static_cast<int>(_content.Orders.size()) - 1);
}

const AirDropOrderContent& AirDropOrderService::CurrentOrder() const
{
    return _content.Orders[OrderConfigNumber()];
}

void AirDropOrderService::SpendResource(const Price& price)
{
    if (!TakesPayment())
        return;
    // Must precede Add: entering CollectingMoney clears _spent, which would wipe the first
    // payment. For later payments the state is unchanged, so the call returns early and the sum
    // stays.
    SetOrderState(CollectingMoney);
    _spent->Add({price});
    _save.MarkEdited();
    _inventory.Subtract(price, Placement);
    if (_costTracker->Left().IsZero())
        ForceOrder();
}

void AirDropOrderService::ForceOrder()
{
    if (!TakesPayment())
        return;
    // Made before the change to Waiting, so that listeners already find the timer.
    CreateTimer();
    _analytics.TrackStart(OrderForAnalytics());
    SetOrderState(Waiting);
    // Last, for an order of no duration arrives in here.
    SubscribeOnTimer();
}

void AirDropOrderService::CreateTimer()
{
    _timer = _timers.CreateTimer(TimerId, std::max(0, CurrentOrder().AirDropDuration), TimerMode::Offline);
}

void AirDropOrderService::SubscribeOnTimer()
{
    // A timer that ran out while the game was closed is handled at once instead of being waited
    // for.
    if (_timer->IsCompleted())
        OnRequestArrived();
    else
        _timer->OnCompleted().Subscribe(*this, [this] { OnRequestArrived(); });
}

void AirDropOrderService::SkipTime(bool fullSkip)
{
    // Holds its own reference, because a skip to the end can lead to OnRequestArrived, which
    // resets _timer while SkipTimer is still running.
    if (const std::shared_ptr<GameTimer> timer = _timer)
        timer->SkipTimer(fullSkip ? timer->RemainingTime() : _ads.UpgradeTimerAdSkipInSeconds, false, 0);
}

void AirDropOrderService::OnRequestArrived()
{
    if (!_timer)
        return; // the order was reset
    _analytics.TrackEnd(OrderForAnalytics(), *_timer);
    RemoveTimer();
    SetOrderState(Arrived);
}

void AirDropOrderService::RemoveTimer()
{
    _timers.RemoveTimer(TimerId);
    _timer.reset();
}

void AirDropOrderService::ClaimReward()
{
    if (CurrentOrderState() != Arrived)
        return;
    // Walks a copy, so a change to the save during Add cannot disturb the loop.
    for (const Price& reward : Cost(OrderFinalReward()).Price)
        _inventory.Add(reward, Placement);
    _analytics.TrackClaim(OrderForAnalytics());
    // Raised after TrackClaim, which reports the claimed order, and before the tracker and the
    // listeners, which need the next one.
    _save.Edit().OrderNumber = SaturatingAdd(_save.Read().OrderNumber, 1);
    CreateCostTracker();
    SetOrderState(NoOrder);
}

void AirDropOrderService::ResetActiveOrder()
{
    // The order number stays, so the same order can be paid for again.
    RemoveTimer();
    SetOrderState(NoOrder);
}

void AirDropOrderService::SetOrderState(AirdropOrderStateType state)
{
    if (state == CurrentOrderState())
        return;
    AirDropOrderStateSave& save = _save.Edit();
    save.State = state;
    // Drawn once on arrival and saved, so a restart does not change the drop.
    save.Rewards = state == Arrived ? DrawRewards() : Cost();
    if (state != Waiting)
        _spent->Clear();
    _onOrderStateUpdated.Emit();
}

Cost AirDropOrderService::DrawRewards() const
{
    Cost rewards;
    for (const AirDropRewardContent& line : GetAirDropRewards()) {
        // A maximum below the minimum is lifted to it: 5 and 2 give exactly 5.
        const int amount = Random::RangeInclusive(line.MinCount, std::max(line.MinCount, line.MaxCount));
        rewards.Price.push_back({line.RewardId, static_cast<float>(amount)});
    }
    return rewards;
}

} // namespace Game
