#include "Game/Audio/AudioWrapper.h"
#include "Game/Boot/StartGame.h"
#include "Game/Pools/PoolableResets.h"
#include "Game/Screens/ScreenComponents.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void RegisterGameTypes()
{
    RegisterGameAudioComponents();
    RegisterPendraComponents();
    RegisterPoolComponents();
    RegisterScreenComponents();
}

} // namespace Game
