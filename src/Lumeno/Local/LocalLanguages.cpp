/*
 * Works out which languages to offer: the player's choice from the preferences first, then those
 * of the desktop's environment variables. Locale names are cut down to the codes that name the
 * content's text files, and codes without such a file are left out.
 */
#include "Lumeno/Local/LocalLanguages.h"

#include "Engine/Core/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Lumeno/LMLocalizationService.h"

#include <algorithm>
#include <cstdlib>
#include <ranges>

namespace Lumeno {

using namespace Engine;

namespace {

constexpr std::string_view ChosenLanguageKey = "LUMENO_ENGINE_OVERRIDE_SYSTEM_LANGUAGES";

/// "pt_BR.UTF-8" gives "pt", "zh_TW" gives "zh-Hant".
std::string CodeOfLocale(std::string_view locale)
{
    // Chinese is told apart by region, as its script depends on it: "zh_CN.UTF-8" and a bare "zh"
    // give "zh-Hans".
    if (locale.starts_with("zh"))
        return locale.starts_with("zh_TW") || locale.starts_with("zh_HK") ? "zh-Hant" : "zh-Hans";
    return std::string(locale.substr(0, locale.find_first_of("_.@")));
}

// The first variable that names a language decides alone; unset and empty ones are passed over.
// "LANGUAGE" may hold a list: "de:fr_CA" gives "de" and "fr".
std::vector<std::string> DesktopLanguages()
{
    std::vector<std::string> codes;
    for (const char* variable : {"LANGUAGE", "LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* value = std::getenv(variable);
        for (const auto locale : std::views::split(std::string_view(value ? value : ""), ':'))
            codes.push_back(CodeOfLocale({locale.begin(), locale.end()}));
        if (!codes.empty())
            break;
    }
    return codes;
}

} // namespace

std::string ChosenLanguage()
{
    const Preferences* preferences = Preferences::CurrentOrNull();
    return preferences ? preferences->GetString(ChosenLanguageKey) : "";
}

void StoreChosenLanguage(std::string_view code)
{
    if (Preferences* preferences = Preferences::CurrentOrNull())
        preferences->SetString(ChosenLanguageKey, std::string(code));
}

// "de_AT:de:en:fr" gives "de" and "en", if there are German texts: the second "de" is a duplicate,
// and "en" ends the search. English is added without looking for its file, so the result is never
// empty.
std::vector<std::string> PreferredLanguages(std::string_view chosen)
{
    std::vector<std::string> wanted = DesktopLanguages();
    wanted.emplace(wanted.begin(), chosen);

    std::vector<std::string> languages;
    for (const std::string& code : wanted) {
        if (code == "en")
            break;
        if (std::ranges::count(languages, code) == 0 && Content::Exists(LMLocalizationService::FileOf(code)))
            languages.push_back(code);
    }
    languages.emplace_back("en");
    return languages;
}

} // namespace Lumeno
