/*
 * Keeps the on/off switches in a saved record, where a missing entry counts as on. Changes are
 * stored before they are announced, so a listener that asks `IsOn` gets the new value.
 */
#include "Game/Services/Settings/SettingsService.h"

namespace Game {
namespace {

void AddMissingSwitches(std::map<SettingsType, bool>& settings)
{
    for (const SettingsType type : {SettingsType::Music, SettingsType::Sounds, SettingsType::Haptic})
        settings.try_emplace(type, true);
}

} // namespace

SettingsService::SettingsService(CustomPrefs& prefs) : _save(prefs, PrefsKeys::SETTINGS, AddMissingSwitches) {}

bool SettingsService::IsOn(SettingsType type) const
{
    const auto saved = _save.Read().find(type);
    return saved == _save.Read().end() || saved->second;
}

void SettingsService::Switch(SettingsType type)
{
    // Read before `Edit()[type]`, which would insert a missing switch as off.
    const bool wasOn = IsOn(type);
    _save.Edit()[type] = !wasOn;
    _onSettingChanged.Emit(type);
}

void SettingsService::Reload()
{
    // A copy, since `Reload` replaces the record. Filling it in lets a switch that was missing,
    // and so on, be noticed when it comes back as off.
    std::map<SettingsType, bool> before = _save.Read();
    AddMissingSwitches(before);
    _save.Reload();
    for (const auto& [type, wasOn] : before)
        if (IsOn(type) != wasOn)
            _onSettingChanged.Emit(type);
}

} // namespace Game
