/*
 * Fills a store from the inventory while the player stands on its plate. The shared cost holds the
 * room that is left; the spend helper works on it frame by frame and reports what it took to
 * HandleCostChange, which adds that to the store. Amounts that come or go by AddItem and
 * RemoveItem bypass the helper, so these set the cost anew.
 */
#include "Game/Prison/Production/Accumulators/ItemsAccumulatorEntity.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/Template.h"
#include "Game/Data/Map/ProductionStationConfig.h"
#include "Game/Keys/Sounds.h"
#include "Game/Prison/Production/Accumulators/AccumulatorViews.h"
#include "Game/ResourceMap/Shared_Templates/ItemsAccumulator.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Settings/IVibrationService.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/SpendHelper.h"

namespace Game {

ItemsAccumulatorEntity::ItemsAccumulatorEntity(int inputCapacity, const std::string& targetItemId,
                                               const AccumulatorConfig& config)
    : BaseAccumulatorEntity(config.ID, inputCapacity, targetItemId), _cost(std::make_shared<Cost>())
{
    _view = Instantiate<ItemsAccumulatorView>(*this, ResourceMap::Shared_Templates::ItemsAccumulator,
                                              Pose{config.Position, config.Rotation});
    _view->BuildView(inputCapacity, targetItemId);
    ShowStoredValue();
    // Filled before the helper below gets it: a store restored with 4 of 10 starts with a cost of
    // 6.
    RefreshCost();

    _spendHelper = Make<SpendHelper>(
        _view->Object(), [this](StopReason) { HandleStop(); }, [this](const Cost& taken) { HandleCostChange(taken); },
        _cost, "produce", std::make_unique<ConstantDropRate>(inputCapacity));

    FeedingPlace().BuildView();
    FeedingPlace().IsTriggeredByPlayer().Subscribe(*this, [this](bool isInside) { HandlePlayerInside(isInside); });
    EveryFrame(*this, [this] {
        if (_spendHelper->CanUpdate())
            _spendHelper->Update();
    });
}

PlayerTriggerable& ItemsAccumulatorEntity::FeedingPlace() const
{
    return _view->Object().GetComponent<PlayerTriggerable>();
}

void ItemsAccumulatorEntity::AddItem(int amount)
{
    AddAsManyAsFit(amount);
    RefreshCost();
}

void ItemsAccumulatorEntity::RemoveItem(int amount)
{
    BaseAccumulatorEntity::RemoveItem(amount);
    RefreshCost();
}

void ItemsAccumulatorEntity::HandlePlayerInside(bool isInside)
{
    if (!isInside)
        return _spendHelper->NotifyPlayerLeft();
    _spendHelper->NotifyPlayerEnter();
    // Only the start is told here; the end is told by HandleStop, when the helper reports a stop.
    _onInteractionStateChanged.Emit(true);
}

void ItemsAccumulatorEntity::HandleCostChange(const Cost& decrease)
{
    // No RefreshCost here, as the helper has lowered the cost itself: from 4 of 10 and a cost of
    // 6, taking 2 leaves 6 stored and a cost of 4.
    AddAsManyAsFit(decrease.GetValueByIdOrZero(InputInventoryItemID()));
    _audio->PlaySound(Sounds::MoneyWithdraw);
    _vibration->PlayVibration(HapticKind::LightImpact);
}

void ItemsAccumulatorEntity::HandleStop()
{
    _audio->StopAllSounds(Sounds::MoneyWithdraw);
    _onInteractionStateChanged.Emit(false);
}

void ItemsAccumulatorEntity::AddAsManyAsFit(int amount)
{
    // What does not fit is dropped: 5 added to 8 of 10 count as 2. With no room the base is not
    // called, so nobody is told of 0 units.
    if (const int fitting = std::min(amount, FreeCapacity()); fitting > 0)
        BaseAccumulatorEntity::AddItem(fitting);
}

void ItemsAccumulatorEntity::RefreshCost()
{
    _cost->Set({Price{InputInventoryItemID(), static_cast<float>(FreeCapacity())}});
}

void ItemsAccumulatorEntity::ShowStoredValue()
{
    _view->UpdateAmount(InputItems());
}

} // namespace Game
