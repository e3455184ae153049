#pragma once

#include <string>

/// Short texts for the numbers on counters and price labels. An `int` counts as the `float` nearest to it.
namespace HalvexTools::IntExtends {

enum class NumberFormatType {
    /// 1.5K, rounded, with the decimal mark of the current culture. A negative number is never shortened.
    Default,
    /// 1.5K, rounded down, always with a point.
    WithoutDot,
    /// 1500
    Full,
    /// 1 500, with no-break spaces.
    WithSpaces,
    /// 1.5e3
    Scientific,
};

/// Thousands are shortened from `kThreshold` on.
std::string ToFormatNumber(float value, int kThreshold = 1000);
std::string ToFormatNumber(float value, NumberFormatType numberFormatType, int kThreshold = 1000);
std::string ToFormatNumberWithoutDotAfterThousand(float value, int kThreshold = 1000);

/// "1.5 min", or with `toInt` "2 min".
std::string SecondsToMinutes(float value, bool toInt, bool addMinString = true);

/// The nearest multiple, the lower of two equally near. Throws for a multiple of 0.
int RoundToMultiple(int value, int multiple);

} // namespace HalvexTools::IntExtends

namespace HalvexTools::FloatExtension {

inline std::string ToShortFormat(float value)
{
    return IntExtends::ToFormatNumber(value);
}

} // namespace HalvexTools::FloatExtension
