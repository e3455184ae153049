/*
 * Numbers the languages from 0 and declares the translation to and from their codes. The code
 * table is indexed by these numbers, so a language inserted in the middle shifts the codes of
 * those after it, unless the table changes alike.
 */
#pragma once

#include <boost/describe/enum.hpp>

#include <string_view>

namespace Lumeno {

enum class LumenoLanguage {
    Afrikaans,
    Arabic,
    Basque,
    Belarusian,
    Bulgarian,
    Catalan,
    Chinese,
    Czech,
    Danish,
    Dutch,
    English,
    Estonian,
    Faroese,
    Finnish,
    French,
    German,
    Greek,
    Hebrew,
    Hungarian,
    Icelandic,
    Indonesian,
    Italian,
    Japanese,
    Korean,
    Latvian,
    Lithuanian,
    Norwegian,
    Polish,
    Portuguese,
    Romanian,
    Russian,
    SerboCroatian,
    Slovak,
    Slovenian,
    Spanish,
    Swedish,
    Thai,
    Turkish,
    Ukrainian,
    Vietnamese,
    ChineseSimplified,
    ChineseTraditional,
    // This is 42 and not the last value, since Hindi follows as 43: it can't serve as a count or
    // an upper bound.
    Unknown,
    Hindi,
    // A second name for the value 18, so it takes no place in the code table.
    Hugarian = Hungarian,
};
// The alias is left out, or a walk over the described values would meet 18 twice.
BOOST_DESCRIBE_ENUM(LumenoLanguage, Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish,
                    Dutch, English, Estonian, Faroese, Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic,
                    Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian, Norwegian, Polish, Portuguese, Romanian,
                    Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish, Ukrainian, Vietnamese,
                    ChineseSimplified, ChineseTraditional, Unknown, Hindi)

/// "en" for English, "zh-Hans" for simplified Chinese, "unknown" for what is no language.
std::string_view LanguageCode(LumenoLanguage language);

/// `Unknown` for a code that no language has.
LumenoLanguage LanguageOfCode(std::string_view code);

} // namespace Lumeno
