/*
 * Keeps a decimal as a whole number of billionths, so sums are exact and only further digits are
 * rounded. Parsing and arithmetic end in `OfBillionths`, which checks the range. Doubles are
 * turned into text first and take the same way as parsed numbers.
 */
#include "Engine/Records/Decimal.h"

#include <fmt/core.h>

#include <charconv>
#include <stdexcept>

namespace Engine {
namespace {

constexpr size_t Digits = 9;

} // namespace

Decimal Decimal::OfBillionths(Wide billionths)
{
    // The limit is 10^18 billionths. Two numbers below it can be added in 64 bits without
    // overflow, so checking the sum afterwards is enough.
    if (billionths <= -One * One || billionths >= One * One)
        throw std::overflow_error("A decimal has at most nine digits before the point");
    Decimal number;
    number._billionths = static_cast<int64_t>(billionths);
    return number;
}

std::optional<Decimal> Decimal::Parse(std::string_view text)
{
    const bool negative = text.starts_with('-');
    text.remove_prefix(negative);
    const std::string_view whole = text.substr(0, text.find('.'));
    std::string fraction(text.substr(std::min(whole.size() + 1, text.size())));
    // Leaves at least ten digits after the point: nine to keep and one to round by.
    fraction.resize(std::max(fraction.size(), Digits + 1), '0');

    const std::string digits = std::string(whole) + fraction;
    if (whole.empty() || whole.size() > Digits || digits.find_first_not_of("0123456789") != digits.npos)
        return {};
    // The sign comes later, so halves round away from zero. Rounding 999999999.9999999995 up
    // reaches the limit and throws instead of returning nothing.
    const int64_t billionths = std::stoll(digits.substr(0, whole.size() + Digits)) + (fraction[Digits] >= '5');
    return OfBillionths(negative ? -billionths : billionths);
}

Decimal Decimal::FromDouble(double number)
{
    char text[400]; // the longest double, written out
    // Writes the fewest digits that give the same double, so 0.1 becomes "0.1". The fixed form
    // avoids exponents, which `Parse` refuses.
    const char* end = std::to_chars(std::begin(text), std::end(text), number, std::chars_format::fixed).ptr;
    if (const auto parsed = Parse(std::string_view(text, end - text)))
        return *parsed;
    throw std::overflow_error(fmt::format("{} has more than nine digits before the point", number));
}

std::string Decimal::ToString() const
{
    const int64_t size = std::abs(_billionths);
    // The sign is written separately because the whole part of -0.5 is 0 and would lose it.
    std::string text = fmt::format("{}{}.{:09}", _billionths < 0 ? "-" : "", size / One, size % One);
    text.erase(text.find_last_not_of('0') + 1);
    if (text.ends_with('.'))
        text.pop_back();
    return text;
}

Decimal Decimal::operator*(Decimal other) const
{
    // The product can reach 10^36 and counts in units of 10^-18. Half of `One`, with the product's
    // sign, is added before the division because that cuts off towards zero.
    const Wide product = static_cast<Wide>(_billionths) * other._billionths;
    return OfBillionths((product + (product < 0 ? -One : One) / 2) / One);
}

Decimal StoredForm<Decimal>::Read(const JsonValue& json)
{
    if (!json.IsText())
        return Decimal::FromDouble(json.AsNumber());
    if (const auto number = Decimal::Parse(json.AsText()))
        return *number;
    throw std::runtime_error(fmt::format("'{:.60}' should be a number like 12.5", json.AsText()));
}

JsonValue StoredForm<Decimal>::Write(Decimal number)
{
    const std::string text = number.ToString();
    constexpr size_t exactInDouble = 15;
    // The size includes the sign and the point, so 123456.123456789, with 15 digits but 16
    // characters, is already stored as text.
    return text.size() <= exactInDouble ? JsonValue(number.ToDouble()) : JsonValue(text);
}

} // namespace Engine
