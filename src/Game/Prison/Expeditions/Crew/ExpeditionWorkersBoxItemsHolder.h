#pragma once

#include "Engine/Container/Inject.h"
#include "Engine/Core/Ref.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/Task.h"
#include "Game/Data/Values/DropRate.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerLoad.h"

#include <vector>

namespace Engine {
class SceneObject;
} // namespace Engine

namespace Game {

class CurrencyGiverService;
class InventoryService;
class PlayerService;
struct ExpeditionsContent;

/// What lies in the crew's box, and how it comes and goes: some of each kind at a time, a quarter of the capacity a
/// second. Who has begun to unload is not stopped by a full box.
class ExpeditionWorkersBoxItemsHolder final : public BaseDisposable {
public:
    /// Goods fly to and from `opening`.
    explicit ExpeditionWorkersBoxItemsHolder(SceneObject& opening);

    const ItemCounts& CollectedItems() const { return _items; }
    int ItemsCount() const { return TotalOf(_items); }
    bool HasItems() const { return !_items.empty(); }
    const Subject<>& OnAmountChanged() const { return _onAmountChanged; }

    /// Ends when he carries nothing more that the box takes.
    Task<> TransferItems(Ref<ExpeditionWorkerLoad> load, CancellationToken token);
    /// For every frame.
    void Update();

    /// For every physics step in which the player takes. Returns how many he got: none while a worker unloads.
    int GiveItems();
    void ForceAddItem(const std::string& itemId, int amount);

private:
    /// How many of each kind move now. It is 0 until the accumulator has reached one.
    int NextPortion(float& accumulator) const;
    bool Accepts(const std::string& itemId) const;
    void AddWorkerItemsToBox(ExpeditionWorkerLoad& load, int portion);
    void NotifyChanged();

    Inject<const ExpeditionsContent> _content;
    Inject<ExpeditionWorkersBoxSaveService> _save;
    Inject<CurrencyGiverService> _givers;
    Inject<PlayerService> _player;
    Inject<InventoryService> _inventory;

    const Ref<SceneObject> _opening;
    const ConstantDropRate _dropRate;
    ItemCounts _items;
    std::vector<Ref<ExpeditionWorkerLoad>> _unloading;
    float _addAccumulator = 0;
    float _giveAccumulator = 0;
    Subject<> _onAmountChanged{*this};
};

} // namespace Game
