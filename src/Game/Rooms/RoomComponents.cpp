/*
 * Registers the component types of the rooms with the scene engine, for cells, cleaning and
 * registration.
 */
#include "Game/Rooms/RoomComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Rooms/Cells/CellPlaceLampIndicatorView.h"
#include "Game/Rooms/Cells/UpgradeRoomOption.h"
#include "Game/Rooms/Cells/UpgradeRoomPopup.h"
#include "Game/Rooms/Cleaning/CleanerView.h"
#include "Game/Rooms/Cleaning/CleaningPointView.h"
#include "Game/Rooms/Registration/PhotoCameraView.h"
#include "Game/Rooms/Registration/RegistratorView.h"

namespace Game {

void RegisterRoomComponents()
{
    RegisterComponent<CellPlaceLampIndicatorView, CleanerView, CleaningPointView, PhotoCameraView, RegistratorView>();
    // These belong to the popup for upgrading a room. The popup, its option and the option's
    // reward cell each need an entry of their own.
    RegisterComponent<UpgradeOptionRewardCell, UpgradeRoomOption, UpgradeRoomPopup>();
}

} // namespace Game
