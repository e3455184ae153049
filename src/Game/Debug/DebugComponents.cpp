/*
 * Registers the component types of the debug popups, their save item and the offers view with the
 * scene in a single call.
 */
#include "Game/Debug/DebugComponents.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/InputField.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Debug/OffersDebugView.h"
#include "Game/Debug/Saves/DebugSavePopups.h"

namespace Game {

void RegisterDebugComponents()
{
    RegisterComponent<DebugConfirmPopup, DebugLoadSavePopup, DebugSaveCreatePopup, DebugSaveItem, OffersDebugView>();
}

} // namespace Game
