#pragma once

#include "Engine/Storage/PreferenceChanges.h"

#include <chrono>
#include <filesystem>
#include <optional>

struct sqlite3;
struct sqlite3_stmt;

namespace Engine {

/// The SQLite file behind the preferences: the table `preferences(key, value, seal)`. The seal shows damage that SQLite
/// overlooks; whoever changes a value by another program need not care. For one thread at a time.
/// Errors are `std::runtime_error`s that name the file and the reason.
class PreferencesFile {
public:
    /// Opens or makes the file and reads it into `values`. A damaged one is moved aside first, and the newest copy that
    /// reads takes its place.
    PreferencesFile(std::filesystem::path path, PreferenceMap& values);

    /// When the copy was made that has just taken the place of a damaged file.
    std::optional<std::chrono::minutes> RestoredCopyTime() const { return _restoredCopyTime; }

    /// All or nothing. What is written survives the end of the process.
    void Write(const PreferenceChanges& changes);

    /// Waits for the disk, so that what is written survives a power cut too.
    void Sync();

    /// Writes a new copy beside the file, and keeps the one before it. It is made from these values, so no damage
    /// that the disk has done meanwhile gets into it. The time is Unix time.
    void WriteCopy(const PreferenceMap& values, std::chrono::minutes now) const;

private:
    struct Closer {
        void operator()(sqlite3* database) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, Closer>;

    /// Without looking for copies. For a new one.
    explicit PreferencesFile(std::filesystem::path path);

    PreferenceMap Open();
    PreferenceMap ReplaceByNewestCopy(std::string damage);
    bool HasSeals();
    void AddSeals();
    void Prepare();
    PreferenceMap ReadAll();
    int64_t ReadNumber(const char* sql);
    void MoveAside(std::string_view reason);
    void CheckThatItCanBeFound() const;
    void WriteOne(const std::string& key, const PreferenceValue& value);

    Statement Compile(const char* sql);
    void Execute(const char* sql);
    int Check(int result) const;

    std::filesystem::path _path;
    std::optional<std::chrono::minutes> _restoredCopyTime;
    std::unique_ptr<sqlite3, Closer> _database;
    Statement _set;
    Statement _delete;
};

} // namespace Engine
