/*
 * Makes the game's layers, feature configuration kinds and component types known to the engine
 * through one flat list of calls. RegisterGameTypes holds no state and returns nothing; its effect
 * lies in the registries that the called functions fill. Code that looks up components or kinds by
 * name depends on it, so it has to run before such lookups, as MarksTest does in its constructor.
 */
#include "Game/Assembly/StartGame.h"
#include "Game/Base/ProjectLayers.h"
#include "Game/Debug/DebugComponents.h"
#include "Game/Economy/Ads/AdsComponents.h"
#include "Game/Economy/Hud/HudComponents.h"
#include "Game/Economy/Mail/MailComponents.h"
#include "Game/Economy/Purchases/PurchaseComponents.h"
#include "Game/Economy/Shop/ShopComponents.h"
#include "Game/Economy/Widgets/WidgetComponents.h"
#include "Game/Prison/AirDrops/AirDropComponents.h"
#include "Game/Prison/Caravan/CaravanComponents.h"
#include "Game/Prison/Expeditions/ExpeditionComponents.h"
#include "Game/Prison/Prisoners/PrisonerComponents.h"
#include "Game/Prison/Production/ProductionComponents.h"
#include "Game/Prison/Rooms/RoomComponents.h"
#include "Game/Prison/Tools/ToolComponents.h"
#include "Game/Prison/Workers/WorkerComponents.h"
#include "Game/Prison/Workshop/WorkshopComponents.h"
#include "Game/Prison/Zones/ZoneComponents.h"
#include "Game/Services/Audio/AudioWrapper.h"
#include "Game/Services/Cloud/CloudComponents.h"
#include "Game/Services/Effects/EffectComponents.h"
#include "Game/Services/Pools/PoolableResets.h"
#include "Game/Services/Screens/ScreenComponents.h"
#include "Game/Story/InstantOffers/InstantOfferComponents.h"
#include "Game/Story/Quests/QuestComponents.h"
#include "Game/Story/Tutorial/ChapterPopups.h"
#include "Game/Story/Tutorial/LessonPopups.h"
#include "Game/World/Camera/LevelCameraView.h"
#include "Game/World/Characters/CharacterComponents.h"
#include "Game/World/Destruction/DestructionComponents.h"
#include "Game/World/Gear/GearComponents.h"
#include "Game/World/Guide/GuideComponents.h"
#include "Game/World/LevelUp/LevelUpPopup.h"
#include "Game/World/Levels/LevelComponents.h"
#include "Game/World/Player/PlayerComponents.h"
#include "Game/World/Stages/KeyUpgradeComponents.h"
#include "Game/World/Stages/StageComponents.h"
#include "Toolkit/HalvexTools/FeatureConfigKinds.h"
#include "Toolkit/PendraAnimations/PendraAnimator.h"

namespace Game {

// A new family of components needs its own call in this list as well as its header above. Nothing
// here notices a call that is left out; the gap shows later, when a type is looked up by name.
void RegisterGameTypes()
{
    // Layers and kinds are set up ahead of all component registrations, so a registering function
    // below can count on both.
    ProjectLayers::Define();
    RegisterFeatureConfigKinds();

    // The calls are direct, so registration happens at a known moment and does not hang on static
    // initializers, whose order across source files C++ leaves open.
    RegisterAdsComponents();
    RegisterAirDropComponents();
    RegisterCameraComponents();
    RegisterCaravanComponents();
    RegisterChapterComponents();
    RegisterLessonComponents();
    RegisterCharacterComponents();
    RegisterCloudComponents();
    RegisterDebugComponents();
    RegisterDestructionComponents();
    RegisterEffectComponents();
    RegisterExpeditionComponents();
    RegisterGameAudioComponents();
    RegisterGearComponents();
    RegisterGuideComponents();
    RegisterHudComponents();
    RegisterInstantOfferComponents();
    RegisterKeyUpgradeComponents();
    RegisterLevelComponents();
    RegisterLevelUpComponents();
    RegisterMailComponents();
    RegisterPendraComponents();
    RegisterPlayerComponents();
    RegisterPoolComponents();
    RegisterPrisonerComponents();
    RegisterProductionComponents();
    RegisterPurchaseComponents();
    RegisterQuestComponents();
    RegisterRoomComponents();
    RegisterScreenComponents();
    RegisterShopComponents();
    RegisterStageComponents();
    RegisterToolComponents();
    RegisterWidgetComponents();
    RegisterWorkerComponents();
    RegisterWorkshopComponents();
    RegisterZoneComponents();
}

} // namespace Game
