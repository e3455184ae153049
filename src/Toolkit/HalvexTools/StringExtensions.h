#pragma once

#include <optional>
#include <string>

namespace HalvexTools::StringExtensions {

inline bool IsNullOrEmpty(const std::optional<std::string>& text)
{
    return !text || text->empty();
}

} // namespace HalvexTools::StringExtensions
