#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <memory>
#include <vector>

namespace Game {

/// The base of the records in OfferConditionConfigs.h.
struct OfferConditionConfig {
    virtual ~OfferConditionConfig() = 0;
};
BOOST_DESCRIBE_STRUCT(OfferConditionConfig, (), ())

enum class ConditionType { All, Any };
BOOST_DESCRIBE_ENUM(ConditionType, All, Any)

/// A group without conditions is fulfilled from the start.
struct OfferConditionsGroup {
    std::vector<std::shared_ptr<OfferConditionConfig>> Conditions;
    ConditionType Type = ConditionType::All;

    bool HasAlwaysLockedCondition() const;

    /// A remote text may list null, which no reader expects.
    void AfterRead() { std::erase(Conditions, nullptr); }
};
BOOST_DESCRIBE_STRUCT(OfferConditionsGroup, (), (Conditions, Type))

} // namespace Game
