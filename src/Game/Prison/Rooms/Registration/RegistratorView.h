/*
 * Lets a clerk work an action point in the player's place: it answers the detector's questions
 * about speed, duration and permitted type, and turns the start and stop of an interaction into an
 * animation flag.
 */
#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Container/Inject.h"
#include "Engine/Scene/Component.h"
#include "Game/World/Player/IActionPointDetector.h"

namespace Game {

struct WorkersContent;

/// The clerk of a desk. He stands in the action point of its camera, and so takes every photo.
class RegistratorView final : public Component, public IActionPointDetector {
public:
    void PlayHireVfx();

    // He stands still, so his speed is constant.
    float CurrentSpeed() const override { return 0; }
    // Ignores both arguments and returns the registration time from the workers' content.
    float GetActionPointDetectorDataByType(ActionPointType, const std::string&) const override;
    // Any other type of action point refuses him, even if he stands in it.
    bool CanInteractWithActionPointByType(ActionPointType type) const override
    {
        return type == ActionPointType::Registration;
    }
    void StartInteraction(ActionPointType, const ActionPointInteractionAnimationData*) override { SetWorking(true); }
    void StopInteraction(ActionPointType, const ActionPointInteractionAnimationData*) override { SetWorking(false); }
    bool IsPlayer() const override { return false; }

private:
    void SetWorking(bool isWorking);

    Ref<Animator> _animator;
    // Lists only the member that comes from the template. `_workersContent` is injected and stays
    // out.
    BOOST_DESCRIBE_CLASS(RegistratorView, (Component), (), (), (_animator))

    Inject<const WorkersContent> _workersContent;
};

} // namespace Game
