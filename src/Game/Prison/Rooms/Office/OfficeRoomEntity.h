/*
 * A staged room that adds two things to what StagedEntity does: rubble for each stage, and a safe
 * if one is configured.
 */
#pragma once

#include "Game/Data/Map/OfficeRoomConfig.h"
#include "Game/World/Destruction/StageRubble.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

/// The room in which the safe stands.
class OfficeRoomEntity final : public StagedEntity {
public:
    explicit OfficeRoomEntity(const OfficeRoomConfig& config)
        : StagedEntity(TargetType::OfficeRoom, config.ID), _config(config)
    {
    }

    void Build() override;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;

    // Held by reference, so the config must outlive the room.
    const OfficeRoomConfig& _config;
    StageRubble _rubble;
};

} // namespace Game
