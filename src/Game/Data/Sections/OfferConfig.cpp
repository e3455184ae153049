/*
 * Registers the concrete offer types under OfferConfig.
 */
#include "Game/Data/Sections/OfferConfig.h"

#include "Engine/Records/Kinds.h"

namespace Game {

// The destructor is pure only to keep the class abstract; derived destructors still call it.
IAPOfferConfig::~IAPOfferConfig() = default;

void RegisterOfferKinds()
{
    RegisterKind<OfferConfig, NoAdsOfferConfig, ToolBoosterOfferConfig, ProductionWorkerOfferConfig,
                 ExpeditionResourceOfferConfig, SoftOfferConfig, GroupWorkersOfferConfig,
                 TwoLinkedWorkersOfferConfig>();
}

} // namespace Game
