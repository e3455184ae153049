/*
 * Registers the component types that the prisoners' views, indicators, button and popup are made
 * of, so that the scene engine knows them.
 */
#include "Game/Prisoners/PrisonerComponents.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Player/ItemCarryingView.h"
#include "Game/Prisoners/Popup/PrisonersPopupView.h"
#include "Game/Prisoners/PrisonerIndicators.h"
#include "Game/Prisoners/PrisonerView.h"
#include "Game/Screens/LocalizedText.h"
#include "Game/Widgets/PrisonerWidgets.h"
#include "Game/Widgets/UITimerView.h"

namespace Game {

void RegisterPrisonerComponents()
{
    // Each type stands in exactly one of the two calls, so a new one goes into one of them, not
    // both.
    RegisterComponent<PrisonerIndicatorActivityView, PrisonerIndicatorDefaultView, PrisonerView>();
    RegisterComponent<PrisonersButtonHud, PrisonersPopupCharacterCardView, PrisonersPopupView, PrisonerSummaryView,
                      PrisonerUIOptionView>();
}

} // namespace Game
