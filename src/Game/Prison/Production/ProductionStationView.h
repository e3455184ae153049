#pragma once

#include "Engine/Animation/Animator.h"
#include "Game/Services/Effects/AnimationPlayer.h"
#include "Game/World/Player/IResourcesHudTrigger.h"
#include "Game/World/Stages/StagedView.h"

#include <functional>
#include <optional>

namespace Game {

struct StationResourcesData {
    /// The ids of what the station makes and takes.
    std::function<std::vector<std::string>()> GetStationResources;
};

/// The building site.
class ProductionStationStage0View final : public Component {
public:
    bool HasBuildingView() const { return static_cast<bool>(_buildingVfxSpawnPoint); }
    SceneObject& BuildingVfxSpawnPoint() const { return *_buildingVfxSpawnPoint; }

private:
    /// May be left out.
    Ref<SceneObject> _buildingVfxSpawnPoint;
    BOOST_DESCRIBE_CLASS(ProductionStationStage0View, (Component), (), (), (_buildingVfxSpawnPoint))
};

/// The machine. Its animator either runs by itself, steered by "IsActive" and "WorkSpeed", or, if the template names a
/// `_workStartClip`, is posed by the progress of the batch.
class ProductionStationStage1View final : public Component, public IResourcesHudTrigger {
public:
    void BuildView(StationResourcesData resources, float craftTime);

    std::vector<std::string> ResourcesToTrigger() const override { return _resources.GetStationResources(); }

    /// At which one round of the working clip takes one batch.
    float GetWorkingAnimationSpeed() const { return _workingSpeed; }

    void UpdateWorkAnimation(bool isWorking);
    void UpdateCraftProgress(float elapsed);

    void UpdateInteractionAnimation(bool isInteracting) { SetAnimatorBool("IsInteractingWithPlayer", isInteracting); }
    void SetAnimatorBool(const NameHash& parameter, bool value);

private:
    struct ManualAnimation {
        AnimationPlayer player;
        IdleAnimationStateMachine idle;
        CraftAnimationStateMachine craft;
    };

    /// Zero for no name. Throws if the animator plays no such clip.
    float ClipLength(const std::string& name) const;

    // All may be left out. Clips are named as the station's animator knows them.
    Ref<Animator> _stationAnimator;
    Ref<Animator> _interactionAnimator;
    std::string _workingClip;
    Ref<ModelView> _visibilityRenderer;
    std::string _idleClip;
    std::string _workStartClip;
    std::string _workCycleClip;
    std::string _workEndClip;
    BOOST_DESCRIBE_CLASS(ProductionStationStage1View, (Component), (), (),
                         (_stationAnimator, _interactionAnimator, _workingClip, _visibilityRenderer, _idleClip,
                          _workStartClip, _workCycleClip, _workEndClip))

    StationResourcesData _resources;
    float _workingSpeed = 1;
    std::optional<ManualAnimation> _manual;
};

/// "Stage0" has a `ProductionStationStage0View`, "Stage1" a `ProductionStationStage1View`.
class ProductionStationView final : public StagedView {
    BOOST_DESCRIBE_CLASS(ProductionStationView, (StagedView), (), (), ())
};

} // namespace Game
