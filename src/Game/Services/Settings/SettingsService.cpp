#include "Game/Services/Settings/SettingsService.h"

#include "Game/Services/Saves/GlobalSaveService.h"

namespace Game {

SettingsService::SettingsService(GlobalSaveService& saves)
    : _saves(saves), _settings(saves.GetObject<decltype(_settings)>(PrefsKeys::SETTINGS))
{
    for (const SettingsType type : {SettingsType::Music, SettingsType::Sounds, SettingsType::Haptic})
        _settings.try_emplace(type, true);
}

void SettingsService::Switch(SettingsType type)
{
    _settings[type] = !IsOn(type);
    _onSettingChanged.Emit(type);
    Save();
}

void SettingsService::Save()
{
    _saves.SetObject(PrefsKeys::SETTINGS, _settings);
}

} // namespace Game
