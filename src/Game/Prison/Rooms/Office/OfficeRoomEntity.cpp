/*
 * Builds the office with its view, its stages and the rubble of each stage, and spawns a safe if
 * the config has one.
 */
#include "Game/Prison/Rooms/Office/OfficeRoomEntity.h"

#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/Prison/Rooms/Office/SafeEntity.h"

namespace Game {

void OfficeRoomEntity::Build()
{
    AddDisposable(Make<CameraViewChangerEntity>(_config.CameraViewChanger));
    CreateView<StagedView>(_config.TemplateLink, {_config.Position, _config.Rotation});
    CreateStages({.stages = _config.Stages, .initialStageIndex = _config.InitialStageIndex});
    if (_config.SafeConfig)
        AddDisposable(Spawn<SafeEntity>(*_config.SafeConfig));
}

// The index must lie within the configured stages, or at() throws.
Owned<StageEntity> OfficeRoomEntity::CreateStage(int stageIndex, SceneObject& view)
{
    auto stage = Make<StageEntity>(view);
    _rubble.Spawn(_config.Stages.at(stageIndex).DestructibleObjectConfigs);
    return stage;
}

} // namespace Game
