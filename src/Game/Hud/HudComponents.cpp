#include "Game/Hud/HudComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Hud/ExpandableCountersScrollView.h"
#include "Game/Hud/FlyAwayFlightEntity.h"
#include "Game/Hud/InGameButtonsHudUIView.h"
#include "Game/Settings/SettingsPopup.h"

namespace Game {

void RegisterHudComponents()
{
    RegisterComponent<InGameButtonsHudUIView, CurrencyCounterHud, EnergyCounterHud, ResourceCounterHud,
                      ExpandableCountersScrollView, FlightItemView, SettingsPopup, SettingUIView, SignInAuthButton>();
}

} // namespace Game
