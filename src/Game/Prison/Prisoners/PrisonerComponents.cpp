#include "Game/Prison/Prisoners/PrisonerComponents.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Widgets/PrisonerWidgets.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Prison/Prisoners/NeedsUIPresenter.h"
#include "Game/Prison/Prisoners/Popup/PrisonersPopupView.h"
#include "Game/Prison/Prisoners/PrisonerIndicators.h"
#include "Game/Prison/Prisoners/PrisonerView.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Player/ItemCarryingView.h"

namespace Game {

void RegisterPrisonerComponents()
{
    RegisterComponent<PrisonerIndicatorActivityView, PrisonerIndicatorDefaultView, PrisonerView>();
    RegisterComponent<NeedsCountersLayout, NeedsCounterView>();
    RegisterComponent<PrisonersButtonHud, PrisonersPopupCharacterCardView, PrisonersPopupView, PrisonerSummaryView,
                      PrisonerUIOptionView>();
}

} // namespace Game
