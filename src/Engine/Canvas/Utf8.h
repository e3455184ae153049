#pragma once

#include <string>
#include <string_view>

namespace Engine::Utf8 {

/// Takes the first character off a text that is not empty. A broken one becomes U+FFFD.
char32_t Take(std::string_view& text);

size_t CountCharacters(std::string_view text);

/// The bytes of the first so many characters, or of all if there are fewer.
size_t BytesOf(std::string_view text, size_t characters);

/// Letter by letter, in any script.
std::string ToUpper(std::string_view text);

} // namespace Engine::Utf8
