/*
 * Pays off a shared cost in small steps, one update at a time. An update starts a run if none is
 * going, drops active items that owe less than one unit, and only then checks whether the run is
 * over. Otherwise the drop rate feeds an accumulator per item, whose whole units are taken from
 * the inventory and then off the cost. The list of active items ties these steps together: it is
 * filled when a run starts, shrinks as items are paid or run out, and is cleared by a stop.
 */
#include "Game/World/Stages/SpendHelper.h"

#include "Engine/Scene/SceneObject.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Services/Screens/UIService.h"
#include "Game/World/Characters/CurrencyGiverService.h"
#include "Game/World/Characters/IDestroyerMover.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

SpendHelper::SpendHelper(SceneObject& receiver, std::function<void(StopReason)> onStopped,
                         std::function<void(const Cost&)> onCostDecrease, std::shared_ptr<Cost> cost,
                         std::string placement, std::unique_ptr<IDropRate> dropRate)
    : _receiver(receiver),
      _onStopped(std::move(onStopped)),
      _onCostDecrease(std::move(onCostDecrease)),
      _cost(std::move(cost)),
      _placement(std::move(placement)),
      _dropRate(std::move(dropRate))
{
}

void SpendHelper::NotifyPlayerLeft()
{
    Stop(StopReason::PlayerLeft);
    _isPlayerEntered = false;
}

bool SpendHelper::CanUpdate() const
{
    return _isPlayerEntered && _player->PlayerView()->Mover().IsStationary() && !_ui->IsShowingScreens();
}

void SpendHelper::Update()
{
    if (!_wasStarted)
        StartRun();
    DropPaidItems();
    // Tested before the empty list, since paying the last item empties that list too and would
    // pass for a lack of funds.
    if (_cost->IsZero())
        return Stop(StopReason::Completed);
    if (_activeCurrencies.empty())
        return Stop(StopReason::NotEnough);

    _dropRate->Update();
    const Cost withdrawal = ComposeWithdrawal();
    if (!withdrawal.Price.empty())
        Withdraw(withdrawal);
}

void SpendHelper::StartRun()
{
    for (const Price& price : _cost->Price) {
        // An item that is listed twice is drawn once, or its last step would take more than is owed.
        if (_inventory->HasItem(price.id) && std::ranges::count(_activeCurrencies, price.id) == 0)
            _activeCurrencies.push_back(price.id);
    }
    _dropRate->Reset();
    _wasStarted = true;
}

void SpendHelper::DropPaidItems()
{
    for (Price& price : _cost->Price) {
        // Steps take whole units, so a price of 2.5 ends with 0.5 that no step can take. It is
        // written off here.
        if (price.value < 1 && std::erase(_activeCurrencies, price.id) > 0)
            price.value = 0;
    }
}

Cost SpendHelper::ComposeWithdrawal()
{
    Cost withdrawal;
    for (const std::string& item : _activeCurrencies) {
        float& accumulated = _accumulatedValueByCurrency[item];
        accumulated += _dropRate->GetDropRate(item);
        if (accumulated < 1)
            continue;
        const float left = static_cast<float>(_cost->GetValueByIdOrZero(item));
        // The accumulator restarts at zero and its fraction is lost: at 0.4 a frame, the third
        // frame has 1.2 and takes 1.
        withdrawal.Price.push_back({item, std::floor(std::min(std::exchange(accumulated, 0), left))});
    }
    return withdrawal;
}

void SpendHelper::Withdraw(const Cost& withdrawal)
{
    Cost taken;
    for (const Price& price : withdrawal.Price) {
        const int amount = std::min(price.WholeUnits(), _inventory->GetBalance(price.id));
        _inventory->ApplyItemChange(price.id, -amount, _placement);
        taken.Price.push_back({price.id, static_cast<float>(amount)});
        if (amount < 1)
            std::erase(_activeCurrencies, price.id);
    }
    // An item that gave at least one unit stays active, so an empty list means that nothing was
    // taken and there is no decrease to report.
    if (_activeCurrencies.empty())
        return Stop(StopReason::NotEnough);

    _onCostDecrease(taken);
    _cost->Set(*_cost - taken);

    // The show comes last: if it fails, what was taken has still been paid.
    for (const Price& price : taken.Price) {
        if (price.value > 0 && _receiver)
            _givers->StartSpendCurrencies(CurrencyGiverService::PLAYER_GIVER_ID, *_receiver, price.id);
    }
}

void SpendHelper::Stop(StopReason reason)
{
    _wasStarted = false;
    _activeCurrencies.clear();
    _onStopped(reason);
}

} // namespace Game
