#include "Game/Assembly/StartGame.h"
#include "Game/Base/ProjectLayers.h"
#include "Game/Economy/Hud/HudComponents.h"
#include "Game/Economy/Widgets/WidgetComponents.h"
#include "Game/Prison/Prisoners/PrisonerComponents.h"
#include "Game/Prison/Rooms/RoomComponents.h"
#include "Game/Services/Audio/AudioWrapper.h"
#include "Game/Services/Effects/EffectComponents.h"
#include "Game/Services/Pools/PoolableResets.h"
#include "Game/Services/Screens/ScreenComponents.h"
#include "Game/Story/Quests/QuestComponents.h"
#include "Game/Story/Tutorial/ChapterPopups.h"
#include "Game/World/Camera/LevelCameraView.h"
#include "Game/World/Characters/CharacterComponents.h"
#include "Game/World/Guide/GuideComponents.h"
#include "Game/World/LevelUp/LevelUpPopup.h"
#include "Game/World/Levels/LevelComponents.h"
#include "Game/World/Player/PlayerComponents.h"
#include "Game/World/Stages/KeyUpgradeComponents.h"
#include "Game/World/Stages/StageComponents.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

void RegisterGameTypes()
{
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
    RegisterStageComponents();
}

} // namespace Game
