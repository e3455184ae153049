#include "Engine/Storage/PreferencesFile.h"

#include "Engine/Core/Log.h"
#include "Engine/Core/ScopeExit.h"

#include <sqlite3.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <fstream>
#include <vector>

namespace Engine {
namespace {

namespace fs = std::filesystem;

/// Trying again will not help, unlike with a full disk or a missing permission.
struct DamagedFile : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// SQLite itself would take a file of one byte for an empty database, and write over it. One whose header asks for a
/// later version it would only read.
bool IsOtherKindOfFile(const fs::path& path)
{
    constexpr std::string_view signature = "SQLite format 3";
    constexpr size_t VersionForWriting = 18;
    constexpr char WriteAheadLog = 2;
    std::string start(VersionForWriting + 1, '\0');
    std::ifstream file(path, std::ios::binary);
    file.read(start.data(), std::ssize(start));
    return file.gcount() > 0 && (!start.starts_with(signature) || start[VersionForWriting] > WriteAheadLog);
}

/// What SQLite may leave beside a file. The file itself goes last: a new one must never meet the journal of the old.
constexpr std::array FileSuffixes = {"-journal", "-wal", "-shm", ""};

/// Whether the reason lies outside of the file, and may pass.
bool IsTroubleAround(int result)
{
    switch (result & 0xFF) {
    case SQLITE_BUSY:
    case SQLITE_LOCKED:
    case SQLITE_PROTOCOL:
    case SQLITE_PERM:
    case SQLITE_READONLY:
    case SQLITE_CANTOPEN:
    case SQLITE_IOERR:
    case SQLITE_FULL:
    case SQLITE_NOMEM: return true;
    default: return false;
    }
}

/// The newest first.
std::array<fs::path, 2> CopiesOf(const fs::path& file)
{
    return {file.string() + ".copy", file.string() + ".older-copy"};
}

/// A file that is still being written. What has not been moved to its place when this goes is removed.
class NewCopy {
public:
    explicit NewCopy(const fs::path& file) : path(file.string() + ".new-copy") { Remove(); }
    ~NewCopy() { Remove(); }
    NewCopy(const NewCopy&) = delete;
    NewCopy& operator=(const NewCopy&) = delete;

    const fs::path path;

private:
    void Remove() const
    {
        std::error_code ignored;
        for (const char* suffix : FileSuffixes)
            fs::remove(path.string() + suffix, ignored);
    }
};

/// An empty file is a new database, but not if there are copies of what it held.
bool HasLostAll(const fs::path& file)
{
    std::error_code isMissing;
    return fs::file_size(file, isMissing) == 0 && !isMissing &&
           std::ranges::any_of(CopiesOf(file), [](const fs::path& copy) { return fs::exists(copy); });
}

/// A changed bit always changes it.
int64_t SealOf(std::string_view key, const PreferenceValue& value)
{
    uint64_t hash = 0xcbf29ce484222325; // FNV-1a
    const auto add = [&hash](std::string_view text) {
        for (const char letter : text)
            hash = (hash ^ static_cast<unsigned char>(letter)) * 0x100000001b3;
    };
    add(key);
    if (const int* number = std::get_if<int>(value.get()))
        add("=" + std::to_string(*number));
    else
        add(std::get<std::string>(*value));
    return static_cast<int64_t>(hash);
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

int Bind(sqlite3_stmt* statement, int index, int64_t number)
{
    return sqlite3_bind_int64(statement, index, number);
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
        values = ReplaceByNewestCopy(damage.what());
    }
    Prepare();
}

PreferencesFile::PreferencesFile(fs::path path) : _path(std::move(path))
{
    Open();
    Prepare();
}

void PreferencesFile::Prepare()
{
    _set = Compile("INSERT OR REPLACE INTO preferences(key, value, seal) VALUES(?, ?, ?)");
    _delete = Compile("DELETE FROM preferences WHERE key = ?");
}

PreferenceMap PreferencesFile::ReplaceByNewestCopy(std::string damage)
{
    const NewCopy fresh(_path);
    for (const fs::path& copy : CopiesOf(_path)) {
        if (!fs::exists(copy))
            continue;
        // The disk may be full. Then the next start must find the damaged file again, not none, which is a new game.
        fs::copy_file(copy, fresh.path);
        MoveAside(damage);
        fs::rename(fresh.path, _path);
        try {
            PreferenceMap values = Open();
            _restoredCopyTime = std::chrono::minutes(ReadNumber("PRAGMA user_version"));
            Log::Warning("'{}' takes its place.", copy.string());
            return values;
        } catch (const DamagedFile& error) {
            damage = error.what();
        }
    }
    MoveAside(damage);
    return Open();
}

PreferenceMap PreferencesFile::Open()
{
    if (IsOtherKindOfFile(_path) || HasLostAll(_path))
        throw DamagedFile(fmt::format("'{}': file is not a database", _path.string()));

    sqlite3* database = nullptr;
    const int result = sqlite3_open(_path.c_str(), &database);
    _database.reset(database);
    Check(result);
    sqlite3_busy_timeout(database, 250); // somebody may be looking at the file with another program

    // Until the file has proved sound, closing it must leave it as it was found.
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    // `value` has no type, so that a text of digits stays a text.
    Execute("CREATE TABLE IF NOT EXISTS preferences(key TEXT PRIMARY KEY NOT NULL, value NOT NULL, seal)");
    PreferenceMap values = ReadAll();
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 0, nullptr);
    AddSeals();

    // Something is saved in nearly every frame. With a write-ahead log, that need not wait for the disk each time.
    Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
    // A new log is opened only by the next reading, and until then a checkpoint fails.
    Execute("PRAGMA schema_version");
    return values;
}

bool PreferencesFile::HasSeals()
{
    return ReadNumber("SELECT count(*) FROM pragma_table_info('preferences') WHERE name = 'seal'") > 0;
}

void PreferencesFile::AddSeals()
{
    if (!HasSeals()) // the file of an earlier version
        Execute("ALTER TABLE preferences ADD COLUMN seal");
    // For who changes a value by hand.
    Execute("CREATE TRIGGER IF NOT EXISTS edited AFTER UPDATE OF key, value ON preferences "
            "BEGIN UPDATE preferences SET seal = NULL WHERE key = NEW.key; END");

    std::vector<std::pair<std::string, int64_t>> missing;
    const Statement rows = Compile("SELECT key, value FROM preferences WHERE seal IS NULL");
    while (Check(sqlite3_step(rows.get())) == SQLITE_ROW) {
        std::string key = TextIn(rows.get(), 0);
        const int64_t seal = SealOf(key, ValueIn(rows.get(), 1));
        missing.emplace_back(std::move(key), seal);
    }
    if (missing.empty())
        return;
    Execute("BEGIN IMMEDIATE");
    const Statement add = Compile("UPDATE preferences SET seal = ? WHERE key = ?");
    for (const auto& [key, seal] : missing) {
        Check(Bind(add.get(), 1, seal));
        Check(Bind(add.get(), 2, key));
        Check(sqlite3_step(add.get()));
        sqlite3_reset(add.get());
    }
    Execute("COMMIT");
}

PreferenceMap PreferencesFile::ReadAll()
{
    const Statement check = Compile("PRAGMA integrity_check(1)");
    Check(sqlite3_step(check.get()));
    if (TextIn(check.get(), 0) != "ok")
        throw DamagedFile(fmt::format("'{}': database disk image is malformed", _path.string()));

    PreferenceMap values;
    const Statement rows =
        Compile(HasSeals() ? "SELECT key, value, seal FROM preferences" : "SELECT key, value, NULL FROM preferences");
    while (Check(sqlite3_step(rows.get())) == SQLITE_ROW) {
        std::string key = TextIn(rows.get(), 0);
        PreferenceValue value = ValueIn(rows.get(), 1);
        if (sqlite3_column_type(rows.get(), 2) != SQLITE_NULL &&
            sqlite3_column_int64(rows.get(), 2) != SealOf(key, value))
            throw DamagedFile(fmt::format("'{}': the value of '{}' has changed by itself", _path.string(), key));
        values.emplace(std::move(key), std::move(value));
    }
    return values;
}

int64_t PreferencesFile::ReadNumber(const char* sql)
{
    const Statement row = Compile(sql);
    Check(sqlite3_step(row.get()));
    return sqlite3_column_int64(row.get(), 0);
}

void PreferencesFile::MoveAside(std::string_view reason)
{
    _database.reset();

    std::string aside;
    for (int number = 1; aside.empty() || fs::exists(aside); ++number)
        aside = fmt::format("{}.broken-{}", _path.string(), number);

    for (const char* suffix : FileSuffixes)
        if (fs::exists(_path.string() + suffix))
            fs::rename(_path.string() + suffix, aside + suffix);
    Log::Warning("The preferences can't be read ({}). The file is kept as '{}'.", reason, aside);
}

void PreferencesFile::WriteCopy(const PreferenceMap& values, std::chrono::minutes now) const
{
    CheckThatItCanBeFound();
    const NewCopy fresh(_path);
    {
        PreferencesFile copy(fresh.path);
        copy.Write({values});
        copy.Execute(fmt::format("PRAGMA user_version = {}", now.count()).c_str());
        copy.Sync();
    }
    const auto [newest, older] = CopiesOf(_path);
    if (fs::exists(newest))
        fs::rename(newest, older);
    fs::rename(fresh.path, newest);
}

/// SQLite would go on writing into a file that was deleted.
void PreferencesFile::CheckThatItCanBeFound() const
{
    int isGone = 0;
    sqlite3_file_control(_database.get(), "main", SQLITE_FCNTL_HAS_MOVED, &isGone);
    if (isGone)
        throw std::runtime_error(fmt::format("'{}' was deleted or moved", _path.string()));
}

void PreferencesFile::Write(const PreferenceChanges& changes)
{
    CheckThatItCanBeFound();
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
    if (value) {
        Check(std::visit([statement](const auto& content) { return Bind(statement, 2, content); }, *value));
        Check(Bind(statement, 3, SealOf(key, value)));
    }
    Check(sqlite3_step(statement));
}

void PreferencesFile::Sync()
{
    Execute("PRAGMA wal_checkpoint");
}

PreferencesFile::Statement PreferencesFile::Compile(const char* sql)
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
    if (IsTroubleAround(result))
        throw std::runtime_error(text);
    throw DamagedFile(text);
}

} // namespace Engine
