#include "Game/Effects/EffectComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Audio/AudioListenerStackService.h"
#include "Game/Audio/SoundAnimatorEventListener.h"
#include "Game/Effects/AnimatedStageView.h"
#include "Game/Effects/AudioFx.h"
#include "Game/Effects/BlinkAnimationBehaviour.h"
#include "Game/Effects/MeshDissolveBehaviour.h"
#include "Game/Effects/VfxView.h"
#include "Game/Zones/AutomaticDoor.h"

namespace Game {

void RegisterEffectComponents()
{
    RegisterComponent<AnimatedStageView, AudioFx, AudioListenerStackBehaviour, AutomaticDoor, BlinkAnimationBehaviour,
                      MeshDissolveBehaviour, SoundAnimatorEventListener, VfxView>();
}

} // namespace Game
