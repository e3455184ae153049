/*
 * Loads text tables, keeps them in order of preference and looks texts up in them. A setup first
 * works out the languages, then clears the tables and fills them again, from packaged files or
 * from downloaded ones with the packaged file as the fallback. A lookup walks the tables from
 * first to last, so the order in which they were added decides which language wins. A table that
 * is missing or cannot be read is logged and left out, and the next one answers in its place.
 */
#include "Lumeno/LMLocalizationService.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ReplaceAll.h"
#include "Engine/Records/Json.h"
#include "Lumeno/ILumenoBridge.h"
#include "Lumeno/LMUtils.h"

#include <algorithm>
#include <map>

namespace Lumeno {

using namespace Engine;

namespace {

// Takes the part of the file name before the first underscore: "de_1a2b.json" has the stem
// "de_1a2b" and gives "de". A name without an underscore is used whole.
std::string LanguageOfDownload(const std::filesystem::path& file)
{
    const std::string name = file.stem();
    return name.substr(0, name.find('_'));
}

} // namespace

std::string LMLocalizationService::FileOf(std::string_view code)
{
    return fmt::format("texts/{}.json", code);
}

void LMLocalizationService::SetupLocalMessages(std::string_view language)
{
    // For "de" the list is "de", "en". For "en" it holds "en" twice, and AddLang skips the second.
    const auto languages =
        language.empty() ? PrioritizedLanguages() : std::vector<std::string>{{language.begin(), language.end()}, "en"};
    _localizedMessages.clear();
    for (const std::string& code : languages)
        AddLang(code);
}

void LMLocalizationService::SetupDownloadedMessages(std::string_view paths)
{
    // Parsed before the tables are cleared, so a list that is not valid JSON throws here and
    // leaves the loaded texts in place.
    const auto files = FromJson<std::vector<std::string>>(paths, "the downloaded text tables");
    const auto languages = PrioritizedLanguages();
    _localizedMessages.clear();
    for (const std::string& code : languages) {
        // The languages lead, not the files: a downloaded table in a language that the player does
        // not prefer is passed over.
        const auto file = std::ranges::find(files, code, LanguageOfDownload);
        if (file == files.end() || !TryAddTable(code, *file))
            AddLang(code);
    }
}

void LMLocalizationService::ChangeLanguage(std::string_view code, const std::function<void()>& onDone)
{
    // An empty code would make SetupLocalMessages load the preferred languages instead, so it is
    // refused here, and onDone is not called.
    if (code.empty())
        return Log::Error("[LMLocalizationService] Empty language code passed to ChangeLanguage method.");

    LMUtils::Shielded([&] { return _bridge.overrideSystemLanguage(code); });
    // Runs even if the bridge threw above, so the texts change in any case. Tables that came from
    // a download give way to packaged ones.
    SetupLocalMessages(code);
    if (onDone)
        onDone();
}

LMLocalizationService::Message
LMLocalizationService::GetLocalizedMessage(std::string_view code,
                                           std::span<const std::optional<std::string_view>> values) const
{
    for (const Table& table : _localizedMessages) {
        const auto found = table.texts.find(code);
        // An empty text counts as missing here, so the next table gets its chance.
        if (found == table.texts.end() || found->second.empty())
            continue;
        Message message{found->second, table.language.starts_with("en")};
        // Index 0 builds the placeholder "{1}", so "Hi {1}" with the first value "Ann" becomes "Hi
        // Ann". A value that is not set leaves its placeholder in the text.
        for (size_t index = 0; index < values.size(); ++index)
            if (values[index])
                ReplaceAll(message.text, fmt::format("{{{}}}", index + 1), *values[index]);
        return message;
    }

    // True here means that the key exists but its text is empty wherever it occurs, which earns a
    // warning; a key that no table knows is merely noted.
    if (HasLocalizedMessage(code))
        Log::Warning("[LMLocalizationService] GetLocalizedMessage Key '{}' not found in any localization. "
                     "Returning original code.",
                     code);
    else
        Log::Info("[LMLocalizationService] Key '{}' not found. Returning code.", code);
    return {std::string(code)};
}

bool LMLocalizationService::HasLocalizedMessage(std::string_view code) const
{
    return std::ranges::any_of(_localizedMessages, [&](const Table& table) { return table.texts.contains(code); });
}

std::vector<std::string> LMLocalizationService::PrioritizedLanguages() const
{
    const auto languages = LMUtils::Shielded([&] {
        const std::string json = _bridge.getPrioritizedLanguages();
        // An empty string, a JSON null and an empty array all end in the English fallback below.
        return json.empty() ? std::nullopt
                            : FromJson<std::optional<std::vector<std::string>>>(json, "the preferred languages");
    });
    if (languages && !languages->empty())
        return *languages;
    Log::Warning("[LMLocalizationService] No prioritized languages provided.");
    return {"en"};
}

void LMLocalizationService::AddLang(const std::string& code)
{
    // A second table of the same language could add nothing but lookups, so the first one stays.
    if (std::ranges::count(_localizedMessages, code, &Table::language) > 0)
        return;
    const std::string file = FileOf(code);
    if (Content::Exists(file))
        TryAddTable(code, Content::PathOf(file));
    else
        Log::Warning("[LMLocalizationService] Resource for '{}' not found at '{}'", code, file);
}

bool LMLocalizationService::TryAddTable(const std::string& code, const std::string& path)
{
    try {
        const auto texts = FromJson<std::map<std::string, std::string>>(ReadFile(path), path);
        // Reached only when the whole file was read and parsed, so a broken file leaves no partial
        // table. SetupDownloadedMessages takes the false below as its sign to load the packaged
        // table.
        _localizedMessages.push_back({code, {texts.begin(), texts.end()}});
        return true;
    } catch (const std::exception& error) {
        Log::Error("[LMLocalizationService] [AddLang] Error with language '{}': {}", code, error.what());
        return false;
    }
}

} // namespace Lumeno
