/*
 * Brings a production worker into the level in separate pieces: a step waits for him and then
 * shows him, or lets him appear without the camera when it is skipped.
 */
#include "Game/Story/Steps/ProductionWorkerStepHelper.h"

#include "Engine/Core/Waits.h"
#include "Game/Data/Map/LevelConfig.h"
#include "Game/Prison/Workers/ProductionWorkerEntity.h"
#include "Game/Story/Steps/ShowSpot.h"
#include "Game/World/Levels/EntitySearchService.h"

namespace Game::ProductionWorkerStepHelper {

// Looks once per frame. The task keeps its own copy of the target but only a reference to the
// service, which must outlive it.
Task<Ref<ProductionWorkerEntity>> UntilHeHasComeAsync(Target target, const EntitySearchService& entities,
                                                      CancellationToken)
{
    while (!entities.GetEntityOrNull<ProductionWorkerEntity>(target))
        co_await NextFrame();
    co_return entities.GetEntity<ProductionWorkerEntity>(target);
}

Task<> AppearWithCameraFocusAsync(Ref<ProductionWorkerEntity> worker, CancellationToken token)
{
    constexpr float StaySeconds = 1.5f;
    const Task<> shown = ShowSpotAsync(worker->SpawnPosition(), StaySeconds, token);
    co_await shown;
    worker->AppearFromTutorial(false);
}

// A worker who is not there is passed over silently.
void SkipAppear(const Target& target, const EntitySearchService& entities, const LevelConfig& level)
{
    if (target.Level != level.Id)
        return;
    if (auto* worker = entities.GetEntityOrNull<ProductionWorkerEntity>(target))
        worker->AppearFromTutorial(true);
}

} // namespace Game::ProductionWorkerStepHelper
