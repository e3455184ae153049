#include "Game/Story/Steps/ProductionWorkerStepHelper.h"

#include "Engine/Core/Waits.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/World/Camera/LevelCameraService.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game::ProductionWorkerStepHelper {

Task<> AppearWithCameraFocusAsync(Ref<ProductionWorkerEntity> worker, LevelCameraService& camera, CancellationToken)
{
    constexpr float StaySeconds = 1.5f;

    // Shared, for the camera also arrives after a step that was cancelled.
    const auto hasArrived = std::make_shared<bool>(false);
    const auto appear = [worker, hasArrived] {
        *hasArrived = true;
        if (worker)
            worker->AppearFromTutorial(false);
    };
    camera.Focus(FocusCameraCommand(worker->SpawnPosition(), StaySeconds, appear));
    while (!*hasArrived)
        co_await NextFrame();
}

void SkipAppear(const Target& target, const EntitySearchService& entities, const LevelConfig& level)
{
    if (target.Level != level.Id)
        return;
    if (auto* worker = entities.GetEntityOrNull<ProductionWorkerEntity>(target))
        worker->AppearFromTutorial(true);
}

} // namespace Game::ProductionWorkerStepHelper
