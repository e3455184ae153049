#pragma once

#include "Game/Prison/Workers/BaseProductionWorkerLogic.h"

namespace Engine {
class SceneObject;
}

namespace Game {

class CurrencyGiverService;
class DropItemService;
class DropItemView;
class GlobalSaveService;
class IAccumulatorEntity;
class ItemCollectorWorkerView;

/// Waits at a pile until he has picked up a backpack full, and unloads that into a station's store.
///
/// A piece takes its place in the backpack when he touches it. Until it has flown to him it is still part of its pile's
/// save, so only then is it saved as his, and only then can he unload it.
class ItemCollectorWorkerLogic final : public BaseProductionWorkerLogic {
public:
    explicit ItemCollectorWorkerLogic(IAccumulatorEntity& accumulatorEntity);

    void Init(ProductionWorkerView& view, const ProductionWorkerConfig& config,
              const ProductionWorkerContent& content) override;
    Task<> StartAsync(CancellationToken token) override;

private:
    void HandleTouchDropItem(DropItemView& item);
    void HandleDropArrived();
    Task<> UnloadToAccumulatorAsync(CancellationToken token);
    void UnloadOne();

    int ItemsInBackpack() const;
    bool IsBackpackFull() const { return ItemsInBackpack() >= _logic->BackpackSize; }
    void SetArrived(int count);

    Inject<DropItemService> _dropItems;
    Inject<GlobalSaveService> _saves;
    Inject<CurrencyGiverService> _givers;

    Ref<IAccumulatorEntity> _accumulator;
    const ItemCollectorWorkerLogicConfig* _logic = nullptr;
    Ref<ItemCollectorWorkerView> _backpack;
    /// Where the pieces that he unloads are thrown.
    Ref<SceneObject> _spendPoint;
    int _arrived = 0;
    int _inFlight = 0;
};

} // namespace Game
