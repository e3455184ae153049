/*
 * Enters the stage types in two separate registries, the offer condition handler in its own
 * factory and the scene components through the engine's registration, and keeps no state itself.
 */
#include "Game/World/Stages/StageComponents.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Canvas/Button.h"
#include "Engine/Canvas/CanvasGroup.h"
#include "Engine/Canvas/Image.h"
#include "Engine/Physics/Collider.h"
#include "Engine/Render/ParticleSystem.h"
#include "Engine/Render/VirtualCamera.h"
#include "Engine/Scene/ComponentTypes.h"
#include "Engine/Scene/Template.h"
#include "Game/Services/Screens/LocalizedText.h"
#include "Game/World/Player/PlayerTriggerable.h"
#include "Game/World/Stages/CurrencyReceiverTooltips.h"
#include "Game/World/Stages/CurrencyReceiverView.h"
#include "Game/World/Stages/InteractionTooltipZoneEntity.h"
#include "Game/World/Stages/StageSign.h"
#include "Game/World/Stages/StagedView.h"
#include "Game/World/Stages/UpgradeOfferConditionHandler.h"
#include "Game/World/Stages/VisualStageOptionEntity.h"

namespace Game {

void RegisterStageComponents()
{
    OfferConditionsFactory::Register<UpgradeOfferConditionHandler>();
    // The component headers alone are not enough here: StageSign.h only forward-declares Image and
    // LocalizedText, the types its described fields refer to, and their full headers are included
    // above.
    RegisterComponent<CurrencyReceiverRewardCell, CurrencyReceiverView, NotEnoughTooltip, StageSign, StagedView,
                      UpgradeLockedTooltip, VisualStageOptionView>();
    RegisterComponent<InteractionTooltipZoneView>();
}

} // namespace Game
