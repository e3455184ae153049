#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Task.h"
#include "Game/Base/Target.h"

namespace Game {

class EntitySearchService;
class LevelCameraService;
class ProductionWorkerEntity;
struct LevelConfig;

/// What the steps share that bring a production worker into the level.
namespace ProductionWorkerStepHelper {

/// He appears when the camera has reached his spot. That ends the task, while the camera stays a little longer.
Task<> AppearWithCameraFocusAsync(Ref<ProductionWorkerEntity> worker, LevelCameraService& camera,
                                  CancellationToken token);

/// He appears at once, if this is his level and his machine is in it.
void SkipAppear(const Target& target, const EntitySearchService& entities, const LevelConfig& level);

} // namespace ProductionWorkerStepHelper

} // namespace Game
