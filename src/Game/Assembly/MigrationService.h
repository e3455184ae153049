#pragma once

#include "Game/Assembly/IMigrator.h"
#include "Game/Services/Saves/DeviceKeys.h"

#include <memory>
#include <vector>

namespace Game {

class SessionMetaService;
struct LevelsContent;

/// Brings saves that an older version wrote up to the running one. Each migrator's writes and its version stamp are
/// one commit: after a failure or a kill, the saves are wholly of one version.
class MigrationService {
public:
    using Migrators = std::vector<std::unique_ptr<IMigrator>>;

    static constexpr std::string_view APP_VERSION_SAVE_KEY = PrefsKeys::APP_VERSION;

    /// With the game's migrators and its version.
    MigrationService(CustomPrefs& customPrefs, SessionMetaService& sessionMeta, const LevelsContent& levels);
    /// `migrators` go from the oldest to the newest.
    MigrationService(CustomPrefs& customPrefs, SessionMetaService& sessionMeta, Migrators migrators, Version current);

    /// The game's, from the oldest to the newest.
    static Migrators VersionMigrators(const LevelsContent& levels);

    /// The start-up step, before anybody reads the game's records. Passes on what a migrator throws, and throws if
    /// there is one for a version that the game has not reached.
    void Initialize();

    /// The stamp that stays on this device. It only counts when the session's record has none.
    std::optional<Version> SavedVersion() const;

private:
    void ExecuteMigration(Version saved);
    void ChangeSaveVersion(const Version& version);

    CustomPrefs& _customPrefs;
    SessionMetaService& _sessionMeta;
    Migrators _migrators;
    Version _currentAppVersion;
};

} // namespace Game
