#include "Engine/Animation/AnimationComponents.h"

#include "Engine/Animation/AnimatorController.h"
#include "Engine/Animation/Timeline.h"
#include "Engine/Scene/ComponentTypes.h"

namespace Engine {

void RegisterAnimationComponents()
{
    RegisterComponent<Animator, Timeline>();
}

} // namespace Engine
