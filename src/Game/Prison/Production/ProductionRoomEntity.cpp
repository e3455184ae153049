/*
 * Sets up a production room from its config: the camera zone, the view, and then the stages. Each
 * stage that is created brings its own rubble and a celebration at the room's position.
 */
#include "Game/Prison/Production/ProductionRoomEntity.h"

#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"

namespace Game {

void ProductionRoomEntity::Build()
{
    AddDisposable(Make<CameraViewChangerEntity>(_config.CameraViewChanger));
    CreateView<ProductionRoomView>(_config.TemplateLink, {_config.Position, _config.Rotation});

    // Made before the stages, which are handed it. It gets the obstacles of all stage configs and
    // looks them up by id.
    auto& condition = AddDisposable(Make<CurrencyReceiverConditionHelper>(
        Id(), _config.Position, CurrencyReceiverConditionHelper::ObstaclesOf(_config.ProductionRoomStageConfigs),
        [this](const std::string& id) { return GetDestructibleObjectEntityByID(id); }));
    CreateStages({.stages = _config.ProductionRoomStageConfigs,
                  .initialStageIndex = _config.InitialStageIndex,
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace,
                  .conditionHelper = condition});
}

Owned<StageEntity> ProductionRoomEntity::CreateStage(int stageIndex, SceneObject& view)
{
    // An index outside the configured stages throws here, before anything is spawned.
    _rubble.Spawn(_config.ProductionRoomStageConfigs.at(stageIndex).DestructibleObjectConfigs);
    Celebrate(_config.Position);
    return Make<StageEntity>(view);
}

} // namespace Game
