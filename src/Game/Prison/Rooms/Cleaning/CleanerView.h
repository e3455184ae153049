/*
 * Gives a cleaner his body and lets action points treat him as a worker. BuildView ties him to the
 * station's speed and cleaning time, and the detector methods answer from what it set up, so it
 * has to run before they are of use.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/ReactiveProperty.h"
#include "Engine/Scene/Component.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

struct WorkersContent;

/// The body of a station's cleaner.
class CleanerView final : public Component, public IActionPointDetector {
public:
    /// He follows both values, which are his station's.
    void BuildView(const ReactiveProperty<float>& speed, const ReactiveProperty<float>& cleaningTime);

    NpcMoverView& Mover() const { return *_mover; }
    void SetCleaning(bool isCleaning);
    void PlayUpgradeCleanerVfx();

    float CurrentSpeed() const override;
    // Both arguments are ignored, since cleaning is the one type he accepts below and his time is
    // the same at each point.
    float GetActionPointDetectorDataByType(ActionPointType, const std::string&) const override { return _cleaningTime; }
    bool CanInteractWithActionPointByType(ActionPointType type) const override
    {
        return type == ActionPointType::Cleaning;
    }
    bool IsPlayer() const override { return false; }

private:
    Ref<NpcMoverView> _mover;
    Ref<Animator> _animator;
    BOOST_DESCRIBE_CLASS(CleanerView, (Component), (), (), (_mover, _animator))

    Inject<const WorkersContent> _workersContent;
    // Stays 0 until BuildView subscribes to the station's value.
    float _cleaningTime = 0;
};

} // namespace Game
