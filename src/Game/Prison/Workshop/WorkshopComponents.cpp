#include "Game/Prison/Workshop/WorkshopComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/LayoutGroup.h"
#include "Engine/Canvas/ScrollArea.h"
#include "Engine/Canvas/SizeFitter.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/UITimerView.h"
#include "Game/Prison/Workshop/Popup/WorkshopCraftSlot.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopup.h"
#include "Game/Prison/Workshop/Popup/WorkshopPopupCraftItem.h"
#include "Game/Prison/Workshop/Popup/WorkshopResourceCell.h"
#include "Game/Prison/Workshop/WorkshopButtonView.h"
#include "Game/Prison/Workshop/WorkshopEntity.h"
#include "Game/Prison/Workshop/WorkshopTooltip.h"

namespace Game {

void RegisterWorkshopComponents()
{
    RegisterComponent<WorkshopView, WorkshopStageView, WorkshopTooltip, WorkshopTooltipCraftCell, WorkshopButtonView>();
    RegisterComponent<WorkshopPopup, WorkshopCraftSlot, WorkshopPopupCraftItem, WorkshopResourceCell>();
    RegisterComponent<WorkshopPopupCraftItemFlightAnimation, WorkshopPopupCraftItemHighLightAnimation,
                      WorkshopPopupCraftItemStateAnimation>();
}

} // namespace Game
