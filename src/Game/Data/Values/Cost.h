#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Values/Price.h"

#include <boost/describe.hpp>

#include <string>
#include <string_view>
#include <vector>

namespace Game {

/// Amounts of several items, each named once, in the order in which they came. A copy takes the amounts, and none of
/// the listeners.
class Cost {
public:
    /// Nobody hears of a change that is made here directly.
    std::vector<Game::Price> Price;

    Cost() = default;
    Cost(std::initializer_list<Game::Price> prices) : Price(prices) {}
    explicit Cost(std::vector<Game::Price> prices) : Price(std::move(prices)) {}
    Cost(const Cost& other) : Price(other.Price) {}

    /// The same as `Set`.
    Cost& operator=(const Cost& other);

    /// Once after each `Add`, `Remove`, `Set` and `Clear`, even if nothing has changed.
    const Subject<>& OnCostChanged() const { return _onCostChanged; }

    /// Whether there is nothing to pay.
    bool IsZero() const;

    /// Null if the item is not listed.
    const Game::Price* GetPriceByIdOrDefault(std::string_view itemId) const;
    Game::Price* GetPriceByIdOrDefault(std::string_view itemId);
    /// In whole units.
    int GetValueByIdOrZero(std::string_view itemId) const;

    void Add(const Cost& other);
    /// No amount falls below zero, and items that are not listed stay out.
    void Remove(const Cost& other);
    void Set(const Cost& other);
    void Clear();

    /// What is left of each of our items, in whole units and never below zero.
    Cost operator-(const Cost& other) const;
    bool operator==(const Cost& other) const { return Price == other.Price; }

    std::string ToString() const;

private:
    Subject<> _onCostChanged;

    BOOST_DESCRIBE_CLASS(Cost, (), (Price), (), ())
};

} // namespace Game
