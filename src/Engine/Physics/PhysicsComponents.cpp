/*
 * Registers the three collider shapes and the character controller in one call.
 */
#include "Engine/Physics/PhysicsComponents.h"

#include "Engine/Physics/CharacterController.h"
#include "Engine/Scene/ComponentTypes.h"

namespace Engine {

void RegisterPhysicsComponents()
{
    RegisterComponent<BoxCollider, SphereCollider, CapsuleCollider, CharacterController>();
}

} // namespace Engine
