/*
 * Drives one `Animator` through hashed parameter names: lasting states go in as bools, speed as a
 * float and the failed attack as a trigger. `BuildView` has to run before the setters, because it
 * finds the `Animator` they write to. In the other direction, events of the clips arrive at
 * private methods, which pass them on to subscribers or play a sound.
 */
#include "Game/World/Characters/DestroyerAnimationView.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Keys/Sounds.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Characters/CopyAnimatorState.h"

namespace Game {

namespace {

// Each text must match a parameter of the animator controller.
constexpr NameHash AttackWithHammer("AttackWithHammer");
constexpr NameHash FailedAttack("FailedAttack");
constexpr NameHash Flamethrower("Flamethrower");
constexpr NameHash FlamethrowerInFire("FlamethrowerInFire");
constexpr NameHash HasBoxes("HasBoxes");
constexpr NameHash Speed("Speed");
constexpr NameHash StandingOnPedestal("StandingOnPedestal");
constexpr NameHash WaitingInCar("WaitingInCar");

} // namespace

void DestroyerAnimationView::BuildView(bool isPlayer)
{
    _isPlayer = isPlayer;
    _animator = Object().GetComponent<Animator>();
}

void DestroyerAnimationView::BuildView(Animator& reference, bool isPlayer)
{
    // This comes first, since the copy writes into the `_animator` that it finds.
    BuildView(isPlayer);
    CopyAnimatorState(reference);
}

void DestroyerAnimationView::CopyAnimatorState(Animator& source)
{
    // Without `Game::` the name would resolve to this method itself, which takes one argument, and
    // hide the free function.
    Game::CopyAnimatorState(source, *_animator);
}

void DestroyerAnimationView::SetAttackState(bool isAttacking)
{
    SetAnimationBool(AttackWithHammer, isAttacking);
}

void DestroyerAnimationView::PlayFailedAttack()
{
    // A trigger, unlike the bools, is reset by the transition that uses it, so nobody has to
    // switch it off.
    _animator->SetTrigger(FailedAttack);
}

void DestroyerAnimationView::SetFlamethrowerState(bool isHeld)
{
    SetAnimationBool(Flamethrower, isHeld);
}

void DestroyerAnimationView::SetFlamethrowerFireState(bool isFiring)
{
    SetAnimationBool(FlamethrowerInFire, isFiring);
}

void DestroyerAnimationView::SetPlayerSpeed(float speed)
{
    _animator->SetFloat(Speed, speed);
}

void DestroyerAnimationView::SetIsCarrying(bool isCarrying)
{
    SetAnimationBool(HasBoxes, isCarrying);
}

void DestroyerAnimationView::SetIsWaitingInCar(bool isWaiting)
{
    SetAnimationBool(WaitingInCar, isWaiting);
}

void DestroyerAnimationView::SetIsStandingOnPedestal(bool isStanding)
{
    SetAnimationBool(StandingOnPedestal, isStanding);
}

void DestroyerAnimationView::SetAnimationBool(const NameHash& parameter, bool value)
{
    _animator->SetBool(parameter, value);
}

void DestroyerAnimationView::PlaySwingSound()
{
    if (_isPlayer)
        _audioService->PlaySound(Sounds::HammerSwing);
}

void DestroyerAnimationView::PlayStepSound()
{
    if (_isPlayer)
        _audioService->PlaySound(Sounds::CharacterStep);
}

} // namespace Game
