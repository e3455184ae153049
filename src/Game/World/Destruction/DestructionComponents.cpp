/*
 * Makes the component types for rubble, fog, path blockers and their tooltips known to the engine,
 * and one condition handler known to the factory for offers. It keeps no state; all happens in the
 * one call.
 */
#include "Game/World/Destruction/DestructionComponents.h"

#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Canvas/Text.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Destruction/DestructibleObjectStageView.h"
#include "Game/World/Destruction/DestructibleObjectTooltip.h"
#include "Game/World/Destruction/DestructibleObjectView.h"
#include "Game/World/Destruction/FlamethrowerGasAmountTooltip.h"
#include "Game/World/Destruction/FogOfDestructibleView.h"
#include "Game/World/Destruction/FogOpenedOfferConditionHandler.h"
#include "Game/World/Destruction/PathBlockerEntity.h"

namespace Game {

void RegisterDestructionComponents()
{
    // Registration goes by type, so a new component of this kind has to be added to one of these
    // lists.
    RegisterComponent<DestructibleObjectStageView, DestructibleObjectView, FogOfDestructibleView, PathBlockerView>();
    RegisterComponent<DestructibleObjectConditionTooltip, DestructibleObjectHealthTooltip,
                      DestructibleObjectNumbersTooltip, DestructibleObjectTooltip, FlamethrowerGasAmountTooltip>();
    OfferConditionsFactory::Register<FogOpenedOfferConditionHandler>();
}

} // namespace Game
