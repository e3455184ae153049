#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <map>
#include <string>

namespace Game {

struct StaticInstantOffer {
    /// A segment of the main line.
    std::string ShowAfterTutorialStep;
    /// An item's id.
    std::string RewardType;
};
BOOST_DESCRIBE_STRUCT(StaticInstantOffer, (), (ShowAfterTutorialStep, RewardType))

/// The section "InstantOffers": gifts on the map, for an ad. Times are in seconds.
struct InstantOffersContent {
    float TimeBeforeRespawnInstantOffer = 0;
    /// A gift of money is this times the highest price seen so far.
    float PriceMultiplier = 0;
    int MinimumCount = 0;

    // Dynamic offers take the places nearest to the player.
    float TimeBeforeSpawnDynamicInstantOffer = 0;
    std::string ShowAfterTutorialStep;
    int DynamicOffersCount = 0;
    float DynamicSpawnLoopCooldown = 0;

    // Static offers have a place of their own, and are listed by its id.
    float TimeBeforeSpawnStaticInstantOffer = 0;
    std::map<std::string, StaticInstantOffer> StaticConditions;
};
BOOST_DESCRIBE_STRUCT(InstantOffersContent, (),
                      (TimeBeforeRespawnInstantOffer, PriceMultiplier, MinimumCount, TimeBeforeSpawnDynamicInstantOffer,
                       ShowAfterTutorialStep, DynamicOffersCount, DynamicSpawnLoopCooldown,
                       TimeBeforeSpawnStaticInstantOffer, StaticConditions))

} // namespace Game
