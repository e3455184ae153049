/*
 * Declares a crew's worker who is an action point detector as well: one base lets the crew build,
 * start and stop him, the other tells which action points he serves and with what value. The mover
 * and the logic are empty until `BuildView`, so it has to come before the other calls.
 */
#pragma once

#include "Game/Prison/Workers/Cleaners/CleanerWorkerLogic.h"
#include "Game/Prison/Workers/Crews/GroupWorkerBase.h"
#include "Game/Services/Effects/DisposableFX.h"
#include "Game/World/Characters/NpcMoverView.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

class FXService;

/// The body of a crew's cleaner. He dozes on the stand while there is no dirt.
class CleanerWorkerView final : public GroupWorkerBase, public IActionPointDetector {
public:
    void BuildView(GroupWorkerData workerData, const WorkersLevel& workerLevel, bool isBought) override;
    void UpdateLevel(const WorkersLevel& workerLevel) override;
    void StartWorking() override;
    void StopWorking() override;

    float CurrentSpeed() const override { return _mover->Speed().Value(); }
    float GetActionPointDetectorDataByType(ActionPointType, const std::string&) const override;
    bool CanInteractWithActionPointByType(ActionPointType type) const override
    {
        return type == ActionPointType::Cleaning;
    }
    bool IsPlayer() const override { return false; }

private:
    void SetResting(bool isResting);
    // Looked up on each call, because `UpdateLevel` replaces the skin and a kept reference would
    // lead to the destroyed one.
    CleanerWorkerAnimationView& Animation() const { return Skin().CleanerAnimationView(); }

    Ref<SceneObject> _sleepVfxAnchor;
    BOOST_DESCRIBE_CLASS(CleanerWorkerView, (GroupWorkerBase), (), (), (_sleepVfxAnchor))

    Inject<FXService> _fx;
    Ref<NpcMoverView> _mover;
    // The logic holds a reference to this view, so it must not outlive it.
    Owned<CleanerWorkerLogic> _logic{*this};
    Owned<DisposableFX> _sleepVfx{*this};
};

} // namespace Game
