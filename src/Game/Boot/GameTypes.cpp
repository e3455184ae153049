#include "Game/Audio/AudioWrapper.h"
#include "Game/Boot/StartGame.h"
#include "Game/Content/ProjectLayers.h"
#include "Game/Hud/HudComponents.h"
#include "Game/Levels/LevelComponents.h"
#include "Game/Pools/PoolableResets.h"
#include "Game/Screens/ScreenComponents.h"
#include "Game/Widgets/WidgetComponents.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void RegisterGameTypes()
{
    ProjectLayers::Define();

    RegisterGameAudioComponents();
    RegisterHudComponents();
    RegisterLevelComponents();
    RegisterPendraComponents();
    RegisterPoolComponents();
    RegisterScreenComponents();
    RegisterWidgetComponents();
}

} // namespace Game
