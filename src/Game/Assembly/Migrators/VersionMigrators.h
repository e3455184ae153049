#pragma once

#include "Game/Assembly/IMigrator.h"

// The keys and ids in these migrators are those of old saves. They stay as they are, whatever becomes of the game.

namespace Game {

struct LevelsContent;

/// Stages, options and the tutorial are no longer kept level by level.
class VersionMigrator_1_7_0 final : public IMigrator {
public:
    Version ActualVersion() const override { return {1, 7, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;
};

/// Wipes all progress, and leaves word of that for the player.
class VersionMigrator_1_8_0 final : public IMigrator {
public:
    Version ActualVersion() const override { return {1, 8, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;
};

/// A state of the prisoners is gone. Who has played before is past the first hour without ads.
class VersionMigrator_1_9_0 final : public IMigrator {
public:
    Version ActualVersion() const override { return {1, 9, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;
};

/// The inventory and the count of ads get records.
class VersionMigrator_1_11_0 final : public IMigrator {
public:
    Version ActualVersion() const override { return {1, 11, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;
};

/// One record for each kind of object, in place of one key for each object. What is paid, in place of what is left.
class VersionMigrator_1_12_0 final : public IMigrator {
public:
    Version ActualVersion() const override { return {1, 12, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;
};

/// The tutorial has lines, the workshop has slots, and destroyed objects are bits.
class VersionMigrator_1_13_0 final : public IMigrator {
public:
    explicit VersionMigrator_1_13_0(const LevelsContent& levels) : _levels(levels) {}

    Version ActualVersion() const override { return {1, 13, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;

private:
    const LevelsContent& _levels;
};

/// The highest prices move into the cost history.
class VersionMigrator_1_15_0 final : public IMigrator {
public:
    Version ActualVersion() const override { return {1, 15, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;
};

/// The expedition's workers become one of several groups, offers get their own key, and timers have modes.
class VersionMigrator_1_16_0 final : public IMigrator {
public:
    Version ActualVersion() const override { return {1, 16, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;
};

/// The flamethrower is a feature of its own: who has its booster has it too.
class VersionMigrator_1_18_0 final : public IMigrator {
public:
    Version ActualVersion() const override { return {1, 18, 0}; }
    void MigrateSavesToNextVersion(CustomPrefs& customPrefs) override;
};

/// Follows every update, which may have changed or removed the expedition that the player was in.
struct VersionMigrator_Any {
    static void MigrateGameMode(CustomPrefs& customPrefs);
};

} // namespace Game
