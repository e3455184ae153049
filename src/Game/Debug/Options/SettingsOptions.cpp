/*
 * Binds debug controls to the time scale, the visual settings and the language. The time scale and
 * visuals act at once through their setters. The language is different: choosing one only changes
 * a member, and a separate button applies it.
 */
#include "Game/Debug/Options/SettingsOptions.h"

#include "Engine/Core/Clock.h"
#include "Game/Services/Cloud/AuthService.h"
#include "Game/Services/Settings/VisualsSettingsService.h"
#include "Lumeno/LMManager.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void TimescaleDebuggerOptions::Describe(OptionList& list)
{
    list.In("Settings", 0).Number("Timescale", Clock::TimeScale, Clock::SetTimeScale, 0, Fastest);
}

void VisualsDebuggerOptions::Describe(OptionList& list)
{
    list.In("Visuals");
    list.Switch(
        "Outline", [this] { return _visuals.OutlineEnabled(); }, [this](bool isOn) { _visuals.SetOutline(isOn); });
    list.Choice<ShadowMode>(
        "Shadows", [this] { return _visuals.Shadows(); }, [this](ShadowMode mode) { _visuals.SetShadows(mode); });
}

// Starting from the language in use means that applying without a choice asks for the current one
// again.
FontsCheats::FontsCheats(AuthService& auth) : _auth(auth), _currentLanguage(Lumeno::getCurrentLanguage()) {}

void FontsCheats::Describe(OptionList& list)
{
    list.In("Localization", 0);
    list.Choice<Lumeno::LumenoLanguage>(
        "CurrentLanguage", [this] { return _currentLanguage; },
        [this](Lumeno::LumenoLanguage language) { _currentLanguage = language; });
    list.Button("ApplyLanguage", [this] {
        Lumeno::LMManager::Instance().ChangeLanguage(_currentLanguage);
        // The account is updated after the change of language, and the button doesn't wait for the
        // result.
        _auth.UpdateAccountInfo().Forget();
    });
}

} // namespace Game
