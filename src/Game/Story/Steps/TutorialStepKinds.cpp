#include "Game/Story/Steps/TutorialStepKinds.h"

#include "Game/Data/Sections/QuestConfigs.h"
#include "Game/Story/Steps/AirDropSteps.h"
#include "Game/Story/Steps/CameraSteps.h"
#include "Game/Story/Steps/CaravanSteps.h"
#include "Game/Story/Steps/ChapterSteps.h"
#include "Game/Story/Steps/CraftSteps.h"
#include "Game/Story/Steps/DestructionSteps.h"
#include "Game/Story/Steps/ExpeditionSteps.h"
#include "Game/Story/Steps/GeneralSteps.h"
#include "Game/Story/Steps/ItemSteps.h"
#include "Game/Story/Steps/LevelSteps.h"
#include "Game/Story/Steps/NavigationSteps.h"
#include "Game/Story/Steps/PopupSteps.h"
#include "Game/Story/Steps/PrisonerSteps.h"
#include "Game/Story/Steps/ProductionSteps.h"
#include "Game/Story/Steps/QuestSteps.h"
#include "Game/Story/Steps/RoomSteps.h"
#include "Game/Story/Steps/StageSteps.h"
#include "Game/Story/Steps/ToolSteps.h"
#include "Game/Story/Steps/WorkerSteps.h"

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
