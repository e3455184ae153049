#pragma once

#include "Engine/Canvas/Text.h"
#include "Engine/Core/TextFormat.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Writes to the `Text` of its object. It is given a key, or a finished text: whichever is no key is shown as it is.
/// Each "{n}" takes the next parameter, "{0}" and "{1}" the one they name; with too few, they stay.
///
///     _level->SetValue("popup_setting_version", {version});
class LocalizedText final : public Component {
public:
    /// Texts and numbers.
    using Parameters = std::vector<FormatArgument>;

    /// An empty text changes nothing.
    void SetValue(std::string_view text);
    void SetValue(std::string_view text, const Parameters& parameters);

    /// Shows the last key again, or that of the template, with these.
    void SetParameters(const Parameters& parameters) { SetText(GetLocalizedString(), parameters); }

    bool HasLocalizationString() const;
    std::string GetLocalizedString() const;

    Text& Label() const;
    Color GetColor() const { return Label().GetColor(); }
    void SetColor(Color color) { Label().SetColor(color); }

private:
    void OnCreated() override;
    void SetText(std::string text, const Parameters& parameters);
    std::string ApplySpecialFormat(const std::string& text, Parameters parameters) const;

    /// The key.
    std::string _localizationString;
    bool _isUpperCase = false;
    /// Wraps the finished text, which is its "{0}". The parameters follow from "{1}" on.
    std::string _specialFormat;

    mutable Ref<Text> _text;
    bool _wasValueSet = false;

    BOOST_DESCRIBE_CLASS(LocalizedText, (Component), (), (), (_localizationString, _isUpperCase, _specialFormat))
};

namespace LocalizeHelper {

/// In whole minutes, rounded down: "2 min".
std::string SecondsToString(int seconds);

} // namespace LocalizeHelper
} // namespace Game
