#pragma once

#include "Game/Data/Map/RegistrationRoomConfig.h"
#include "Game/World/Destruction/StageRubble.h"
#include "Game/World/Stages/StagedEntity.h"

namespace Game {

class PrisonersProperties;
class StackOfMoneyEntity;
struct Price;

/// Where prisoners arrive: its queues, the desks of its stages, and the pile on which every registration is paid.
class RegistrationRoomEntity final : public StagedEntity {
public:
    explicit RegistrationRoomEntity(const RegistrationRoomConfig& config);

    void Build() override;

private:
    Owned<StageEntity> CreateStage(int stageIndex, SceneObject& view) override;
    void SpawnReleaseRewardMoney(const Price& reward);

    Inject<PrisonersProperties> _prisoners;
    const RegistrationRoomConfig& _config;
    Owned<StackOfMoneyEntity> _stackOfMoney{*this};
    StageRubble _rubble;
};

} // namespace Game
