#pragma once

#include "Engine/Animation/NameHash.h"
#include "Engine/Container/Inject.h"
#include "Engine/Core/Subject.h"
#include "Game/Services/Screens/DisposableComponent.h"

#include <optional>

namespace Engine {
class Animator;
}

namespace Game {

class IAudioService;

/// Speaks to the `Animator` on its object for a character who can hold tools, and tells what the clips report.
class DestroyerAnimationView final : public DisposableComponent {
public:
    /// Only the player's steps and swings are heard.
    void BuildView(bool isPlayer);
    /// For a model that replaces another, and goes on in its pose.
    void BuildView(Animator& reference, bool isPlayer);

    /// The state and all parameters but the triggers.
    void CopyAnimatorState(Animator& source);

    void SetAttackState(bool isAttacking);
    void PlayFailedAttack();
    void SetFlamethrowerState(bool isHeld);
    void SetFlamethrowerFireState(bool isFiring);
    void SetPlayerSpeed(float speed);
    void SetIsCarrying(bool isCarrying);
    void SetIsWaitingInCar(bool isWaiting);
    void SetIsStandingOnPedestal(bool isStanding);
    void SetAnimationBool(const NameHash& parameter, bool value);

    /// The hammer lands. With the number of the hit in its attack, from 1.
    const Subject<int>& OnAttackTrigger() const { return _animAttackTrigger; }
    const Subject<>& OnFailedAttackTrigger() const { return _animFailedAttackTrigger; }

private:
    // Events of the clips
    void ApplyAttack(int hitNumber) { _animAttackTrigger.Emit(hitNumber); }
    void ApplyFailedAttack() { _animFailedAttackTrigger.Emit(); }
    void PlaySwingSound();
    void PlayStepSound();
    BOOST_DESCRIBE_CLASS(DestroyerAnimationView, (DisposableComponent), (), (),
                         (ApplyAttack, ApplyFailedAttack, PlaySwingSound, PlayStepSound))

    Inject<IAudioService> _audioService;
    Subject<int> _animAttackTrigger{*this};
    Subject<> _animFailedAttackTrigger{*this};
    Ref<Animator> _animator;
    bool _isPlayer = false;
};

} // namespace Game
