/*
 * Registers component types in one call, which needs their full definitions and so the includes
 * above. A component that is not in the list, such as `LoopAnimation`, has to be registered
 * elsewhere before a template can name it.
 */
#include "Game/Services/Effects/EffectComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Services/Audio/AudioListenerStackService.h"
#include "Game/Services/Audio/SoundAnimatorEventListener.h"
#include "Game/Services/Effects/AnimatedStageView.h"
#include "Game/Services/Effects/AudioFx.h"
#include "Game/Services/Effects/BlinkAnimationBehaviour.h"
#include "Game/Services/Effects/MeshDissolveBehaviour.h"
#include "Game/Services/Effects/VfxView.h"

namespace Game {

void RegisterEffectComponents()
{
    RegisterComponent<AnimatedStageView, AudioFx, AudioListenerStackBehaviour, BlinkAnimationBehaviour,
                      MeshDissolveBehaviour, SoundAnimatorEventListener, VfxView>();
}

} // namespace Game
