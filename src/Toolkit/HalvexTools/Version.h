#pragma once

#include <compare>
#include <optional>
#include <string>
#include <string_view>

namespace HalvexTools {

/// Two to four whole numbers. A part that is not given is lower than any that is: 1.2 comes before 1.2.0.
struct Version {
    static constexpr int Undefined = -1;

    int Major = 0;
    int Minor = 0;
    int Build = Undefined;
    int Revision = Undefined;

    /// "1.18.3". Each part may have blanks around it and a plus sign. None for any other text.
    static std::optional<Version> TryParse(std::string_view text);

    std::string ToString() const;

    auto operator<=>(const Version&) const = default;
};

} // namespace HalvexTools
