/*
 * Moves goods in portions from the workers into the box and from the box to the player.
 * TransferItems only queues a worker and waits; Update does the moving and takes him off the
 * queue, which ends the wait. While anyone is queued, GiveItems gives nothing. Each change ends in
 * NotifyChanged, which hands the amounts to the save service and then signals the listeners.
 */
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxItemsHolder.h"

#include "Engine/Core/Waits.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Sections/ExpeditionsContent.h"
#include "Game/Economy/Inventory/InventoryService.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"
#include "Game/World/Characters/CurrencyGiverService.h"
#include "Game/World/Player/PlayerService.h"
#include "Game/World/Player/PlayerView.h"

#include <cmath>
#include <ranges>

namespace Game {

namespace {

constexpr const char* GiverId = "ExpeditionWorkersBoxEntity";

} // namespace

ExpeditionWorkersBoxItemsHolder::ExpeditionWorkersBoxItemsHolder(SceneObject& opening)
    : _opening(opening), _dropRate(std::max(_content->ExpeditionBoxCapacity, 1)), _items(_save->ItemsInBox())
{
    _givers->CreateCurrencyGiver(GiverId, opening, CurrencyGiveAnimationType::Expedition);
}

Task<> ExpeditionWorkersBoxItemsHolder::TransferItems(Ref<ExpeditionWorkerLoad> load, CancellationToken)
{
    const auto isUnloading = [&] {
        return std::ranges::count(_unloading, load.Get(), &Ref<ExpeditionWorkerLoad>::Get) > 0;
    };
    // Queued twice, he would lose two portions at a time.
    if (!isUnloading())
        _unloading.push_back(load);
    // Even a worker with nothing for the box waits until the next portion is due, as Update clears
    // the queue only then.
    co_await Until([&] { return !isUnloading(); });
}

void ExpeditionWorkersBoxItemsHolder::Update()
{
    // The accumulator stands still while nobody unloads, so idle time does not build up into a
    // large first portion.
    const int portion = _unloading.empty() ? 0 : NextPortion(_addAccumulator);
    if (portion == 0)
        return;

    for (const Ref<ExpeditionWorkerLoad>& load : _unloading) {
        if (load)
            AddWorkerItemsToBox(*load, portion);
    }
    // Goods that the box refuses stay with the worker and do not hold him here. A worker who no
    // longer exists is dropped as well.
    std::erase_if(_unloading, [this](const Ref<ExpeditionWorkerLoad>& load) {
        return !load || std::ranges::none_of(load->Items(), [this](const auto& item) { return Accepts(item.first); });
    });
    NotifyChanged();
}

void ExpeditionWorkersBoxItemsHolder::AddWorkerItemsToBox(ExpeditionWorkerLoad& load, int portion)
{
    // A copy, because the load is changed inside the loop.
    const ItemCounts carried = load.Items();
    for (const auto& [id, count] : carried) {
        if (!Accepts(id))
            continue;
        const int amount = std::min(count, portion);
        load.RemoveCollectedItem(id, amount, "workers_box");
        _items[id] = SaturatingAdd(_items[id], amount);
        _givers->StartSpendCurrencies(load.WorkerId(), *_opening, id);
    }
}

int ExpeditionWorkersBoxItemsHolder::GiveItems()
{
    // An empty box or an unloading worker leaves the accumulator as it is, so the player gains no
    // credit by waiting.
    const int portion = HasItems() && _unloading.empty() ? NextPortion(_giveAccumulator) : 0;
    if (portion == 0)
        return 0;

    const int before = ItemsCount();
    // The map is emptied and only leftovers are put back, since HasItems takes any entry for
    // goods. With a portion of 3, a kind with 5 keeps 2 and a kind with 3 disappears.
    for (const auto& [id, count] : std::exchange(_items, {})) {
        const int amount = std::min(count, portion);
        if (count > amount)
            _items[id] = count - amount;
        _inventory->ApplyItemChange(id, amount, "expedition_workers_box");
        _givers->StartSpendCurrencies(GiverId, _player->PlayerView()->Object(), id);
    }
    NotifyChanged();
    // The goods are in the inventory now, so the box's record must not wait for the timer. This
    // follows NotifyChanged, which marks the record as changed; without that, nothing would be
    // written.
    _save->SaveInThisFrame();
    return before - ItemsCount();
}

void ExpeditionWorkersBoxItemsHolder::ForceAddItem(const std::string& itemId, int amount)
{
    _items[itemId] = SaturatingAdd(_items[itemId], amount);
    // A negative amount takes goods away: 5 and -8 make -3, and the entry goes.
    if (_items[itemId] <= 0)
        _items.erase(itemId);
    NotifyChanged();
}

int ExpeditionWorkersBoxItemsHolder::NextPortion(float& accumulator) const
{
    accumulator += _dropRate.GetDropRate("");
    // Steps of 0.4 give 0, 0 and then 1 at 1.2. The accumulator restarts from zero, so the
    // remaining 0.2 is dropped, not carried over.
    return accumulator < 1 ? 0 : static_cast<int>(std::nearbyint(std::exchange(accumulator, 0.f)));
}

bool ExpeditionWorkersBoxItemsHolder::Accepts(const std::string& itemId) const
{
    return std::ranges::count(_content->ExcludeFromBoxItems, itemId) == 0;
}

void ExpeditionWorkersBoxItemsHolder::NotifyChanged()
{
    _save->UpdateItemsInBox(_items);
    _onAmountChanged.Emit();
}

} // namespace Game
