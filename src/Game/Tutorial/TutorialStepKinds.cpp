#include "Game/Tutorial/TutorialStepKinds.h"

#include "Game/AirDrops/AirDropSteps.h"
#include "Game/Camera/CameraSteps.h"
#include "Game/Caravan/CaravanSteps.h"
#include "Game/Destruction/DestructionSteps.h"
#include "Game/Economy/ItemSteps.h"
#include "Game/Expeditions/ExpeditionSteps.h"
#include "Game/Levels/LevelSteps.h"
#include "Game/Player/NavigationSteps.h"
#include "Game/Prisoners/PrisonerSteps.h"
#include "Game/Production/ProductionSteps.h"
#include "Game/Quests/QuestConfigs.h"
#include "Game/Quests/QuestSteps.h"
#include "Game/Rooms/RoomSteps.h"
#include "Game/Stages/StageSteps.h"
#include "Game/Tools/ToolSteps.h"
#include "Game/Tutorial/ChapterSteps.h"
#include "Game/Tutorial/GeneralSteps.h"
#include "Game/Tutorial/PopupSteps.h"
#include "Game/Workers/WorkerSteps.h"
#include "Game/Workshop/CraftSteps.h"

namespace Game {

void RegisterTutorialStepKinds()
{
    RegisterQuestKinds();

    RegisterAirDropSteps();
    RegisterCameraSteps();
    RegisterCaravanSteps();
    RegisterChapterSteps();
    RegisterCraftSteps();
    RegisterDestructionSteps();
    RegisterExpeditionSteps();
    RegisterGeneralSteps();
    RegisterItemSteps();
    RegisterLevelSteps();
    RegisterNavigationSteps();
    RegisterPopupSteps();
    RegisterPrisonerSteps();
    RegisterProductionSteps();
    RegisterQuestSteps();
    RegisterRoomSteps();
    RegisterStageSteps();
    RegisterToolSteps();
    RegisterWorkerSteps();
}

} // namespace Game
