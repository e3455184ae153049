#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// Objects and lists inside each other. A text with more is refused.
inline constexpr int DeepestNesting = 256;

/// Where a text stops being JSON, and what should stand there: "line 3, column 9: expected ':'". The fast parser only
/// knows that it does.
std::optional<std::string> FindSyntaxError(std::string_view text);

} // namespace Engine
