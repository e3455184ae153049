/*
 * Plays the effects for workers who appear or improve. Both go through ShowOn, which starts the
 * effect at the worker's position and rotation with him as its parent, so it moves along with him.
 * The upgrade also plays a sound.
 */
#include "Game/Prison/Workers/WorkerEffects.h"

#include "Engine/Container/Inject.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Keys/Sounds.h"
#include "Game/ResourceMap/Shared_VFX/VFXWorkerAdd.h"
#include "Game/ResourceMap/Shared_VFX/VFXWorkerUpgradeFree.h"
#include "Game/Services/Audio/IAudioService.h"
#include "Game/Services/Effects/FXService.h"

namespace Game {

namespace {

void ShowOn(SceneObject& worker, const FXService::Link& effect)
{
    // Resolved on each call, as a free function has no members to hold it.
    const Inject<FXService> fx;
    fx->ShowFXWithParent(effect, worker, worker.Position(), worker.Rotation());
}

} // namespace

void PlayWorkerAddEffect(SceneObject& worker)
{
    ShowOn(worker, ResourceMap::Shared_VFX::VFXWorkerAdd);
}

void PlayWorkerUpgradeEffect(SceneObject& worker)
{
    const Inject<IAudioService> audio;
    ShowOn(worker, ResourceMap::Shared_VFX::VFXWorkerUpgradeFree);
    audio->PlaySound(Sounds::CrewUpgrade);
}

} // namespace Game
