#pragma once

#include "Engine/Core/Task.h"
#include "Engine/Render/ParticleSystem.h"
#include "Game/Data/Map/AnimatedStageConfig.h"
#include "Game/Services/Audio/StartIdleFinishComplexSound.h"
#include "Game/Services/Effects/AnimationPlayer.h"

namespace Game {

/// The model of one stage. If it has an animator, its states "Idle" and "Transition" play the clips whose names end so.
class CaravanCarStageView final : public Component {
public:
    static constexpr std::string_view IdleClipSuffix = "_Idle";
    static constexpr std::string_view TransitionClipSuffix = "_Transition";

    void BuildView();

    bool HasAnimator() const { return _player.has_value(); }
    /// In seconds. 0 without an animator.
    float TransitionDuration() const { return _transitionDuration; }

    /// It rattles while it is worked on, and jumps before the next stage takes its place.
    void TickBuilding() const;
    void TickTransition(float elapsed) const;

private:
    BOOST_DESCRIBE_CLASS(CaravanCarStageView, (Component), (), (), ())

    std::optional<AnimationPlayer> _player;
    float _idleDuration = 0;
    float _transitionDuration = 0;
};

/// A car of the caravan, from the wreck to its third part.
class CaravanCarView final : public Component {
public:
    static constexpr int StageCount = 4;

    /// Hides all stages.
    void BuildView();

    Vector3 TooltipPosition() const { return _tooltipPosition->Position(); }
    static std::vector<AnimatedStageConfig> StageConfigs();

    void StartBuilding();
    bool IsBuildingInProgress() const { return _buildingStartedFrame.has_value(); }

    /// With the jump if the building began in an earlier frame, and else at once.
    Task<> SetStageAsync(int stageIndex);
    /// Does nothing if the jump is going to do it.
    void HideStage(int index);

private:
    void Update() override;
    bool WasSeenBuilding() const;
    void ShowOnly(int stageIndex);
    Task<> SwitchStageAsync(CancellationToken token);
    Task<> PlayBirthBounceAsync(Ref<SceneObject> stage, CancellationToken token);

    Ref<SceneObject> _tooltipPosition;
    std::vector<Ref<CaravanCarStageView>> _stages;
    Ref<ParticleSystem> _upgradeParticles;
    float _birthBouncePeakScale = 1.18f;
    float _birthBounceUndershootScale = 0.96f;
    float _birthBounceReboundScale = 1.02f;
    float _birthBouncePeakHold = 0.22f;
    float _birthBounceDipDuration = 0.14f;
    float _birthBounceReboundDuration = 0.10f;
    float _birthBounceSettleDuration = 0.08f;
    BOOST_DESCRIBE_CLASS(CaravanCarView, (Component), (), (),
                         (_tooltipPosition, _stages, _upgradeParticles, _birthBouncePeakScale,
                          _birthBounceUndershootScale, _birthBounceReboundScale, _birthBouncePeakHold,
                          _birthBounceDipDuration, _birthBounceReboundDuration, _birthBounceSettleDuration))

    std::optional<int64_t> _buildingStartedFrame;
    int _currentStageIndex = 0;
    Owned<StartIdleFinishComplexSound> _constructionSound{*this};
    /// A later stage cuts the switch to the one before short.
    Owned<BaseDisposable> _switch{*this};
};

} // namespace Game
