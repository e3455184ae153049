#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// What was put in is not searched again.
inline void ReplaceAll(std::string& text, std::string_view mark, std::string_view replacement)
{
    for (size_t at = text.find(mark); at != text.npos; at = text.find(mark, at + replacement.size()))
        text.replace(at, mark.size(), replacement);
}

} // namespace Engine
