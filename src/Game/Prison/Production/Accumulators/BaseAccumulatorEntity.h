#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Data/Saved/AccumulatorsSaveData.h"
#include "Game/Prison/Production/Accumulators/IAccumulatorEntity.h"

namespace Game {

class GlobalSaveService;

/// What all kinds of stores have in common: the saved count of their units.
class BaseAccumulatorEntity : public IAccumulatorEntity {
public:
    const Subject<int>& OnItemsReceived() const final { return _onItemsReceived; }
    const Subject<bool>& OnInteractionStateChanged() const final { return _onInteractionStateChanged; }

    int InputItems() const final { return _state.StoredValue; }
    int TotalReceived() const final { return _state.TotalReceived; }
    const std::string& InputInventoryItemID() const final { return _inputItemId; }
    bool CanAddItem() const final { return _state.StoredValue < _inputCapacity; }

    void AddItem(int amount) override;
    void RemoveItem(int amount) override;

protected:
    BaseAccumulatorEntity(std::string id, int inputCapacity, std::string inputItemId);

    /// Never below 0.
    int FreeCapacity() const;

    /// After each change of `InputItems`, and before others hear of it.
    virtual void ShowStoredValue() = 0;

    Subject<bool> _onInteractionStateChanged{*this};

private:
    void ChangeStoredValue(int64_t change);

    Inject<GlobalSaveService> _saves;

    std::string _id;
    int _inputCapacity;
    std::string _inputItemId;
    AccumulatorState _state;
    Subject<int> _onItemsReceived{*this};
};

} // namespace Game
