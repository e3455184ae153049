#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class GameEventsDispatcherService;
class LevelCameraService;
class ProductionWorkerEntity;

/// Presents production workers who begin to work: when the player's attention is free, the camera visits one after the
/// other. Their hire tooltips are hidden meanwhile.
class ProductionWorkersShowFlow final : public BaseDisposable {
public:
    struct Visit {
        Ref<ProductionWorkerEntity> worker;
        /// Called under the camera's eye. Without it, or while he is hidden, the camera leaves him out.
        std::function<void()> onCameraReached;
    };

    ProductionWorkersShowFlow(LevelCameraService& camera, GameEventsDispatcherService& dispatcher)
        : _camera(camera), _dispatcher(dispatcher)
    {
    }

    void EnqueueSingleShow(Visit visit) { Enqueue({std::move(visit)}); }
    void EnqueueDoubleShow(Visit first, Visit second) { Enqueue({std::move(first), std::move(second)}); }

private:
    void Enqueue(std::vector<Visit> visits);
    Task<> ShowAsync(std::vector<Visit> visits, CancellationToken token);

    LevelCameraService& _camera;
    GameEventsDispatcherService& _dispatcher;
};

} // namespace Game
