/*
 * Turns a key or a finished text into what the label shows. Both ways end in `SetText`, which puts
 * in the line breaks, then the parameters, then the special format, and last the upper case. A key
 * is kept in `_localizationString`, so that `SetParameters` can look it up again with other
 * values.
 */
#include "Game/Services/Screens/LocalizedText.h"

#include "Engine/Canvas/Utf8.h"
#include "Engine/Core/ReplaceAll.h"
#include "Engine/Scene/SceneObject.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

// Numbers the placeholders first: "{n} of {n}" becomes "{0} of {1}". The search leaves out the
// closing brace, so that whatever follows the "n" is kept. With one parameter for these two,
// nothing is filled in.
std::string ApplyLocalizationFormat(std::string text, const LocalizedText::Parameters& parameters)
{
    size_t placeholders = 0;
    for (size_t at = text.find("{n"); at != text.npos; at = text.find("{n", at + 1))
        text.replace(at + 1, 1, std::to_string(placeholders++));

    if (parameters.empty() || parameters.size() < placeholders)
        return text;
    return FormatTextWith(text, parameters);
}

} // namespace

void LocalizedText::OnCreated()
{
    // A value may have been set before this call, and the template's own key must not overwrite
    // it.
    if (!_wasValueSet && HasLocalizationString())
        SetParameters({});
}

void LocalizedText::SetValue(std::string_view text)
{
    if (!text.empty())
        SetValue(text, {});
}

void LocalizedText::SetValue(std::string_view text, const Parameters& parameters)
{
    if (Lumeno::hasLocalizedMessage(text)) {
        _localizationString = text;
        SetParameters(parameters);
    } else {
        // The key stays as it was, so a later `SetParameters` shows that key again and not this
        // text.
        SetText(std::string(text), parameters);
    }
}

bool LocalizedText::HasLocalizationString() const
{
    return !_localizationString.empty() && Lumeno::hasLocalizedMessage(_localizationString);
}

std::string LocalizedText::GetLocalizedString() const
{
    return Lumeno::getLocalizedString(_localizationString);
}

Text& LocalizedText::Label() const
{
    if (!_text)
        _text = Object().GetComponent<Text>();
    return *_text;
}

void LocalizedText::SetText(std::string text, const Parameters& parameters)
{
    // Done before the parameters go in, so their own text is not searched for line breaks.
    for (const std::string_view lineBreak : {"/n", "\\n", "\\N"})
        ReplaceAll(text, lineBreak, "\n");
    text = ApplyLocalizationFormat(std::move(text), parameters);
    if (!_specialFormat.empty())
        text = ApplySpecialFormat(text, parameters);

    Label().SetText(_isUpperCase ? Utf8::ToUpper(text) : text);
    _wasValueSet = true;
}

std::string LocalizedText::ApplySpecialFormat(const std::string& text, Parameters parameters) const
{
    // The text moves all parameters up by one: with the format "{0}: {1}", the text "Gold" and the
    // parameter 5 give "Gold: 5".
    parameters.emplace(parameters.begin(), text);
    std::string wrapped = FormatTextWith(_specialFormat, parameters);
    // A result equal to the format means that nothing was filled in, and the text is then shown
    // unwrapped.
    const bool isBroken = wrapped == _specialFormat;
    return isBroken ? text : wrapped;
}

std::string LocalizeHelper::SecondsToString(int seconds)
{
    std::string text = Lumeno::getLocalizedString("popup_order_rvtime");
    // Whole division drops the rest: 179 seconds give 2.
    ReplaceAll(text, "{n}", std::to_string(seconds / 60));
    return text;
}

} // namespace Game
