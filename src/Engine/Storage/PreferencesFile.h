#pragma once

#include "Engine/Storage/PreferenceChanges.h"

#include <filesystem>

struct sqlite3;
struct sqlite3_stmt;

namespace Engine {

/// The SQLite file behind the preferences: the table `preferences(key, value)`. For one thread at a time.
/// Errors are `std::runtime_error`s that name the file and the reason.
class PreferencesFile {
public:
    /// Opens or makes the file and reads it into `values`. One that is no sound database is moved aside first.
    PreferencesFile(std::filesystem::path path, PreferenceMap& values);

    /// All or nothing. What is written survives the end of the process.
    void Write(const PreferenceChanges& changes);

    /// Waits for the disk, so that what is written survives a power cut too.
    void Sync();

private:
    struct Closer {
        void operator()(sqlite3* database) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, Closer>;

    PreferenceMap Open();
    PreferenceMap ReadAll();
    void MoveAside(std::string_view reason);
    void WriteOne(const std::string& key, const PreferenceValue& value);

    Statement Prepare(const char* sql);
    void Execute(const char* sql);
    int Check(int result) const;

    std::filesystem::path _path;
    std::unique_ptr<sqlite3, Closer> _database;
    Statement _set;
    Statement _delete;
};

} // namespace Engine
