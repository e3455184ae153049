/*
 * Turns numbers into text by working on their decimal digits. A constructor fills the digits and
 * the place of the point; TryFormat then reads the pattern into a Layout, first as a standard one
 * such as F2, then as a custom one such as 0.##. Write rounds a copy to the digits the layout
 * allows, and WriteDigits sets them out with the marks of the culture. Rounding comes before the
 * sign and the exponent are chosen, because it can change both.
 */
#include "Engine/Core/NumberFormat.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <stdexcept>

namespace Engine {
namespace {

/// Cuts those characters off the front of the text that are among `signs`.
std::string_view Take(std::string_view& text, std::string_view signs)
{
    // If all characters are among the signs, the search finds nothing and substr takes the whole
    // text.
    const std::string_view taken = text.substr(0, text.find_first_not_of(signs));
    text.remove_prefix(taken.size());
    return taken;
}

int Count(std::string_view text, char sign)
{
    return static_cast<int>(std::ranges::count(text, sign));
}

} // namespace

// What either kind of pattern comes down to. The exponent mark may be a view into the pattern, so
// a layout must not outlive it.
struct DecimalNumber::Layout {
    int leastWholeDigits = 1;
    int leastDecimals = 0;
    int mostDecimals = 0;
    bool grouped = false;

    /// Empty unless the number is written with an exponent.
    std::string_view exponentMark;
    bool exponentHasPlus = false;
    int leastExponentDigits = 1;
};

DecimalNumber::DecimalNumber(double value, int precision) : _precision(precision), _negative(value < 0)
{
    if (!std::isfinite(value)) {
        // TryFormat returns this name in place of digits, though only after the pattern has proved
        // valid.
        _name = std::isnan(value) ? "NaN" : _negative ? "-Infinity" : "Infinity";
        return;
    }
    const std::string scientific = fmt::format("{:.{}e}", std::abs(value), precision - 1); // "1.250000e+03"
    _digits = scientific[0] + scientific.substr(2, precision - 1);
    // With a precision of 7, the exponent starts at index 9, behind the "e". For 1250 it is 3, so
    // the point is 4 and the digits shrink to "125".
    _point = std::stoi(scientific.substr(precision + 2)) + 1;
    DropTrailingZeros();
}

void DecimalNumber::ReadInteger(std::string_view text)
{
    _negative = !Take(text, "-").empty();
    _digits = text;
    // Set before the zeros go, as it must count them: 1200 keeps "12" with the point at 4.
    _point = static_cast<int>(text.size());
    DropTrailingZeros();
}

std::optional<std::string> DecimalNumber::TryFormat(std::string_view pattern, const Culture& culture) const
{
    std::optional<Layout> layout = StandardLayout(pattern.empty() ? "G" : pattern);
    if (!layout)
        layout = CustomLayout(pattern);
    if (!layout)
        return std::nullopt;
    return _name.empty() ? Write(*layout, culture) : std::string(_name);
}

std::optional<DecimalNumber::Layout> DecimalNumber::StandardLayout(std::string_view pattern) const
{
    // Needs a pattern that is not empty, which TryFormat sees to by putting "G" for "".
    const char kind = pattern.front();
    pattern.remove_prefix(1);
    const std::string_view digits = Take(pattern, "0123456789");
    if (!pattern.empty() || digits.size() > 2)
        return std::nullopt;
    int count = kind == 'G' ? 0 : 2;
    // Without digits this leaves the count as it was, so F means F2, and G means the precision of
    // the number itself.
    std::from_chars(digits.data(), digits.data() + digits.size(), count);

    if (kind == 'F' || kind == 'N')
        return Layout{.leastDecimals = count, .mostDecimals = count, .grouped = kind == 'N'};
    if (kind != 'G')
        return std::nullopt;

    const int precision = count > 0 ? count : _precision;
    // Asks the rounded number, since rounding can add a digit: 999.9 in G3 becomes 1000, whose
    // point of 4 is beyond 3, and is written 1E+03. At the small end, 0.0001 is still written out
    // and 0.00001 gets an exponent.
    if (const int point = RoundedTo(precision)._point; point > -4 && point <= precision)
        return Layout{.mostDecimals = precision - point};
    return Layout{
        .mostDecimals = precision - 1, .exponentMark = "E", .exponentHasPlus = true, .leastExponentDigits = 2};
}

std::optional<DecimalNumber::Layout> DecimalNumber::CustomLayout(std::string_view pattern)
{
    // Each part is cut off in turn, and whatever remains at the end makes the pattern invalid. An
    // exponent mark and its zeros must come together.
    const std::string_view whole = Take(pattern, "#0,");
    const std::string_view point = Take(pattern, ".");
    const std::string_view decimals = Take(pattern, "#0");
    const std::string_view exponentMark = Take(pattern, "eE");
    const std::string_view exponent = Take(pattern, "0");
    if (!pattern.empty() || (whole.empty() && decimals.empty()) || point.size() > 1 || exponentMark.size() > 1 ||
        exponentMark.empty() != exponent.empty())
        return std::nullopt;

    return Layout{.leastWholeDigits = Count(whole, '0'),
                  .leastDecimals = Count(decimals, '0'),
                  .mostDecimals = static_cast<int>(decimals.size()),
                  .grouped = Count(whole, ',') > 0,
                  .exponentMark = exponentMark,
                  .leastExponentDigits = Count(exponent, '0')};
}

std::string DecimalNumber::Write(const Layout& layout, const Culture& culture) const
{
    // The digits to keep are those before the point plus the decimals: 1.15 in F1 keeps two of
    // "115" and gives 1.2.
    if (layout.exponentMark.empty())
        return RoundedTo(_point + layout.mostDecimals).WriteDigits(layout, culture);

    DecimalNumber mantissa = RoundedTo(1 + layout.mostDecimals);
    // Moves the point behind the first digit and takes the exponent from where it was: 1234.5 in
    // 0.#e0 rounds to "12" with the point at 4, hence 1.2e3. Zero has no digits, and gets the
    // exponent 0.
    const int exponent = mantissa._digits.empty() ? 0 : std::exchange(mantissa._point, 1) - 1;
    const char* plus = layout.exponentHasPlus ? "+" : "";
    return fmt::format("{}{}{}{:0{}}", mantissa.WriteDigits(layout, culture), layout.exponentMark,
                       exponent < 0 ? "-" : plus, std::abs(exponent), layout.leastExponentDigits);
}

std::string DecimalNumber::WriteDigits(const Layout& layout, const Culture& culture) const
{
    // No digits are left if the number was rounded to zero, so -0.004 in F2 is 0.00.
    std::string text = _negative && !_digits.empty() ? "-" : "";
    // Counts the whole digits still to come. Places before the first digit have a negative index,
    // for which DigitAt gives 0: 42 in 0000 starts at -2.
    for (int left = std::max(_point, layout.leastWholeDigits); left > 0; --left) {
        text += DigitAt(_point - left);
        // In 1235 the mark follows the first digit, when left is 4; the last digit gets none.
        if (layout.grouped && left > 1 && left % 3 == 1)
            text += culture.groupMark;
    }

    // For 0.05, the digit "5" and a point of -1 make two decimals, the first of them a filled-in
    // 0.
    const int decimals = std::max(static_cast<int>(_digits.size()) - _point, layout.leastDecimals);
    if (decimals > 0)
        text += culture.decimalMark;
    for (int index = 0; index < decimals; ++index)
        text += DigitAt(_point + index);
    return text;
}

DecimalNumber DecimalNumber::RoundedTo(int digitCount) const
{
    DecimalNumber rounded = *this;
    std::string& digits = rounded._digits;
    digits = _digits.substr(0, std::max(digitCount, 0));
    // The first digit cut off decides. Nines that would carry are dropped: 99.6 to two digits
    // loses both, and becomes "1" with the point at 3.
    if (DigitAt(digitCount) >= '5') {
        while (digits.ends_with('9'))
            digits.pop_back();
        if (digits.empty()) {
            digits = "0";
            ++rounded._point;
        }
        ++digits.back();
    }
    rounded.DropTrailingZeros();
    return rounded;
}

void DecimalNumber::DropTrailingZeros()
{
    while (_digits.ends_with('0'))
        _digits.pop_back();
    // Zero has one form, no digits and a point of 0, whichever way it came about.
    if (_digits.empty())
        _point = 0;
}

char DecimalNumber::DigitAt(int index) const
{
    return index >= 0 && index < std::ssize(_digits) ? _digits[index] : '0';
}

std::string FormatNumber(const DecimalNumber& number, std::string_view pattern, const Culture& culture)
{
    if (std::optional<std::string> text = number.TryFormat(pattern, culture))
        return std::move(*text);
    throw std::invalid_argument(
        fmt::format("'{}' is no pattern for a number. There are F2, N0, G7, 0.##, 0.#e0 and their like.", pattern));
}

} // namespace Engine
