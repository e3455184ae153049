#pragma once

#include "Engine/Core/NumberFormat.h"

#include <array>
#include <span>
#include <variant>

namespace Engine {

/// A text, a number or a truth value for a placeholder. It owns what it holds, so it can be kept until the language
/// changes.
class FormatArgument {
public:
    FormatArgument(std::convertible_to<std::string_view> auto const& text) : _value(std::string(std::string_view(text)))
    {
    }

    template <class Number>
    requires std::is_arithmetic_v<Number> FormatArgument(Number number)
    {
        if constexpr (std::is_same_v<Number, bool>)
            _value = std::string(number ? "True" : "False");
        else
            _value = DecimalNumber(number);
    }

    /// A text ignores the pattern. Nothing if a number does not know it.
    std::optional<std::string> TryFormat(std::string_view pattern, const Culture& culture) const;

private:
    std::variant<std::string, DecimalNumber> _value;
};

/// Fills in a pattern that is only known when the program runs, such as a translation: "{0} of {1:0.##} MB". After the
/// colon stands a pattern of `FormatNumber`; "{{" and "}}" are braces. A pattern that is broken, or asks for an
/// argument that is not there, comes back as it is.
std::string FormatTextWith(std::string_view pattern, std::span<const FormatArgument> arguments,
                           const Culture& culture = Culture::Invariant());

template <class... Arguments>
std::string FormatText(std::string_view pattern, const Arguments&... arguments)
{
    const std::array<FormatArgument, sizeof...(Arguments)> all{FormatArgument(arguments)...};
    return FormatTextWith(pattern, all);
}

} // namespace Engine
