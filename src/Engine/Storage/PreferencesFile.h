#pragma once

#include "Engine/Core/Clock.h"
#include "Engine/Storage/PreferenceChanges.h"

#include <filesystem>

struct sqlite3;
struct sqlite3_stmt;

namespace Engine {

/// The SQLite file behind the preferences: the table `preferences(key, value, seal)`. The seal shows damage that SQLite
/// overlooks; whoever changes a value by another program need not care. For one thread at a time.
/// Errors are `std::runtime_error`s that name the file and the reason.
class PreferencesFile {
public:
    /// Opens or makes the file and reads it into `values`. A damaged one is kept aside. If its seals can mend it,
    /// nothing is lost. Else its newest sound copy takes its place; without any, all that can still be read. Under a
    /// key of `Preferences` stands what may be missing.
    PreferencesFile(std::filesystem::path path, PreferenceMap& values);

    /// All or nothing. What is written survives the end of the process.
    void Write(const PreferenceChanges& changes);

    /// Waits for the disk, so that what is written survives a power cut too.
    void Sync();

    /// Writes a new copy beside the file, and keeps the one before it. It is made from memory, so no damage that the
    /// disk has done meanwhile gets into it.
    void WriteCopy(UtcTime now) const;

private:
    struct Closer {
        void operator()(sqlite3* database) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, Closer>;

    /// A new file with these values, which is on the disk when this returns.
    PreferencesFile(std::filesystem::path path, const PreferenceChanges& content);
    /// Only to read it. The query is that of SQLite's file addresses.
    PreferencesFile(std::filesystem::path path, std::string_view query);

    void Open();
    void Connect(const std::string& address);
    void Close();
    void ReplaceBy(PreferenceMap values);
    void FinishReplacement() const;
    void EnsureItIsInPlace();
    void Commit(const PreferenceChanges& changes);
    PreferenceMap Rescue() const;
    bool HasSeals();
    void AddSeals();
    Statement Rows(std::string_view order = "");
    /// Throws unless each value is sound, or was mended by its seal.
    PreferenceMap ReadAll(bool mend = false);
    static PreferenceMap ReadWhatIsLeft(const std::filesystem::path& path, std::string_view query);
    void WriteOne(const std::string& key, const PreferenceValue& value);

    Statement Compile(const std::string& sql);
    void Execute(const char* sql);
    int Check(int result) const;

    std::filesystem::path _path;
    /// What the file holds.
    PreferenceMap _values;
    std::unique_ptr<sqlite3, Closer> _database;
    Statement _set;
    Statement _delete;
};

} // namespace Engine
