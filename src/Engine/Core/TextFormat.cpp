#include "Engine/Core/TextFormat.h"

#include <charconv>

namespace Engine {
namespace {

/// `placeholder` is what stands between the braces.
std::optional<std::string> TryFillIn(std::string_view placeholder, std::span<const FormatArgument> arguments,
                                     const Culture& culture)
{
    size_t index = 0;
    const auto [indexEnd, error] = std::from_chars(placeholder.data(), placeholder.data() + placeholder.size(), index);
    const std::string_view rest = placeholder.substr(indexEnd - placeholder.data());
    if (error != std::errc() || index >= arguments.size() || !(rest.empty() || rest.starts_with(':')))
        return std::nullopt;
    return arguments[index].TryFormat(rest.empty() ? rest : rest.substr(1), culture);
}

} // namespace

std::optional<std::string> FormatArgument::TryFormat(std::string_view pattern, const Culture& culture) const
{
    if (const auto* number = std::get_if<DecimalNumber>(&_value))
        return number->TryFormat(pattern, culture);
    return std::get<std::string>(_value);
}

std::string FormatTextWith(std::string_view pattern, std::span<const FormatArgument> arguments, const Culture& culture)
{
    std::string text;
    std::string_view rest = pattern;
    for (size_t brace; (brace = rest.find_first_of("{}")) != std::string_view::npos;) {
        text += rest.substr(0, brace);
        rest.remove_prefix(brace);
        if (rest.starts_with("{{") || rest.starts_with("}}")) {
            text += rest.front();
            rest.remove_prefix(2);
            continue;
        }

        const size_t close = rest.find('}');
        if (close == 0 || close == std::string_view::npos)
            return std::string(pattern);
        const std::optional<std::string> filled = TryFillIn(rest.substr(1, close - 1), arguments, culture);
        if (!filled)
            return std::string(pattern);
        text += *filled;
        rest.remove_prefix(close + 1);
    }
    return text.append(rest);
}

} // namespace Engine
