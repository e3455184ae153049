#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Effects/AnimatedStagesView.h"
#include "Game/World/Stages/BuildingWork.h"
#include "Game/World/Stages/KeyUpgradePresenter.h"
#include "Game/World/Stages/UpgradableEntity.h"

namespace Game {

class AnimatedBuildingView : public AnimatedStagesView {
public:
    const std::vector<Ref<SceneObject>>& BuildingVfxSpawnPoints() const { return _buildingVfxSpawnPoints; }

private:
    std::vector<Ref<SceneObject>> _buildingVfxSpawnPoints;
    BOOST_DESCRIBE_CLASS(AnimatedBuildingView, (AnimatedStagesView), (), (), (_buildingVfxSpawnPoints))
};

/// A large building whose template says which stages it has. They are built with goods and time, amid scaffolds, and
/// come with a show.
class AnimatedBuildingEntity : public UpgradableEntity {
public:
    std::vector<Ref<SceneObject>> AllViews() const override { return {_buildingView->Object()}; }
    Game::KeyUpgradePresenter& KeyUpgradePresenter() const override { return *_presenter; }

protected:
    using UpgradableEntity::UpgradableEntity;

    /// `setStage` calls the view's `SetStageAsync`: inside this call for the stages reached, and later. The effect
    /// must outlive the entity.
    void CreateStages(AnimatedBuildingView& view, const BuildingProcessVfxConfig& effect,
                      std::function<void(int)> setStage);

    Vector3 TooltipPosition() const { return _buildingView->TooltipPosition().Position(); }
    void ShowKeyUpgradeTooltip() { _presenter->ShowTooltipDefault(Stages(), TooltipPosition()); }

private:
    Ref<AnimatedBuildingView> _buildingView;
    Owned<Game::KeyUpgradePresenter> _presenter{*this, Make<Game::KeyUpgradePresenter>()};
    Owned<BuildingEffects> _buildingEffects{*this, Make<BuildingEffects>()};
};

} // namespace Game
