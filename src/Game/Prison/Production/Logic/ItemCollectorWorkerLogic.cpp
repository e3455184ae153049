/*
 * Carries dropped items from a pile to a station's store in a backpack whose content is saved. A
 * touch raises _inFlight, the end of the flight moves that piece over to _arrived, and unloading
 * lowers _arrived. The sum of the two decides what the backpack shows and when it is full, while
 * the save holds _arrived alone. Init must come before StartAsync, since it sets the config and
 * the backpack view that the other methods use.
 */
#include "Game/Prison/Production/Logic/ItemCollectorWorkerLogic.h"

#include "Engine/Core/Waits.h"
#include "Game/Base/SaturatingMath.h"
#include "Game/Data/Saved/ProductionWorkersSaveData.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"
#include "Game/Prison/Production/Logic/ItemCollectorWorkerView.h"
#include "Game/Prison/Workers/ProductionWorkerView.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Saves/GlobalSaveService.h"
#include "Game/Services/Settings/IVibrationService.h"
#include "Game/World/Characters/CurrencyCollectorView.h"
#include "Game/World/Characters/CurrencyGiverService.h"
#include "Game/World/Drops/DropItemService.h"

namespace Game {

ItemCollectorWorkerLogic::ItemCollectorWorkerLogic(IAccumulatorEntity& accumulatorEntity)
    : _accumulator(accumulatorEntity)
{
}

void ItemCollectorWorkerLogic::Init(ProductionWorkerView& view, const ProductionWorkerConfig& config,
                                    const ProductionWorkerContent& content)
{
    BaseProductionWorkerLogic::Init(view, config, content);
    _logic = &LogicConfig<ItemCollectorWorkerLogicConfig>();
    // A saved amount below 0 counts as 0.
    _arrived = std::max(0, _saves->GetProductionWorkerData(config.ID)->BackpackItemsAmount);
    _backpack = view.Object().GetComponent<ItemCollectorWorkerView>();
    _backpack->SetItemCount(_arrived);
    view.SetCarrying(_arrived > 0);

    if (const CurrencyCollectorView* reach = view.CurrencyCollectorViewOrNull())
        reach->OnTouchDropItem().Subscribe(*this, [this](DropItemView& item) { HandleTouchDropItem(item); });
    view.OnDropCollected().Subscribe(*this, [this](const DropCollected&) { HandleDropArrived(); });

    _spendPoint = SceneObject::Create(config.ID + "_DropoffSpendPoint");
    _spendPoint->EndWith(*this);
    _spendPoint->SetPosition(config.DropoffPosition);
    _givers->CreateCurrencyGiver(config.ID, view.Object(), CurrencyGiveAnimationType::Expedition);
}

Task<> ItemCollectorWorkerLogic::StartAsync(CancellationToken token)
{
    StartWorkingCycle();
    View().SetWorking(true);
    // Brings away first what the save put into the backpack. With an empty one this ends at once,
    // and he walks to the pile.
    co_await UnloadToAccumulatorAsync(token);

    while (IsWorking()) {
        co_await WalkToPickupAsync(token);
        // Ends also when the work stops, so that a half-full backpack is still unloaded before he
        // goes home.
        co_await Until([this] { return IsBackpackFull() || !IsWorking(); });
        co_await UnloadToAccumulatorAsync(token);
    }

    co_await WalkToSpawnAsync(token);
    View().SetWorking(false);
}

void ItemCollectorWorkerLogic::HandleTouchDropItem(DropItemView& item)
{
    // Pieces in flight take up room: with a BackpackSize of 5, 3 arrived and 2 in flight, the next
    // one is refused.
    if (item.DropItemId() != _logic->InventoryItem || item.IsBeingCollected() || IsBackpackFull())
        return;
    ++_inFlight;
    _dropItems->PickUp(item, View());
    _backpack->SetItemCount(ItemsInBackpack());
    View().SetCarrying(true);
}

void ItemCollectorWorkerLogic::HandleDropArrived()
{
    // The sum does not change, so the backpack view needs no update: 3 arrived and 2 in flight
    // become 4 and 1.
    --_inFlight;
    SetArrived(_arrived + 1);
}

Task<> ItemCollectorWorkerLogic::UnloadToAccumulatorAsync(CancellationToken token)
{
    constexpr double SecondsBetweenItems = 0.08;

    // Goes by the sum, not by _arrived alone, so he does not leave while a piece is still flying
    // to him.
    while (ItemsInBackpack() > 0) {
        co_await WalkToDropoffAsync(token);
        co_await Until([this] { return _accumulator->CanAddItem(); });
        co_await Seconds(_logic->DropoffDuration);

        _audio->PlaySound(Sounds::ObjectTransfer, View().Object().Position());
        // Asked anew before each piece, as the store may fill up meanwhile. If it takes 2 of 5,
        // the outer loop waits there with the other 3.
        while (_accumulator->CanAddItem() && _arrived > 0) {
            UnloadOne();
            co_await Seconds(SecondsBetweenItems);
        }
        _audio->StopAllSounds(Sounds::ObjectTransfer);
    }
    View().SetCarrying(false);
}

void ItemCollectorWorkerLogic::UnloadOne()
{
    _accumulator->AddItem(1);
    SetArrived(_arrived - 1);
    _backpack->SetItemCount(ItemsInBackpack());
    _givers->StartSpendCurrencies(Config().ID, *_spendPoint, _logic->InventoryItem);
    _vibration->PlayVibration(HapticKind::LightImpact);
}

int ItemCollectorWorkerLogic::ItemsInBackpack() const
{
    return SaturatingAdd(_arrived, _inFlight);
}

// Arrivals and unloading both change the count through here, so the save entry follows piece by
// piece.
void ItemCollectorWorkerLogic::SetArrived(int count)
{
    _arrived = count;
    const auto save = _saves->GetProductionWorkerData(Config().ID);
    save->BackpackItemsAmount = count;
    _saves->SetProductionWorkerData(Config().ID, save);
}

} // namespace Game
