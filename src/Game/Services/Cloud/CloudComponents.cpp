/*
 * Registers the component types of the save conflict and sign-in popups with the engine in one
 * call.
 */
#include "Game/Services/Cloud/CloudComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Services/Cloud/SaveConflictPopup.h"
#include "Game/Services/Cloud/SignInPopup.h"

namespace Game {

void RegisterCloudComponents()
{
    RegisterComponent<SaveConflictPopup, SaveConflictPopupOption, SignInAuthButton, SignInPopup>();
}

} // namespace Game
