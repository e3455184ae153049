#include "Game/Audio/AudioWrapper.h"
#include "Game/Boot/StartGame.h"
#include "Game/Content/ProjectLayers.h"
#include "Game/Hud/HudComponents.h"
#include "Game/Levels/LevelComponents.h"
#include "Game/Camera/LevelCameraView.h"
#include "Game/Characters/CharacterComponents.h"
#include "Game/Effects/EffectComponents.h"
#include "Game/Player/PlayerComponents.h"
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
    RegisterCameraComponents();
    RegisterCharacterComponents();
    RegisterEffectComponents();
    RegisterPlayerComponents();
    RegisterPoolComponents();
    RegisterScreenComponents();
    RegisterWidgetComponents();
}

} // namespace Game
