#include "Game/Prison/Rooms/RoomComponents.h"

#include "Engine/Physics/Collider.h"
#include "Engine/Render/VirtualCamera.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Prison/Rooms/CameraViewChangerEntity.h"
#include "Game/Prison/Rooms/Cells/CellPlaceLampIndicatorView.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomOption.h"
#include "Game/Prison/Rooms/Cells/UpgradeRoomPopup.h"
#include "Game/Prison/Rooms/Cleaning/CleanerView.h"
#include "Game/Prison/Rooms/Cleaning/CleaningPointView.h"
#include "Game/Prison/Rooms/Registration/PhotoCameraView.h"
#include "Game/Prison/Rooms/Registration/RegistratorView.h"

namespace Game {

void RegisterRoomComponents()
{
    RegisterComponent<CameraViewChangerView, CellPlaceLampIndicatorView, CleanerView, CleaningPointView,
                      PhotoCameraView, RegistratorView>();
    RegisterComponent<UpgradeOptionRewardCell, UpgradeRoomOption, UpgradeRoomPopup>();
}

} // namespace Game
