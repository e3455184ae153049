/*
 * Translates between languages and their codes through one table, in which an enumerator's value
 * is the index of its code.
 */
#include "Lumeno/LumenoLanguage.h"

#include <algorithm>
#include <array>

namespace Lumeno {
namespace {

// In the order of the enumeration.
constexpr std::array<std::string_view, 44> Codes = {
    "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en",      "et",      "fo",      "fi", "fr",
    "de", "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv", "lt",      "no",      "pl",      "pt", "ro",
    "ru", "hr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-Hans", "zh-Hant", "unknown", "hi"};

} // namespace

std::string_view LanguageCode(LumenoLanguage language)
{
    // A negative value turns into a huge index here, and so ends as "unknown" too.
    const auto index = static_cast<size_t>(language);
    return index < Codes.size() ? Codes[index] : LanguageCode(LumenoLanguage::Unknown);
}

LumenoLanguage LanguageOfCode(std::string_view code)
{
    // The match is exact: "EN" and "en-US" both give `Unknown`.
    const auto found = std::ranges::find(Codes, code);
    return found != Codes.end() ? static_cast<LumenoLanguage>(found - Codes.begin()) : LumenoLanguage::Unknown;
}

} // namespace Lumeno
