#include "Game/Prison/Expeditions/ExpeditionComponents.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkerViews.h"
#include "Game/Prison/Expeditions/Crew/ExpeditionWorkersBoxViews.h"
#include "Game/Prison/Expeditions/ExpeditionCarEntity.h"
#include "Game/Prison/Expeditions/ExpeditionExitPointEntity.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionEnterPopupAnimation.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionExitPopup.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionResourceCell.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/Services/Screens/ProgressBarView.h"
#include "Game/World/Player/PlayerTriggerable.h"

namespace Game {

void RegisterExpeditionComponents()
{
    RegisterComponent<ExpeditionCarView, ExpeditionExitPointView>();
    RegisterComponent<ExpeditionEnterPopupAnimation, ExpeditionExitPopup, ExpeditionResourceCell, ExpeditionsEnterPopup,
                      NotEnoughFuelFloatingText>();
    RegisterComponent<ExpeditionWorkerExpedition, ExpeditionWorkerLevel, ExpeditionWorkersBoxView,
                      ExpeditionsTooltipResourcesBoxState>();
}

} // namespace Game
