/*
 * Keeps the count of a store's units, read from the save at the start and written back with every
 * change. AddItem and RemoveItem both pass through ChangeStoredValue, so the count is saved and
 * shown before AddItem tells its listeners.
 */
#include "Game/Prison/Production/Accumulators/BaseAccumulatorEntity.h"

#include "Game/Base/SaturatingMath.h"
#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {

BaseAccumulatorEntity::BaseAccumulatorEntity(std::string id, int inputCapacity, std::string inputItemId)
    : _id(std::move(id)),
      _inputCapacity(inputCapacity),
      _inputItemId(std::move(inputItemId)),
      _state(_saves->GetAccumulatorState(_id))
{
}

void BaseAccumulatorEntity::AddItem(int amount)
{
    _state.TotalReceived = SaturatingAdd(_state.TotalReceived, amount);
    ChangeStoredValue(amount);
    _onItemsReceived.Emit(amount);
}

void BaseAccumulatorEntity::RemoveItem(int amount)
{
    ChangeStoredValue(-int64_t{amount});
}

int BaseAccumulatorEntity::FreeCapacity() const
{
    // A store filled beyond its capacity, say 12 of 10, has a room of 0, not -2.
    return std::max(0, SaturateToInt(int64_t{_inputCapacity} - _state.StoredValue));
}

void BaseAccumulatorEntity::ChangeStoredValue(int64_t change)
{
    _state.StoredValue = SaturateToInt(_state.StoredValue + change);
    _saves->SetAccumulatorState(_id, _state);
    ShowStoredValue();
}

} // namespace Game
