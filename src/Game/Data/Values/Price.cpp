/*
 * Sums, cuts and prints amounts of one item.
 */
#include "Game/Data/Values/Price.h"

#include "Engine/Core/NumberFormat.h"
#include "Engine/Core/Rounding.h"
#include "Toolkit/HalvexTools/IntExtends.h"

#include <cmath>
#include <stdexcept>

namespace Game {

int Price::WholeUnits() const
{
    // Truncation goes towards zero: -1.5 becomes -1, where a floor alone would give -2.
    return FloorToInt(std::trunc(value));
}

void Price::Add(const Price& other)
{
    if (id != other.id)
        throw std::logic_error("Different currency");
    value += other.value;
}

std::string Price::ToString() const
{
    return id + " = " + FormatNumber(value);
}

std::string Price::ToPriceString(bool useZero) const
{
    // Only an exact zero is free; 0.3 still goes to the formatter.
    return value == 0 && !useZero ? "Free" : IntExtends::ToFormatNumber(value);
}

} // namespace Game
