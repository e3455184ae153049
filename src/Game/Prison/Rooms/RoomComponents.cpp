#include "Game/Prison/Rooms/RoomComponents.h"

#include "Engine/Scene/ComponentTypes.h"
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
    RegisterComponent<CellPlaceLampIndicatorView, CleanerView, CleaningPointView, PhotoCameraView, RegistratorView>();
    RegisterComponent<UpgradeOptionRewardCell, UpgradeRoomOption, UpgradeRoomPopup>();
}

} // namespace Game
