#include "Game/Economy/Widgets/WidgetComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/PrisonerWidgets.h"
#include "Game/Economy/Widgets/RewardItemCell.h"
#include "Game/Economy/Widgets/Spinner.h"
#include "Game/Economy/Widgets/Tooltips.h"

namespace Game {

void RegisterWidgetComponents()
{
    RegisterComponent<CurrencyButtonView, RewardedButtonView, IAPPriceLoader, NoThanksBlockView, UITimerView,
                      TooltipWithTimer, TooltipWithButtonAndMarker, PrisonerSatisfactionProgressBar,
                      PrisonerDangerCounterArray, StatusIconView, RewardItemCell, Spinner>();
}

} // namespace Game
