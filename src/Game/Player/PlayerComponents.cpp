/*
 * Makes the nine view types around the player known to the scene as components: the player itself,
 * input and joystick, carried items and action points. A new view of this kind has to join the
 * list in RegisterComponent, with its header included above.
 */
#include "Game/Player/PlayerComponents.h"

#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Player/ActionPointIndicatorView.h"
#include "Game/Player/ActionPointView.h"
#include "Game/Player/InputView.h"
#include "Game/Player/ItemCarryingView.h"
#include "Game/Player/ItemToCarryView.h"
#include "Game/Player/ItemsProviderView.h"
#include "Game/Player/JoystickView.h"
#include "Game/Player/PlayerResourcesHudTriggerView.h"
#include "Game/Player/PlayerView.h"
#include "Game/Screens/LocalizedText.h"

namespace Game {

void RegisterPlayerComponents()
{
    RegisterComponent<ActionPointIndicatorView, ActionPointView, InputView, ItemCarryingView, ItemToCarryView,
                      ItemsProviderView, JoystickView, PlayerResourcesHudTriggerView, PlayerView>();
}

} // namespace Game
