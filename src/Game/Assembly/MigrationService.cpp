/*
 * Brings older saves up to the running version. Initialize finds the version the saves were
 * written with and either stamps them or calls ExecuteMigration, which runs the newer migrators in
 * turn. ChangeSaveVersion records the progress after each, so an interrupted migration resumes
 * where it stopped.
 */
#include "Game/Assembly/MigrationService.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Storage/Preferences.h"
#include "Game/Assembly/Migrators/VersionMigrators.h"
#include "Game/Services/Cloud/SessionMetaService.h"
#include "Game/Services/Saves/CustomPrefs.h"
#include "Toolkit/HalvexTools/ApplicationVersionCheckTool.h"

namespace Game {

using ApplicationVersionCheckTool::EmptyVersion;

// Must stay in ascending order. Initialize checks only the last entry, and ExecuteMigration raises
// the saved version as it goes: if 1.9.0 stood after 1.11.0, it would be skipped as already done.
MigrationService::Migrators MigrationService::VersionMigrators(const LevelsContent& levels)
{
    Migrators migrators;
    migrators.push_back(std::make_unique<VersionMigrator_1_7_0>());
    migrators.push_back(std::make_unique<VersionMigrator_1_8_0>());
    migrators.push_back(std::make_unique<VersionMigrator_1_9_0>());
    migrators.push_back(std::make_unique<VersionMigrator_1_11_0>());
    migrators.push_back(std::make_unique<VersionMigrator_1_12_0>());
    migrators.push_back(std::make_unique<VersionMigrator_1_13_0>(levels));
    migrators.push_back(std::make_unique<VersionMigrator_1_15_0>());
    migrators.push_back(std::make_unique<VersionMigrator_1_16_0>());
    migrators.push_back(std::make_unique<VersionMigrator_1_18_0>());
    return migrators;
}

MigrationService::MigrationService(CustomPrefs& customPrefs, SessionMetaService& sessionMeta,
                                   const LevelsContent& levels)
    : MigrationService(customPrefs, sessionMeta, VersionMigrators(levels),
                       ApplicationVersionCheckTool::GetCurrentVersion())
{
}

MigrationService::MigrationService(CustomPrefs& customPrefs, SessionMetaService& sessionMeta, Migrators migrators,
                                   Version current)
    : _customPrefs(customPrefs),
      _sessionMeta(sessionMeta),
      _migrators(std::move(migrators)),
      _currentAppVersion(current)
{
}

void MigrationService::Initialize()
{
    if (!_migrators.empty() && _migrators.back()->ActualVersion() > _currentAppVersion)
        throw std::runtime_error("The migrator for " + _migrators.back()->ActualVersion().ToString() +
                                 " would never run, for the game is " + _currentAppVersion.ToString() +
                                 ". Raise the game's version in the topmost CMakeLists.txt");

    Version saved = _sessionMeta.ApplicationVersion();
    if (saved == EmptyVersion)
        saved = SavedVersion().value_or(EmptyVersion);

    // With no version in either place, the saves are only stamped and no migrator runs. Saves of
    // the same or a later version are left untouched.
    if (saved == EmptyVersion)
        ChangeSaveVersion(_currentAppVersion);
    else if (saved < _currentAppVersion)
        ExecuteMigration(saved);
}

std::optional<Version> MigrationService::SavedVersion() const
{
    return Version::TryParse(_customPrefs.GetString(APP_VERSION_SAVE_KEY));
}

void MigrationService::ExecuteMigration(Version saved)
{
    FrameLoop::PassSavePoint(); // a migrator that fails takes back only its own writes
    for (const auto& migrator : _migrators) {
        const Version next = migrator->ActualVersion();
        // For saves of 1.9.0, the first three migrators are skipped and 1.11.0 is the first to
        // run.
        if (next <= saved)
            continue;

        // The migrator's writes and its version stamp are committed together. If 1.13.0 throws,
        // the stamp remains at 1.12.0 or wherever the saves began, and the next start tries 1.13.0
        // again.
        Preferences::Transaction transaction(Preferences::Current());
        migrator->MigrateSavesToNextVersion(_customPrefs);
        ChangeSaveVersion(next);
        transaction.Commit();
        saved = next;
    }
    VersionMigrator_Any::MigrateGameMode(_customPrefs);
    // The game may be newer than its last migrator, so the loop alone would not bring the stamp up
    // to the current version.
    ChangeSaveVersion(_currentAppVersion);
}

void MigrationService::ChangeSaveVersion(const Version& version)
{
    _customPrefs.SetString(APP_VERSION_SAVE_KEY, version.ToString());
    _sessionMeta.SaveApplicationVersion(version);
    FrameLoop::PassSavePoint(); // the stamp belongs in the migrator's transaction
}

} // namespace Game
