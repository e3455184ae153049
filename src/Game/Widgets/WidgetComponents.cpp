#include "Game/Widgets/WidgetComponents.h"

#include "Engine/Scene/ComponentTypes.h"
#include "Game/Widgets/CurrencyButtonView.h"
#include "Game/Widgets/OfferButtons.h"
#include "Game/Widgets/PrisonerWidgets.h"
#include "Game/Widgets/RewardItemCell.h"
#include "Game/Widgets/Spinner.h"
#include "Game/Widgets/Tooltips.h"

namespace Game {

void RegisterWidgetComponents()
{
    RegisterComponent<CurrencyButtonView, RewardedButtonView, IAPPriceLoader, NoThanksBlockView, UITimerView,
                      TooltipWithTimer, TooltipWithButtonAndMarker, PrisonerSatisfactionProgressBar,
                      PrisonerDangerCounterArray, StatusIconView, RewardItemCell, Spinner>();
}

} // namespace Game
