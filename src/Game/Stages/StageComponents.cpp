/*
 * Registers the components of the stages and of what stands around them with the scene system. The
 * three calls group the types by area: economy, then stages, then zones. It is the views that are
 * listed, not the entities, even where the header is named after the entity, as with BusStopView
 * and GatesView.
 */
#include "Game/Stages/StageComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Render/VirtualCamera.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/CurrencyCollectorView.h"
#include "Game/Economy/CurrencyGiverView.h"
#include "Game/Economy/DropItemView.h"
#include "Game/Screens/LocalizedText.h"
#include "Game/Stages/CurrencyReceiverTooltips.h"
#include "Game/Stages/CurrencyReceiverView.h"
#include "Game/Stages/VisualStageOptionEntity.h"
#include "Game/Zones/BusStopEntity.h"
#include "Game/Zones/CameraViewChangerEntity.h"
#include "Game/Zones/GatesEntity.h"
#include "Game/Zones/InteractionTooltipZoneEntity.h"
#include "Game/Zones/ItemPickupEntity.h"
#include "Game/Zones/PlayerTriggerable.h"
#include "Game/Zones/ZoneEntity.h"

namespace Game {

void RegisterStageComponents()
{
    // DropItemHolderView has no include of its own name here, so keep the DropItemView.h include
    // when changing this list.
    RegisterComponent<CurrencyCollectorView, CurrencyGiverView, DropItemHolderView, DropItemView>();
    RegisterComponent<CurrencyReceiverRewardCell, CurrencyReceiverView, NotEnoughTooltip, StagedView,
                      UpgradeLockedTooltip, VisualStageOptionView>();
    RegisterComponent<BusStopView, CameraViewChangerView, GatesView, InteractionTooltipZoneView, ItemPickupView,
                      PlayerTriggerable, ZoneView>();
}

} // namespace Game
