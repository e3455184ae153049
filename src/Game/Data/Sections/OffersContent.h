#pragma once

#include "Game/Data/Sections/OfferConfig.h"

#include <boost/describe.hpp>

#include <memory>
#include <string>
#include <vector>

namespace Game {

/// A chain of offers for a player who lacks goods from expeditions. Buying one brings the next.
struct ExpeditionResourceOfferContent {
    int OfferLifetimeSeconds = 0;
    /// Between the end of one chain and the next.
    int CooldownSeconds = 0;
    /// A segment of the main line.
    std::string EnableAfterTutorialStep;
    /// The items whose lack starts a chain.
    std::vector<std::string> TriggerResourceIds;
    /// The ids of `ExpeditionResourceOfferConfig`s.
    std::vector<std::string> ExpeditionResourceOfferChain;
};
BOOST_DESCRIBE_STRUCT(ExpeditionResourceOfferContent, (),
                      (OfferLifetimeSeconds, CooldownSeconds, EnableAfterTutorialStep, TriggerResourceIds,
                       ExpeditionResourceOfferChain))

/// The section "Offers".
struct OffersContent {
    ExpeditionResourceOfferContent ExpeditionResourceOffer;
    std::vector<std::shared_ptr<OfferConfig>> Offers;

    /// A remote text may list null, which no reader expects.
    void AfterRead() { std::erase(Offers, nullptr); }
};
BOOST_DESCRIBE_STRUCT(OffersContent, (), (ExpeditionResourceOffer, Offers))

} // namespace Game
