#pragma once

#include "Engine/Container/Inject.h"
#include "Game/Prison/Workers/BaseProductionWorkerLogic.h"

#include <vector>

namespace Game {

class ItemCarryingEntity;
class ShelvesService;
struct ShelfConfig;

/// Works a supply unit until its shelf is full, and carries from there to the emptiest shelf that takes the same goods.
class SupplyProductionWorkerLogic final : public BaseProductionWorkerLogic {
public:
    /// `shelf` is the unit's own. He stands at `workPosition`, and faces the point `workLookAt`.
    SupplyProductionWorkerLogic(const ShelfConfig& shelf, Vector3 workPosition, Vector3 workLookAt);

    void Init(ProductionWorkerView& view, const ProductionWorkerConfig& config,
              const ProductionWorkerContent& content) override;
    Task<> StartAsync(CancellationToken token) override;

private:
    Task<> FillOwnShelfAsync(CancellationToken token);
    Task<> WaitUntilNextTaskAvailableAsync(CancellationToken token);
    Task<> SupplyAsync(const ShelfConfig* target, CancellationToken token);
    Task<> CollectItemsAsync(int count, CancellationToken token);
    Task<> HandOverItemsAsync(const ShelfConfig* shelf, CancellationToken token);

    /// Of those with the fewest items, any. Null if all are full.
    const ShelfConfig* FindTargetShelf();
    bool TakesOurGoods(const ShelfConfig& shelf) const;
    int CarriedCount() const;

    Inject<const ShelvesService> _shelves;
    const ShelfConfig& _shelf;
    Vector3 _workPosition;
    Vector3 _workLookAt;
    int _maxCarryItems = 0;
    Owned<ItemCarryingEntity> _carrying{*this};
    /// Kept, for a worker who waits asks in every frame.
    std::vector<const ShelfConfig*> _candidates;
};

} // namespace Game
