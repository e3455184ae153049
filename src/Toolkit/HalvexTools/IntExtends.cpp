/*
 * Turns numbers into short texts by choosing a unit, dividing by its size and appending its
 * suffix. The overload that takes a `NumberFormatType` only picks the way; the variants differ in
 * how they round, whether they follow the current culture and what they do with negative numbers.
 */
#include "Toolkit/HalvexTools/IntExtends.h"

#include "Engine/Core/NumberFormat.h"
#include "Engine/Core/Rounding.h"

#include <cmath>
#include <stdexcept>

namespace HalvexTools {
namespace {

using Engine::Culture;
using Engine::FormatNumber;

struct Unit {
    float size;
    const char* suffix;
};

// Goes from the largest unit down, so the first match is the right one. The threshold affects
// thousands only: at 10000, the value 1500 gets no unit, while at 500 the value 700 becomes 0.7K.
// A negative value matches none as long as the threshold is positive.
std::optional<Unit> UnitFor(float value, int kThreshold)
{
    if (value >= 1e9f)
        return Unit{1e9f, "B"};
    if (value >= 1e6f)
        return Unit{1e6f, "M"};
    if (value >= static_cast<float>(kThreshold))
        return Unit{1e3f, "K"};
    return std::nullopt;
}

// Down means towards minus infinity: -1.5 becomes "-2".
std::string RoundedDown(float value)
{
    return std::to_string(Engine::FloorToInt(value));
}

} // namespace

std::string IntExtends::ToFormatNumber(float value, int kThreshold)
{
    if (const auto unit = UnitFor(value, kThreshold))
        return FormatNumber(value / unit->size, "#.#", Culture::Current()) + unit->suffix;
    return std::to_string(Engine::RoundToInt(value));
}

std::string IntExtends::ToFormatNumberWithoutDotAfterThousand(float value, int kThreshold)
{
    // The unit is chosen by the absolute value, so negative numbers are shortened too. Scaling by
    // 10 around the floor keeps one decimal: 1990 gives 1.99, then 19.9, 19 and finally "1.9K",
    // where rounding would give "2K".
    if (const auto unit = UnitFor(std::abs(value), kThreshold))
        return FormatNumber(std::floor(value / unit->size * 10) / 10, "#.#") + unit->suffix;
    return RoundedDown(value);
}

std::string IntExtends::ToFormatNumber(float value, NumberFormatType numberFormatType, int kThreshold)
{
    switch (numberFormatType) {
    case NumberFormatType::WithoutDot: return ToFormatNumberWithoutDotAfterThousand(value, kThreshold);
    case NumberFormatType::Full: return RoundedDown(value);
    case NumberFormatType::WithSpaces: return FormatNumber(Engine::FloorToInt(value), "N0", {.groupMark = "\u00A0"});
    case NumberFormatType::Scientific:
        // The threshold also decides here, by the absolute value, whether the number is shortened
        // at all.
        return std::abs(value) >= static_cast<float>(kThreshold) ? FormatNumber(value, "0.#e0") : RoundedDown(value);
    default: return ToFormatNumber(value, kThreshold);
    }
}

std::string IntExtends::SecondsToMinutes(float value, bool toInt, bool addMinString)
{
    const float minutes = value / 60;
    const std::string number =
        toInt ? std::to_string(Engine::RoundToInt(minutes)) : FormatNumber(minutes, "#.#", Culture::Current());
    return addMinString ? number + " min" : number;
}

int IntExtends::RoundToMultiple(int value, int multiple)
{
    if (multiple == 0)
        throw std::invalid_argument("Can't round " + std::to_string(value) + " to a multiple of 0");
    // For a `value` from 0 on, the division drops the remainder: 8 lies between the multiples 5
    // and 10 of 5 and goes to 10, being nearer. Between 0 and 10, 5 goes to 0, since only a
    // strictly greater distance chooses `upper`. The sum is formed in 64 bits because `upper` may
    // lie beyond the range of `int`.
    const int64_t lower = int64_t{value} / multiple * multiple;
    const int64_t upper = lower + multiple;
    return static_cast<int>(value - lower > upper - value ? upper : lower);
}

} // namespace HalvexTools
