#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Values/SettingsType.h"

#include <map>

namespace Game {

class GlobalSaveService;

/// The player's switches. All are on until the player turns them off.
class SettingsService final : public BaseDisposable {
public:
    explicit SettingsService(GlobalSaveService& saves);

    bool IsOn(SettingsType type) const { return _settings.at(type); }

    /// Turns it the other way, tells the listeners, and saves.
    void Switch(SettingsType type);

    const Subject<SettingsType>& OnSettingChanged() const { return _onSettingChanged; }

    void Save();

private:
    GlobalSaveService& _saves;
    std::map<SettingsType, bool> _settings;
    Subject<SettingsType> _onSettingChanged{*this};
};

} // namespace Game
