/*
 * Registers in one call the component classes that the templates of the HUD, the settings and the
 * reward popup are built from; a further view class for them belongs in this list.
 */
#include "Game/Economy/Hud/HudComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/ExpandableCountersScrollView.h"
#include "Game/Economy/Hud/FlyAwayFlightEntity.h"
#include "Game/Economy/Hud/InGameButtonsHudUIView.h"
#include "Game/Economy/Hud/RewardClaimPopup.h"
#include "Game/Economy/Hud/SettingsPopup.h"

namespace Game {

void RegisterHudComponents()
{
    RegisterComponent<InGameButtonsHudUIView, CurrencyCounterHud, EnergyCounterHud, ResourceCounterHud,
                      ExpandableCountersScrollView, FlightItemView, SettingsPopup, SettingUIView, RewardClaimPopup>();
}

} // namespace Game
