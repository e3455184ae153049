#include "Engine/Storage/PreferencesFile.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/ScopeExit.h"

#include <sqlite3.h>

#include <fstream>

namespace Engine {
namespace {

namespace fs = std::filesystem;

/// Trying again will not help, unlike with a full disk or a missing permission.
struct DamagedFile : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// SQLite itself would take a file of one byte for an empty database, and write over it.
bool IsOtherKindOfFile(const fs::path& path)
{
    constexpr std::string_view signature = "SQLite format 3";
    std::string start(signature.size(), '\0');
    std::ifstream file(path, std::ios::binary);
    file.read(start.data(), std::ssize(start));
    return file.gcount() > 0 && start != signature;
}

std::string TextIn(sqlite3_stmt* row, int column)
{
    const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(row, column));
    return text ? std::string(text, sqlite3_column_bytes(row, column)) : std::string();
}

PreferenceValue ValueIn(sqlite3_stmt* row, int column)
{
    if (sqlite3_column_type(row, column) == SQLITE_INTEGER)
        return std::make_shared<PreferenceValue::element_type>(sqlite3_column_int(row, column));
    return std::make_shared<PreferenceValue::element_type>(TextIn(row, column));
}

int Bind(sqlite3_stmt* statement, int index, int number)
{
    return sqlite3_bind_int(statement, index, number);
}

int Bind(sqlite3_stmt* statement, int index, const std::string& text)
{
    return sqlite3_bind_text64(statement, index, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8);
}

} // namespace

void PreferencesFile::Closer::operator()(sqlite3* database) const
{
    sqlite3_close(database);
}

void PreferencesFile::Closer::operator()(sqlite3_stmt* statement) const
{
    sqlite3_finalize(statement);
}

PreferencesFile::PreferencesFile(fs::path path, PreferenceMap& values) : _path(std::move(path))
{
    try {
        values = Open();
    } catch (const DamagedFile& damage) {
        MoveAside(damage.what());
        values = Open();
    }
    _set = Prepare("INSERT OR REPLACE INTO preferences(key, value) VALUES(?, ?)");
    _delete = Prepare("DELETE FROM preferences WHERE key = ?");
}

PreferenceMap PreferencesFile::Open()
{
    if (IsOtherKindOfFile(_path))
        throw DamagedFile(fmt::format("'{}': file is not a database", _path.string()));

    sqlite3* database = nullptr;
    const int result = sqlite3_open(_path.c_str(), &database);
    _database.reset(database);
    Check(result);
    sqlite3_busy_timeout(database, 250); // somebody may be looking at the file with another program

    // Until the file has proved sound, closing it must leave it as it was found.
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    // `value` has no type, so that a text of digits stays a text.
    Execute("CREATE TABLE IF NOT EXISTS preferences(key TEXT PRIMARY KEY NOT NULL, value NOT NULL)");
    PreferenceMap values = ReadAll();
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 0, nullptr);

    // Something is saved in nearly every frame. With a write-ahead log, that need not wait for the disk each time.
    Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
    // A new log is opened only by the next reading, and until then a checkpoint fails.
    Execute("PRAGMA schema_version");
    return values;
}

PreferenceMap PreferencesFile::ReadAll()
{
    const Statement check = Prepare("PRAGMA integrity_check(1)");
    Check(sqlite3_step(check.get()));
    if (TextIn(check.get(), 0) != "ok")
        throw DamagedFile(fmt::format("'{}': database disk image is malformed", _path.string()));

    PreferenceMap values;
    const Statement rows = Prepare("SELECT key, value FROM preferences");
    while (Check(sqlite3_step(rows.get())) == SQLITE_ROW)
        values.emplace(TextIn(rows.get(), 0), ValueIn(rows.get(), 1));
    return values;
}

void PreferencesFile::MoveAside(std::string_view reason)
{
    _database.reset();

    std::string aside;
    for (int number = 1; aside.empty() || fs::exists(aside); ++number)
        aside = fmt::format("{}.broken-{}", _path.string(), number);

    // The file goes last: a new one must never meet the journal of the old.
    for (const char* suffix : {"-journal", "-wal", "-shm", ""})
        if (fs::exists(_path.string() + suffix))
            fs::rename(_path.string() + suffix, aside + suffix);
    Log::Warning("The preferences can't be read ({}). The file is kept as '{}', and a new one begun.", reason, aside);
}

void PreferencesFile::Write(const PreferenceChanges& changes)
{
    Execute("BEGIN IMMEDIATE");
    try {
        for (const auto& [key, value] : changes.values)
            WriteOne(key, value);
        Execute("COMMIT");
    } catch (...) {
        // This fails, harmlessly, after those errors that have rolled back already.
        sqlite3_exec(_database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

void PreferencesFile::WriteOne(const std::string& key, const PreferenceValue& value)
{
    sqlite3_stmt* statement = (value ? _set : _delete).get();
    const ScopeExit reset([statement] { sqlite3_reset(statement); });

    Check(Bind(statement, 1, key));
    if (value)
        Check(std::visit([statement](const auto& content) { return Bind(statement, 2, content); }, *value));
    Check(sqlite3_step(statement));
}

void PreferencesFile::Sync()
{
    Execute("PRAGMA wal_checkpoint");
}

PreferencesFile::Statement PreferencesFile::Prepare(const char* sql)
{
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(_database.get(), sql, -1, &statement, nullptr));
    return Statement(statement);
}

void PreferencesFile::Execute(const char* sql)
{
    Check(sqlite3_exec(_database.get(), sql, nullptr, nullptr, nullptr));
}

int PreferencesFile::Check(int result) const
{
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE)
        return result;

    const std::string text = fmt::format("'{}': {}", _path.string(), sqlite3_errmsg(_database.get()));
    if (result == SQLITE_NOTADB || result == SQLITE_CORRUPT)
        throw DamagedFile(text);
    throw std::runtime_error(text);
}

} // namespace Engine
