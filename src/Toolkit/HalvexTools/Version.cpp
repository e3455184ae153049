#include "Toolkit/HalvexTools/Version.h"

#include <fmt/core.h>

#include <charconv>
#include <ranges>
#include <vector>

namespace HalvexTools {
namespace {

std::optional<int> TryParsePart(std::string_view text)
{
    constexpr std::string_view Blanks = " \t\n\v\f\r";
    text.remove_prefix(std::min(text.find_first_not_of(Blanks), text.size()));
    text = text.substr(0, text.find_last_not_of(Blanks) + 1);
    if (text.starts_with('+'))
        text.remove_prefix(1);
    if (text.empty() || text.starts_with('-'))
        return {};

    int value = 0;
    const auto [end, error] = std::from_chars(text.begin(), text.end(), value);
    if (error != std::errc() || end != text.end())
        return {};
    return value;
}

} // namespace

std::optional<Version> Version::TryParse(std::string_view text)
{
    std::vector<int> parts;
    for (const auto partText : std::views::split(text, '.')) {
        const std::optional<int> part = TryParsePart({partText.begin(), partText.end()});
        if (!part)
            return {};
        parts.push_back(*part);
    }
    if (parts.size() < 2 || parts.size() > 4)
        return {};
    parts.resize(4, Undefined);
    return Version{parts[0], parts[1], parts[2], parts[3]};
}

std::string Version::ToString() const
{
    std::string text = fmt::format("{}.{}", Major, Minor);
    for (const int part : {Build, Revision})
        if (part != Undefined)
            text += fmt::format(".{}", part);
    return text;
}

} // namespace HalvexTools
