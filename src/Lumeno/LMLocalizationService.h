#pragma once

#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Lumeno {

class ILumenoBridge;

/// The texts: one table a language, from content/texts. A text that a table lacks comes from the next.
class LMLocalizationService {
public:
    struct Message {
        std::string text;
        bool isEnglish = false;
    };

    explicit LMLocalizationService(ILumenoBridge& bridge) : _bridge(bridge) {}

    /// Where the table of a language lies in the content.
    static std::string FileOf(std::string_view code);

    /// Loads that language and then English; for an empty code, the languages that the player prefers.
    void SetupLocalMessages(std::string_view language);

    /// From a JSON array of files, which replace the packaged tables of their languages.
    void SetupDownloadedMessages(std::string_view paths);

    void ChangeLanguage(std::string_view code, const std::function<void()>& onDone);

    /// The first value replaces "{1}", and so on. The text is the key if no table has one.
    Message GetLocalizedMessage(std::string_view code,
                                std::span<const std::optional<std::string_view>> values = {}) const;

    /// An empty text counts.
    bool HasLocalizedMessage(std::string_view code) const;

private:
    /// Labels ask at every change, so looking up makes no string.
    struct TextHash : std::hash<std::string_view> {
        using is_transparent = void;
    };

    struct Table {
        std::string language;
        std::unordered_map<std::string, std::string, TextHash, std::equal_to<>> texts;
    };

    std::vector<std::string> PrioritizedLanguages() const;
    void AddLang(const std::string& code);
    bool TryAddTable(const std::string& code, const std::string& path);

    ILumenoBridge& _bridge;
    std::vector<Table> _localizedMessages;
};

} // namespace Lumeno
