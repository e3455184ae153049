#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Target.h"

namespace Game {

class EntitySearchService;
class ProductionWorkerEntity;
struct LevelConfig;

/// What the steps share that bring a production worker into the level.
namespace ProductionWorkerStepHelper {

/// Whoever works at a station is there only when its scaffold is down, a while after its last stage is reached.
Task<Ref<ProductionWorkerEntity>> UntilHeHasComeAsync(Target target, const EntitySearchService& entities,
                                                      CancellationToken token);

/// He appears when the camera has reached his spot. That ends the task, while the camera stays a little longer.
Task<> AppearWithCameraFocusAsync(Ref<ProductionWorkerEntity> worker, CancellationToken token);

/// He appears at once, if this is his level and his machine is in it.
void SkipAppear(const Target& target, const EntitySearchService& entities, const LevelConfig& level);

} // namespace ProductionWorkerStepHelper

} // namespace Game
