/*
 * Registers the gear's scene components and its offer condition, so that each can be created by
 * its type.
 */
#include "Game/World/Gear/GearComponents.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Game/Economy/Widgets/CurrencyButtonView.h"
#include "Game/Economy/Widgets/OfferButtons.h"
#include "Game/World/Gear/GasEndedOfferConditionHandler.h"
#include "Game/World/Gear/ToolBoosterPopup.h"
#include "Game/World/Gear/ToolBoosterRewardItemCell.h"
#include "Game/World/Gear/ToolSkin.h"
#include "Game/World/Gear/ToolsView.h"

namespace Game {

void RegisterGearComponents()
{
    // ToolSkin belongs here too, because ToolsView asks the hammer's model for it when it attaches
    // a trail.
    RegisterComponent<ToolBoosterPopup, ToolBoosterRewardItemCell, ToolSkin, ToolsView>();
    OfferConditionsFactory::Register<GasEndedOfferConditionHandler>();
}

} // namespace Game
