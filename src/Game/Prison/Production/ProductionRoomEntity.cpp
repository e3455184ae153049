#include "Game/Prison/Production/ProductionRoomEntity.h"

#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/World/Destruction/DestructibleObjectEntity.h"
#include "Game/World/Destruction/SpawnRubble.h"
#include "Game/World/Stages/CurrencyReceiverConditionHelper.h"

namespace Game {

ProductionRoomStageEntity::ProductionRoomStageEntity(SceneObject& stageView, const ProductionRoomStageConfig& config)
    : StageEntity(stageView), _destructibleObjects(SpawnDestructibleObjects(*this, config.DestructibleObjectConfigs))
{
}

void ProductionRoomEntity::Build()
{
    AddDisposable(Make<CameraViewChangerEntity>(_config.CameraViewChanger));
    CreateView<ProductionRoomView>(_config.TemplateLink, {_config.Position, _config.Rotation});

    auto& condition = AddDisposable(Make<CurrencyReceiverConditionHelper>(
        Id(), _config.Position, CurrencyReceiverConditionHelper::ObstaclesOf(_config.ProductionRoomStageConfigs),
        [this](const std::string& id) { return GetDestructibleObjectEntityByID(id); }));
    CreateStages({.stages = _config.ProductionRoomStageConfigs,
                  .initialStageIndex = _config.InitialStageIndex,
                  .currencyReceiverPlace = _config.CurrencyReceiverPlace,
                  .conditionHelper = condition});
}

DestructibleObjectEntity* ProductionRoomEntity::GetDestructibleObjectEntityByID(const std::string& objectId) const
{
    for (const auto& [index, stage] : BuiltStages()) {
        for (const auto& object : static_cast<const ProductionRoomStageEntity&>(*stage).DestructibleObjects()) {
            if (object && object->Id() == objectId)
                return object.Get();
        }
    }
    return nullptr;
}

Owned<StageEntity> ProductionRoomEntity::CreateStage(int stageIndex, SceneObject& view)
{
    return Make<ProductionRoomStageEntity>(view, _config.ProductionRoomStageConfigs.at(stageIndex));
}

} // namespace Game
