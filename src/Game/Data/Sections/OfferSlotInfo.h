#pragma once

#include "Engine/Records/Decimal.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetSpriteInAtlasLink.h"

#include <boost/describe.hpp>

#include <string>
#include <vector>

namespace Game {

struct WorkersLevel;

enum class UseValue { RealSpeed, RealCapacity, NoValue, CustomValue };
BOOST_DESCRIBE_ENUM(UseValue, RealSpeed, RealCapacity, NoValue, CustomValue)

/// One line on a slot of a workers' offer.
struct OfferSlotStat {
    UseValue Mode = UseValue::RealSpeed;
    /// Of a text with a place for the value.
    std::string LocalizationKey;
    /// For `CustomValue`.
    std::string Value;

    /// The value of the line, the same in every language.
    std::string ResolveValue(const WorkersLevel& workersLevel) const;
};
BOOST_DESCRIBE_STRUCT(OfferSlotStat, (), (Mode, LocalizationKey, Value))

/// Sells one worker, or one level of a crew.
struct OfferSlotInfoSmall {
    std::string ProductID;
    AssetSpriteInAtlasLink IconLink;
    /// A text's key.
    std::string SlotName;
    std::vector<OfferSlotStat> Stats;
};
BOOST_DESCRIBE_STRUCT(OfferSlotInfoSmall, (), (ProductID, IconLink, SlotName, Stats))

/// Sells all of them at once.
struct OfferSlotInfoBig {
    /// A text's key.
    std::string Header;
    AssetSpriteInAtlasLink IconLink;
    /// In percent. The store's price is the reduced one.
    Decimal Discount;
    std::string ProductID;
    std::vector<OfferSlotStat> Stats;
};
BOOST_DESCRIBE_STRUCT(OfferSlotInfoBig, (), (Header, IconLink, Discount, ProductID, Stats))

} // namespace Game
