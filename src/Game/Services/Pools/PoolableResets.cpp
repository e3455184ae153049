/*
 * Two hooks for pooled objects: one notes the local pose at creation and restores it at each
 * OnGet, the other drops the parent at OnRelease.
 */
#include "Game/Services/Pools/PoolableResets.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

void PoolableResetTransform::OnCreated()
{
    _localPose = {Object().LocalPosition(), Object().LocalRotation()};
}

void PoolableResetTransform::OnGet()
{
    Object().SetLocalPose(_localPose);
}

void PoolableResetParent::OnRelease()
{
    Object().SetParent(nullptr, Keep::WorldPose);
}

// Call it before loading templates that name these components.
void RegisterPoolComponents()
{
    RegisterComponent<PoolableResetTransform, PoolableResetParent>();
}

} // namespace Game
