/*
 * Turns the prices of a cost into rates per item and scales them by the frame's time.
 */
#include "Game/Data/Values/DropRate.h"

#include <fmt/format.h>
#include <stdexcept>

namespace Game {

AcceleratorDropRate::AcceleratorDropRate(const Cost& cost)
{
    for (const Price& price : cost.Price)
        _startingRates[price.id] = price.value;
}

float AcceleratorDropRate::GetDropRate(const std::string& itemId) const
{
    const auto start = _startingRates.find(itemId);
    if (start == _startingRates.end())
        throw std::out_of_range(fmt::format("'{}' is no part of the cost that is being paid", itemId));
    // With a price of 100 and a gain of 60, a frame of 0.02 seconds gives 3.2.
    return (start->second + _gained) * Clock::Delta();
}

} // namespace Game
