/*
 * Drives a flamethrower from the lists of flammable pieces handed to Tick. Tick decides whether to
 * fire, SetFiring switches sound, animation, flames and drops when that decision changes, and Burn
 * spends gas and deals damage while it lasts. The constructor raises the animation state that
 * FinishLogic lowers again, so FinishLogic must be called when the tool is put away.
 */
#include "Game/World/Destruction/FlamethrowerDestroyerLogic.h"

#include "Engine/Core/Clock.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Data/Sections/ToolsContent.h"
#include "Game/Keys/Sounds.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/World/Characters/DestroyerAnimationView.h"
#include "Game/World/Characters/IDestroyer.h"
#include "Game/World/Characters/IDestroyerMover.h"
#include "Game/World/Destruction/DestructibleObjectSelector.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Destruction/FlamethrowerGasAmountTooltipPresenter.h"
#include "Game/World/Destruction/FlammableDropService.h"
#include "Game/World/Gear/IGasProvider.h"

namespace Game {

FlamethrowerDestroyerLogic::FlamethrowerDestroyerLogic(IDestroyer& destroyer, IGasProvider& gas)
    : _destroyer(destroyer), _gas(gas)
{
    _destroyer.AnimationView().SetFlamethrowerState(true);
}

void FlamethrowerDestroyerLogic::Tick(const DestructibleObjectSelectorData& data)
{
    const SceneObject& body = _destroyer.Transform();
    // One match is enough, as only the question whether anything lies ahead matters.
    const DestructibleViews ahead = ConeHelper::FindObjectsInForwardCone(
        _content->FlamethrowerContent.ConeDegreeForStartFiring, data.FlammableDestructibleObjectsForStartFiring, 1,
        body.Position(), body.Forward());

    ShowGas(!data.FlammableDestructibleObjectsForEnabling.empty());
    SetFiring(_gas.HasGas() && !ahead.empty());
    if (_isFiring)
        Burn(data);
}

void FlamethrowerDestroyerLogic::FinishLogic()
{
    SetFiring(false);
    _destroyer.AnimationView().SetFlamethrowerState(false);
    ShowGas(false);
}

void FlamethrowerDestroyerLogic::SetFiring(bool isFiring)
{
    // Each Tick comes through here. Only a change gets past this line, or the sound would start
    // anew every time.
    if (std::exchange(_isFiring, isFiring) == isFiring)
        return;

    _drops->SetFlamethrowerActive(_destroyer.Id(), isFiring);
    _destroyer.AnimationView().SetFlamethrowerFireState(isFiring);
    _destroyer.ToolsView().SetFlamethrowerFireVisible(isFiring);
    if (isFiring) {
        _fireSound = _audio->PlaySoundFollowTransformDisposable(Sounds::FlamethrowerFire, _destroyer.Transform());
        return;
    }
    // Burn may have slowed the destroyer, and it does not run after the stop to undo that.
    _destroyer.Mover().SetSpeedMultiplier(1);
    _fireSound.Reset();
    _audio->PlaySound(Sounds::FlamethrowerEnd, _destroyer.Transform().Position());
}

void FlamethrowerDestroyerLogic::Burn(const DestructibleObjectSelectorData& data)
{
    const FlamethrowerContent& flame = _content->FlamethrowerContent;
    const SceneObject& body = _destroyer.Transform();
    const DestructibleViews targets = ConeHelper::FindObjectsInForwardCone(
        flame.ConeDegreeForActualDamage, data.FlammableDestructibleObjectsForDamage, ConeHelper::NoLimit,
        body.Position(), body.Forward());
    // Spent by time, not by target: at 10 a second, a frame of 0.02 seconds costs 0.2, however
    // many pieces burn.
    _gas.SpendGas(flame.GasSpentPerSecond * Clock::Delta());

    // The slowest piece counts: 0.8 and 0.5 give 0.5. Starting at 1 means that no piece can speed
    // the destroyer up, and that he is back at 1 when there are no targets.
    float speed = 1;
    for (const Ref<DestructibleObjectView>& target : targets) {
        if (!target || !target->IsFlammable())
            continue;
        speed = std::min(speed, target->PlayerSpeedMultiplier());
        target->ApplyDamage({flame.DamagePerSecond * Clock::Delta(), true, false, _destroyer});
    }
    _destroyer.Mover().SetSpeedMultiplier(speed);
}

void FlamethrowerDestroyerLogic::ShowGas(bool isShown)
{
    if (_destroyer.IsPlayer())
        _gasTooltip->SetFlamethrowerTooltipActive(isShown);
}

} // namespace Game
