#include "Game/World/Stages/StageComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Render/VirtualCamera.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/Prison/Zones/BusStopEntity.h"
#include "Game/Prison/Zones/GatesEntity.h"
#include "Game/Prison/Zones/ItemPickupEntity.h"
#include "Game/Prison/Zones/ZoneEntity.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Characters/CurrencyCollectorView.h"
#include "Game/World/Characters/CurrencyGiverView.h"
#include "Game/World/Characters/DropItemView.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/CurrencyReceiverTooltips.h"
#include "Game/World/Stages/CurrencyReceiverView.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/VisualStageOptionEntity.h"

namespace Game {

void RegisterStageComponents()
{
    RegisterComponent<CurrencyCollectorView, CurrencyGiverView, DropItemHolderView, DropItemView>();
    RegisterComponent<CurrencyReceiverRewardCell, CurrencyReceiverView, NotEnoughTooltip, StagedView,
                      UpgradeLockedTooltip, VisualStageOptionView>();
    RegisterComponent<BusStopView, CameraViewChangerView, GatesView, InteractionTooltipZoneView, ItemPickupView,
                      PlayerTriggerable, ZoneView>();
}

} // namespace Game
