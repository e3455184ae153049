/*
 * Registers the concrete offer conditions under their common base, OfferConditionConfig.
 */
#include "Game/Data/Sections/OfferConditionConfigs.h"

#include "Engine/Records/Kinds.h"

namespace Game {

// The list is kept by hand: declaring a new condition struct does not add it here, and its fields
// are described separately in the header.
void RegisterOfferConditionKinds()
{
    RegisterKind<OfferConditionConfig, AllExpeditionWorkersBoughtOfferCondition, AlwaysLockedOfferCondition,
                 CooldownOfferCondition, CurrencyAmountOfferCondition, FeatureUnlockedOfferCondition,
                 FogOpenedOfferCondition, ForceShowCooldownCondition, GasEndedOfferCondition,
                 InterstitialCountOfferCondition, OfferPurchasedOfferCondition, OfferShownOfferCondition,
                 ProductionWorkerDemoUsedCondition, ToolBoosterFreeWasUsedOfferCondition,
                 TutorialStepFinishedOfferCondition, TutorialStepStartedOfferCondition, UpgradeOfferCondition>();
}

} // namespace Game
