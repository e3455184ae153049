#pragma once

#include "Engine/Records/JsonValue.h"
#include "Engine/Records/TypeOf.h"

#include <compare>

namespace Engine {

/// A number in which 0.1 is exactly a tenth: prices and discounts. Nine digits before the point, and nine after it;
/// what goes beyond the first throws, what goes beyond the second is rounded.
class Decimal {
public:
    Decimal() = default;
    template <std::integral Integer>
    Decimal(Integer whole) : Decimal(OfBillionths(static_cast<Wide>(whole) * One))
    {
    }

    /// "-12.5". Empty for anything else.
    static std::optional<Decimal> Parse(std::string_view text);
    /// The shortest decimal that gives this double.
    static Decimal FromDouble(double number);

    /// Without trailing zeros: "12.5", "30".
    std::string ToString() const;
    double ToDouble() const { return static_cast<double>(_billionths) / One; }

    Decimal operator+(Decimal other) const { return OfBillionths(_billionths + other._billionths); }
    Decimal operator-(Decimal other) const { return OfBillionths(_billionths - other._billionths); }
    Decimal operator*(Decimal other) const;
    auto operator<=>(const Decimal&) const = default;

private:
    __extension__ using Wide = __int128;
    static constexpr int64_t One = 1'000'000'000;

    static Decimal OfBillionths(Wide billionths);

    int64_t _billionths = 0;
};

/// A JSON number, which is exact up to 15 digits; or, for longer ones, a text.
template <>
struct StoredForm<Decimal> {
    using Stored = JsonValue;
    static Decimal Read(const JsonValue& json);
    static JsonValue Write(Decimal number);
};

} // namespace Engine
