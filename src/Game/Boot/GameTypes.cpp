/*
 * Gathers the type registrations of the separate features behind one call. `RegisterGameTypes`
 * defines the project's layers, then lets each feature register its own components, so the list of
 * component types stays with the feature and this function only fixes the order. A feature with a
 * new registration function needs a line here.
 */
#include "Game/Audio/AudioWrapper.h"
#include "Game/Boot/StartGame.h"
#include "Game/Camera/LevelCameraView.h"
#include "Game/Characters/CharacterComponents.h"
#include "Game/Content/ProjectLayers.h"
#include "Game/Effects/EffectComponents.h"
#include "Game/Hud/HudComponents.h"
#include "Game/LevelUp/LevelUpPopup.h"
#include "Game/Levels/LevelComponents.h"
#include "Game/Player/PlayerComponents.h"
#include "Game/Pools/PoolableResets.h"
#include "Game/Prisoners/PrisonerComponents.h"
#include "Game/Quests/QuestComponents.h"
#include "Game/Rooms/RoomComponents.h"
#include "Game/Screens/ScreenComponents.h"
#include "Game/Stages/KeyUpgradeComponents.h"
#include "Game/Stages/StageComponents.h"
#include "Game/Tutorial/ChapterPopups.h"
#include "Game/Tutorial/GuideComponents.h"
#include "Game/Widgets/WidgetComponents.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void RegisterGameTypes()
{
    // Comes before the component registrations, so that they may already refer to the layers.
    ProjectLayers::Define();

    RegisterCameraComponents();
    RegisterChapterComponents();
    RegisterCharacterComponents();
    RegisterEffectComponents();
    RegisterGameAudioComponents();
    RegisterGuideComponents();
    RegisterHudComponents();
    RegisterKeyUpgradeComponents();
    RegisterLevelComponents();
    RegisterLevelUpComponents();
    RegisterPendraComponents();
    RegisterPlayerComponents();
    RegisterPoolComponents();
    RegisterPrisonerComponents();
    RegisterQuestComponents();
    RegisterRoomComponents();
    RegisterScreenComponents();
    RegisterWidgetComponents();
    // The calls above are in alphabetical order, while this one comes last, after the widgets.
    RegisterStageComponents();
}

} // namespace Game
