#pragma once

#include "Engine/Records/Dates.h"
#include "Game/Data/Values/OfferSource.h"

#include <boost/describe.hpp>
#include <tsl/ordered_map.h>

#include <set>
#include <string>

namespace Game {

/// The history of the offers, by their ids.
struct OffersSaveData {
    /// How often it became active during play.
    tsl::ordered_map<std::string, int> OfferActivatedTimes;
    tsl::ordered_map<std::string, OfferSource> LastOfferUnlockedSource;
    /// When its popup last opened unasked.
    tsl::ordered_map<std::string, OffsetTime> LastTimeForceOfferShown;
    /// Switched off for good.
    std::set<std::string> DisabledOffers;
};
BOOST_DESCRIBE_STRUCT(OffersSaveData, (),
                      (OfferActivatedTimes, LastOfferUnlockedSource, LastTimeForceOfferShown, DisabledOffers))

} // namespace Game
