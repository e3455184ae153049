#pragma once

#include "Game/Data/Map/ProductionRoomConfig.h"
#include "Game/World/Destruction/StageRubble.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class ProductionRoomView final : public StagedView {
    BOOST_DESCRIBE_CLASS(ProductionRoomView, (StagedView), (), (), ())
};

/// A hall. It cannot be bought while its rubble stands. The stations in it are entities of their own.
class ProductionRoomEntity final : public StagedEntity {
public:
    explicit ProductionRoomEntity(const ProductionRoomConfig& config)
        : StagedEntity(TargetType::ProductionRoom, config.ID), _config(config)
    {
    }

    void Build() override;

    /// Null for one that doesn't stand.
    DestructibleObjectEntity* GetDestructibleObjectEntityByID(const std::string& objectId) const
    {
        return _rubble.FindOrNull(objectId);
    }

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;

    const ProductionRoomConfig& _config;
    StageRubble _rubble;
};

} // namespace Game
