#pragma once

#include "Game/Prison/Workers/BaseProductionWorkerLogic.h"

namespace Game {

class IAccumulatorEntity;

/// Fetches load after load from a stock that never runs out, and puts it into a station's store.
class CarryProductionWorkerLogic final : public BaseProductionWorkerLogic {
public:
    explicit CarryProductionWorkerLogic(IAccumulatorEntity& accumulatorEntity);

    /// A trip that has begun is finished, also if he must wait at a full store for that.
    Task<> StartAsync(CancellationToken token) override;

private:
    Ref<IAccumulatorEntity> _accumulator;
};

} // namespace Game
