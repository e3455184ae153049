#pragma once

#include "Game/Base/Target.h"
#include "Game/Data/Sections/OfferConditionsGroup.h"
#include "Game/Data/Values/FeatureType.h"
#include "Game/Data/Values/Price.h"
#include "Game/Data/Values/UpgradeCondition.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

// The conditions of offers, as the section "Offers" gives them. Each comment says when its condition is fulfilled.
// With `IsOneTimeConditionOnly`, what had happened before the condition began to watch does not count.

/// In an expedition, when its crew is complete.
struct AllExpeditionWorkersBoughtOfferCondition final : OfferConditionConfig {};
BOOST_DESCRIBE_STRUCT(AllExpeditionWorkersBoughtOfferCondition, (OfferConditionConfig), ())

/// Never: for offers that are only reached through a reroute or a button.
struct AlwaysLockedOfferCondition final : OfferConditionConfig {};
BOOST_DESCRIBE_STRUCT(AlwaysLockedOfferCondition, (OfferConditionConfig), ())

/// So long, in game time, after the condition was made or reset.
struct CooldownOfferCondition final : OfferConditionConfig {
    int SecondsCooldown = 0;
};
BOOST_DESCRIBE_STRUCT(CooldownOfferCondition, (OfferConditionConfig), (SecondsCooldown))

/// When the balance of an item compares as asked.
struct CurrencyAmountOfferCondition final : OfferConditionConfig {
    enum class CalculateStrategyType {
        AbsoluteValue = 1,
        /// The value is a whole multiple of the highest price seen in that item.
        RelativeToMaxUpgradePrice = 2,
    };
    BOOST_DESCRIBE_NESTED_ENUM(CalculateStrategyType, AbsoluteValue, RelativeToMaxUpgradePrice)

    enum class ComparisonMethodType { GreaterOrEqual = 1, LessThan = 2 };
    BOOST_DESCRIBE_NESTED_ENUM(ComparisonMethodType, GreaterOrEqual, LessThan)

    Price CurrencyValue;
    CalculateStrategyType CalculationStrategy = CalculateStrategyType::AbsoluteValue;
    ComparisonMethodType ComparisonMethod = ComparisonMethodType::GreaterOrEqual;
};
BOOST_DESCRIBE_STRUCT(CurrencyAmountOfferCondition, (OfferConditionConfig),
                      (CurrencyValue, CalculationStrategy, ComparisonMethod))

struct FeatureUnlockedOfferCondition final : OfferConditionConfig {
    FeatureType Feature{};
};
BOOST_DESCRIBE_STRUCT(FeatureUnlockedOfferCondition, (OfferConditionConfig), (Feature))

/// When that fog of the current level has lifted.
struct FogOpenedOfferCondition final : OfferConditionConfig {
    Target FogTarget;
    bool IsOneTimeConditionOnly = false;
};
BOOST_DESCRIBE_STRUCT(FogOpenedOfferCondition, (OfferConditionConfig), (FogTarget, IsOneTimeConditionOnly))

/// So many seconds by the wall clock after the offer's popup last opened by itself.
struct ForceShowCooldownCondition final : OfferConditionConfig {
    float Cooldown = 0;
};
BOOST_DESCRIBE_STRUCT(ForceShowCooldownCondition, (OfferConditionConfig), (Cooldown))

/// In an expedition, so many seconds after the gas has run out.
struct GasEndedOfferCondition final : OfferConditionConfig {
    float FulfillDelay = 0;
};
BOOST_DESCRIBE_STRUCT(GasEndedOfferCondition, (OfferConditionConfig), (FulfillDelay))

/// After every `InterstitialCount`-th interstitial; with `SingleUseCondition`, when their number compares as asked.
struct InterstitialCountOfferCondition final : OfferConditionConfig {
    enum class ComparisonMethodType { Equal = 1, LessThan = 2, GreaterThan = 3 };
    BOOST_DESCRIBE_NESTED_ENUM(ComparisonMethodType, Equal, LessThan, GreaterThan)

    bool SingleUseCondition = false;
    int InterstitialCount = 0;
    ComparisonMethodType ComparisonType = ComparisonMethodType::Equal;
};
BOOST_DESCRIBE_STRUCT(InterstitialCountOfferCondition, (OfferConditionConfig),
                      (SingleUseCondition, InterstitialCount, ComparisonType))

/// When that offer has been bought; with `Invert`, while it has not.
struct OfferPurchasedOfferCondition final : OfferConditionConfig {
    std::string OfferId;
    bool Invert = false;
};
BOOST_DESCRIBE_STRUCT(OfferPurchasedOfferCondition, (OfferConditionConfig), (OfferId, Invert))

struct OfferShownOfferCondition final : OfferConditionConfig {
    std::string OfferId;
};
BOOST_DESCRIBE_STRUCT(OfferShownOfferCondition, (OfferConditionConfig), (OfferId))

/// When that worker of the current level has had its free try.
struct ProductionWorkerDemoUsedCondition final : OfferConditionConfig {
    Game::Target Target;
};
BOOST_DESCRIBE_STRUCT(ProductionWorkerDemoUsedCondition, (OfferConditionConfig), (Target))

struct ToolBoosterFreeWasUsedOfferCondition final : OfferConditionConfig {};
BOOST_DESCRIBE_STRUCT(ToolBoosterFreeWasUsedOfferCondition, (OfferConditionConfig), ())

/// When that segment of the main line is completed.
struct TutorialStepFinishedOfferCondition final : OfferConditionConfig {
    std::string TutorialID;
};
BOOST_DESCRIBE_STRUCT(TutorialStepFinishedOfferCondition, (OfferConditionConfig), (TutorialID))

/// When that segment of the main line has begun.
struct TutorialStepStartedOfferCondition final : OfferConditionConfig {
    std::string TutorialID;
    bool IsOneTimeConditionOnly = false;
};
BOOST_DESCRIBE_STRUCT(TutorialStepStartedOfferCondition, (OfferConditionConfig), (TutorialID, IsOneTimeConditionOnly))

struct UpgradeOfferCondition final : OfferConditionConfig {
    UpgradeCondition Condition;
};
BOOST_DESCRIBE_STRUCT(UpgradeOfferCondition, (OfferConditionConfig), (Condition))

void RegisterOfferConditionKinds();

} // namespace Game
