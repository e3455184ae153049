#pragma once

#include "Engine/Animation/Animator.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

/// The body of a worker who has to be freed. Doors open for him, but he can use no action point.
class RescuableWorkerView final : public Component, public IActionPointDetector {
public:
    void BuildView(bool isSaved);

    NpcMoverView& Mover() const { return *_mover; }
    void SetSaved(bool isSaved);
    void SetWorking(bool isWorking, float animationSpeed);
    /// In seconds. 0 without a working state.
    float WorkAnimationDuration() const;

    float CurrentSpeed() const override { return _mover->Speed().Value(); }
    float GetActionPointDetectorDataByType(ActionPointType, const std::string&) const override { return 0; }
    bool CanInteractWithActionPointByType(ActionPointType) const override { return false; }
    bool IsPlayer() const override { return false; }

private:
    Ref<NpcMoverView> _mover;
    Ref<Animator> _animator;
    /// The animator's state that plays his working clip.
    std::string _workingState;
    BOOST_DESCRIBE_CLASS(RescuableWorkerView, (Component), (), (), (_mover, _animator, _workingState))
};

} // namespace Game
