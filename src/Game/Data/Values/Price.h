#pragma once

#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <string>

namespace Game {

/// An amount of one item. Money and gems are items too.
struct Price {
    std::string id;
    float value = 0;

    /// What reaches a balance: the value without its fraction.
    int WholeUnits() const;

    /// Throws for a price in another item.
    void Add(const Price& other);

    Price operator*(float factor) const { return {id, value * factor}; }
    bool operator==(const Price&) const = default;

    /// For logs: "Dollar = 12.5".
    std::string ToString() const;
    /// For labels: "1.5K". Nothing to pay is "Free", unless `useZero` is set.
    std::string ToPriceString(bool useZero = false) const;
};
BOOST_DESCRIBE_STRUCT(Price, (), (id, value))

} // namespace Game
