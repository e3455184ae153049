#pragma once

#include "Engine/Core/Culture.h"

#include <concepts>
#include <cstdint>
#include <optional>
#include <string_view>

namespace Engine {

/// A number as its decimal digits, which is how people round: 1.15f is 1.15, not the 1.1499999762 that it holds.
/// A `float` counts with 7 digits, a `double` with 15.
class DecimalNumber {
public:
    DecimalNumber(float value) : DecimalNumber(value, 7) {}
    DecimalNumber(double value) : DecimalNumber(value, 15) {}
    DecimalNumber(std::integral auto value) { ReadInteger(std::to_string(value)); }

    /// See `FormatNumber`. Nothing if the pattern is none of those.
    std::optional<std::string> TryFormat(std::string_view pattern, const Culture& culture) const;

private:
    struct Layout;

    DecimalNumber(double value, int precision);
    void ReadInteger(std::string_view text);

    std::optional<Layout> StandardLayout(std::string_view pattern) const;
    static std::optional<Layout> CustomLayout(std::string_view pattern);
    std::string Write(const Layout& layout, const Culture& culture) const;
    std::string WriteDigits(const Layout& layout, const Culture& culture) const;

    DecimalNumber RoundedTo(int digitCount) const;
    void DropTrailingZeros();
    char DigitAt(int index) const;

    /// Without zeros at either end, so empty for 0.
    std::string _digits;
    /// How many digits stand before the decimal mark: 2 for 12.5, -1 for 0.05.
    int _point = 0;
    int _precision = 20;
    bool _negative = false;
    /// Set if it has no digits: "NaN", "Infinity".
    std::string_view _name;
};

/// Halves are rounded away from zero, and what rounds to zero has no sign. Throws for an unknown pattern.
///
///     ""        1234.5      as short as it can be        "0.##"    0.5        0 is always a digit,
///     "G3"      1.23E+03    so many digits at most       "#.#"     .5         # only where one is needed
///     "F2"      1234.50     so many decimals             "0000"    0042
///     "N0"      1,235       the same, in groups          "#,0"     1,235
///                                                        "0.#e0"   1.2e3
std::string FormatNumber(const DecimalNumber& number, std::string_view pattern = "",
                         const Culture& culture = Culture::Invariant());

} // namespace Engine
