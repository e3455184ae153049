/*
 * Registers the component types that belong to rooms, in five calls grouped roughly by area. The
 * includes supply the definitions of those types; some views, such as `NeedsPlaceView`, have no
 * header of their own name here and arrive through another one.
 */
#include "Game/Prison/Rooms/RoomComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/VirtualCamera.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/Prison/Rooms/Cells/CellPlaceLampIndicatorView.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomOption.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomPopup.h"
#include "Game/Prison/Rooms/Cleaning/CleanerView.h"
#include "Game/Prison/Rooms/Cleaning/CleaningPointView.h"
#include "Game/Prison/Rooms/Needs/NeedsPlaceEntity.h"
#include "Game/Prison/Rooms/Needs/NeedsRoomBlockedMarkerView.h"
#include "Game/Prison/Rooms/Needs/NeedsRoomEntity.h"
#include "Game/Prison/Rooms/Office/BlinkingBars.h"
#include "Game/Prison/Rooms/Office/SafeNotificationHud.h"
#include "Game/Prison/Rooms/Office/SafeTooltip.h"
#include "Game/Prison/Rooms/Office/SafeView.h"
#include "Game/Prison/Rooms/Registration/PhotoCameraView.h"
#include "Game/Prison/Rooms/Registration/RegistratorView.h"
#include "Game/Prison/Rooms/Supply/CapacityBubble.h"
#include "Game/Prison/Rooms/Supply/ItemReceiverEntity.h"
#include "Game/Prison/Rooms/Supply/ShelfView.h"
#include "Game/Prison/Rooms/Supply/SupplyUnitEntity.h"
#include "Game/Prison/Rooms/Supply/TrashBoxEntity.h"

namespace Game {

// The lists are kept by hand: nothing here discovers types, so a new room component has to be
// added to one of them. Only components belong in them. `CapacityBubbleView` is listed, for
// example, but `CapacityBubbleCreatorEntity` from the same header is a plain disposable and isn't.
void RegisterRoomComponents()
{
    RegisterComponent<CameraViewChangerView, CellPlaceLampIndicatorView, CleanerView, CleaningPointView,
                      PhotoCameraView, RegistratorView>();
    RegisterComponent<UpgradeOptionRewardCell, UpgradeRoomOption, UpgradeRoomPopup>();
    RegisterComponent<NeedsPlaceView, NeedsRoomBlockedMarkerView, NeedsRoomStageView>();
    RegisterComponent<BlinkingBars, SafeNotificationHudUIView, SafeStageView, SafeTooltip, SafeView>();
    RegisterComponent<CapacityBubbleView, ItemReceiverView, ShelfStageView, ShelfView, SupplyUnitView, TrashBoxView>();
}

} // namespace Game
