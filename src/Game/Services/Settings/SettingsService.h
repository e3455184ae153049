#pragma once

#include "Engine/Core/Subject.h"
#include "Game/Data/Values/SettingsType.h"
#include "Game/Services/Saves/SaveRecord.h"

#include <map>

namespace Game {

/// The player's switches. All are on until the player turns them off.
class SettingsService final : public BaseDisposable {
public:
    explicit SettingsService(CustomPrefs& prefs);

    bool IsOn(SettingsType type) const;

    /// Turns it the other way, and tells the listeners.
    void Switch(SettingsType type);

    const Subject<SettingsType>& OnSettingChanged() const { return _onSettingChanged; }

    void Save() { _save.MarkEdited(); }

    /// After a restore from the cloud has replaced the record. It tells the listeners of each switch that differs.
    void Reload();

private:
    SaveRecord<std::map<SettingsType, bool>> _save;
    Subject<SettingsType> _onSettingChanged{*this};
};

} // namespace Game
