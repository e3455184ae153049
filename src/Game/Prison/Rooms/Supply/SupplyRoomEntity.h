#pragma once

#include "Game/Data/Map/SupplyRoomConfig.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

struct NeedsRoomsContent;

/// A laundry, kitchen or laboratory. Its stages bring shelves, the machines that fill them, and trash boxes.
class SupplyRoomEntity final : public StagedEntity {
public:
    explicit SupplyRoomEntity(const SupplyRoomConfig& config)
        : StagedEntity(TargetType::SupplyRoom, config.ID), _config(config)
    {
    }

    void Build() override;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;

    Inject<const NeedsRoomsContent> _needsRoomsContent;
    const SupplyRoomConfig& _config;
};

} // namespace Game
