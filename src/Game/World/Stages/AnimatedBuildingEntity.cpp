#include "Game/World/Stages/AnimatedBuildingEntity.h"

namespace Game {

void AnimatedBuildingEntity::CreateStages(AnimatedBuildingView& view, const BuildingProcessVfxConfig& effect,
                                          std::function<void(int)> setStage)
{
    _buildingView = view;
    view.BuildView();
    CreateStagesController({.stages = view.StageConfigs(),
                            .createStage = std::move(setStage),
                            .disposeStage = [this](int stageIndex) { _buildingView->HideStage(stageIndex); }});

    const auto startBuilding = [this, &effect] {
        _buildingView->StartBuilding();
        _buildingEffects->PutUp(effect, _buildingView->BuildingVfxSpawnPoints());
    };
    FollowBuildingWork(*this, Stages().KeyUpgrade(), startBuilding, [this] { _buildingEffects->TakeDown(); });
}

} // namespace Game
