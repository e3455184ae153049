#pragma once

#include "Game/Data/Map/ProductionRoomConfig.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class DestructibleObjectEntity;

class ProductionRoomView final : public StagedView {
    BOOST_DESCRIBE_CLASS(ProductionRoomView, (StagedView), (), (), ())
};

/// One stage of a hall, with the rubble that it brings.
class ProductionRoomStageEntity final : public StageEntity {
public:
    ProductionRoomStageEntity(SceneObject& stageView, const ProductionRoomStageConfig& config);

    /// What was destroyed before the level was built is not among them.
    const std::vector<Ref<DestructibleObjectEntity>>& DestructibleObjects() const { return _destructibleObjects; }

private:
    std::vector<Ref<DestructibleObjectEntity>> _destructibleObjects;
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
    DestructibleObjectEntity* GetDestructibleObjectEntityByID(const std::string& objectId) const;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;

    const ProductionRoomConfig& _config;
};

} // namespace Game
