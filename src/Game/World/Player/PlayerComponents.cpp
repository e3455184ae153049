#include "Game/World/Player/PlayerComponents.h"

#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Player/ActionPointIndicatorView.h"
#include "Game/World/Player/ActionPointView.h"
#include "Game/World/Player/FadesOverWarden.h"
#include "Game/World/Player/InputView.h"
#include "Game/World/Player/ItemCarryingView.h"
#include "Game/World/Player/ItemToCarryView.h"
#include "Game/World/Player/ItemsProviderView.h"
#include "Game/World/Player/JoystickView.h"
#include "Game/World/Player/PlayerResourcesHudTriggerView.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Player/PlayerView.h"

namespace Game {

void RegisterPlayerComponents()
{
    RegisterComponent<ActionPointIndicatorView, ActionPointView, FadesOverWarden, InputView, ItemCarryingView,
                      ItemToCarryView, ItemsProviderView, JoystickView, PlayerResourcesHudTriggerView,
                      PlayerTriggerable, PlayerView>();
}

} // namespace Game
