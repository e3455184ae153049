/*
 * Takes effects from the pools through `Take`; the ways to show one differ in who ends it. Managed
 * effects are kept in `_managed` with a return time while the caller gets a mere reference, and
 * the others belong to the caller. In both cases the end of the owner disposes the effect, whose
 * callback leads to `ReleaseFX`.
 */
#include "Game/Services/Effects/FXService.h"

#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"
#include "Game/Services/Pools/PoolService.h"

namespace Game {

Ref<DisposableFX> FXService::ShowFX(const Link& link, Vector3 position, Quaternion rotation, bool play)
{
    return Manage(Take(link, nullptr, {position, rotation}, play));
}

Ref<DisposableFX> FXService::ShowFXWithParent(const Link& link, SceneObject& parent, Vector3 position,
                                              Quaternion rotation, bool play)
{
    return Manage(Take(link, &parent, {position, rotation}, play));
}

Owned<DisposableFX> FXService::ShowFXWithCustomLifetime(const Link& link, Vector3 position, Quaternion rotation,
                                                        bool play)
{
    return Take(link, nullptr, {position, rotation}, play);
}

Owned<DisposableFX> FXService::ShowFXWithCustomLifetime(const Link& link, Vector3 position, Quaternion rotation,
                                                        Vector3 scale)
{
    // Not played yet, so that it starts in its final scale.
    Owned<DisposableFX> fx = Take(link, nullptr, {position, rotation}, false);
    fx->Object().SetLocalScale(scale);
    fx->Play();
    return fx;
}

void FXService::ReleaseFX(const Link& link, SceneObject& object)
{
    _pools.Release(link, object);
}

void FXService::StartLevel()
{
    EveryFrame(*this, [this] { ReturnFinished(); });
}

Owned<DisposableFX> FXService::Take(const Link& link, SceneObject* parent, const Pose& pose, bool play)
{
    SceneObject& object = _pools.Get(link);

    // Made before the object gets a parent, whose scale would change its own.
    auto fx = Make<DisposableFX>(object, [service = Ref(*this), link](SceneObject& released) {
        // A caller may keep an effect for longer than the service lives.
        if (service)
            service->ReleaseFX(link, released);
    });
    // Keeps the size in the world: under a parent of scale 2, an effect of scale 1 gets a local
    // scale of 0.5.
    if (parent)
        object.SetParent(parent, Keep::WorldPose);
    object.SetPose(pose);
    if (play)
        fx->Play();
    return fx;
}

Ref<DisposableFX> FXService::Manage(Owned<DisposableFX> fx)
{
    // Taken before the move, which leaves `fx` empty.
    const Ref<DisposableFX> handle = *fx;
    // Shown at 10 with a round of 2 seconds, it goes back in the first check after 12. Without
    // particles the duration is 0, so it goes as soon as time has moved on.
    _managed.push_back({{*this, std::move(fx)}, Clock::GameTime() + handle->ParticleSystemDuration()});
    return handle;
}

void FXService::ReturnFinished()
{
    std::erase_if(_managed, [](const FXAndReturnTime& entry) { return entry.ReturnTime < Clock::GameTime(); });
}

} // namespace Game
