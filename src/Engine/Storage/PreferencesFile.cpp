#include "Engine/Storage/PreferencesFile.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/ScopeExit.h"
#include "Engine/Net/Url.h"
#include "Engine/Records/Dates.h"
#include "Engine/Storage/Preferences.h"

#include <sqlite3.h>

#include <algorithm>
#include <array>
#include <cstring>
#include <optional>
#include <vector>

namespace Engine {
namespace {

namespace fs = std::filesystem;

/// Trying again will not help, unlike with a full disk or a missing permission.
struct DamagedFile : std::runtime_error {
    using std::runtime_error::runtime_error;
};

/// What SQLite may leave beside a file. The file itself goes last: a new one must never meet the journal of the old.
constexpr std::array FileSuffixes = {"-journal", "-wal", "-shm", ""};

/// Whether the reason lies outside of the file, and may pass. A place that the disk can't read will not come back.
bool IsTroubleAround(int result)
{
    if (result == SQLITE_IOERR_READ || result == SQLITE_IOERR_CORRUPTFS)
        return false;
    switch (result & 0xFF) {
    case SQLITE_BUSY:
    case SQLITE_LOCKED:
    case SQLITE_PROTOCOL:
    case SQLITE_PERM:
    case SQLITE_READONLY:
    case SQLITE_CANTOPEN:
    case SQLITE_IOERR:
    case SQLITE_FULL:
    case SQLITE_CONSTRAINT: // by a trigger of somebody else
    case SQLITE_NOMEM: return true;
    default: return false;
    }
}

fs::path Beside(const fs::path& file, std::string_view suffix)
{
    return file.string() + std::string(suffix);
}

constexpr std::string_view NewestCopy = ".copy";
constexpr std::string_view OlderCopy = ".older-copy";
/// A finished file that is about to take the place of the damaged one.
constexpr std::string_view Successor = ".successor";

/// How SQLite is to open a finished file that nobody else uses: it has no log, and needs no lock.
constexpr std::string_view AtRest = "mode=ro&immutable=1";

/// Those that exist, the newest first.
std::vector<fs::path> CopiesOf(const fs::path& file)
{
    std::vector<fs::path> copies{Beside(file, NewestCopy), Beside(file, OlderCopy)};
    std::erase_if(copies, [](const fs::path& copy) { return !fs::exists(copy); });
    return copies;
}

void Remove(const fs::path& file)
{
    std::error_code ignored;
    for (const char* suffix : FileSuffixes)
        fs::remove(Beside(file, suffix), ignored);
}

void MoveAside(const fs::path& file)
{
    const fs::path aside = PlaceAside(file);
    for (const char* suffix : FileSuffixes)
        if (fs::exists(Beside(file, suffix)))
            fs::rename(Beside(file, suffix), Beside(aside, suffix));
    Log::Warning("'{}' is kept as '{}'.", file.string(), aside.string());
}

/// A file that is still being written. What has not been moved to its place when this goes is removed.
class NewCopy {
public:
    explicit NewCopy(const fs::path& file) : path(Beside(file, ".new-copy")) { Remove(path); }
    ~NewCopy() { Remove(path); }
    NewCopy(const NewCopy&) = delete;
    NewCopy& operator=(const NewCopy&) = delete;

    const fs::path path;
};

PreferenceValue ToValue(std::string text)
{
    return std::make_shared<PreferenceValue::element_type>(std::move(text));
}

// FNV-1a. A changed bit always changes it.
constexpr uint64_t EmptySeal = 0xcbf29ce484222325;
constexpr uint64_t SealFactor = 0x100000001b3;

uint64_t AddToSeal(uint64_t seal, char letter)
{
    return (seal ^ static_cast<unsigned char>(letter)) * SealFactor;
}

int64_t SealOf(std::string_view key, const PreferenceValue& value)
{
    const int* number = std::get_if<int>(value.get());
    uint64_t seal = EmptySeal;
    for (const char letter : key)
        seal = AddToSeal(seal, letter);
    for (const char letter : number ? "=" + std::to_string(*number) : std::get<std::string>(*value))
        seal = AddToSeal(seal, letter);
    return static_cast<int64_t>(seal);
}

/// If one letter has changed, the seal tells where, and what it was: only there do the seal of what stands before it
/// and the final seal, taken back over what stands behind it, differ by a single letter.
std::string MendedBySeal(std::string text, int64_t finalSeal)
{
    constexpr uint64_t Inverse = 0xce965057aff6957b;
    static_assert(SealFactor * Inverse == 1);

    std::vector<uint64_t> sealsBefore{EmptySeal};
    for (const char letter : text)
        sealsBefore.push_back(AddToSeal(sealsBefore.back(), letter));
    auto seal = static_cast<uint64_t>(finalSeal);
    for (size_t i = text.size(); i-- > 0;) {
        seal *= Inverse;
        if (const uint64_t letter = seal ^ sealsBefore[i]; letter <= 0xFF) {
            text[i] = static_cast<char>(letter);
            break;
        }
        seal ^= static_cast<unsigned char>(text[i]);
    }
    return text;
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
    return ToValue(TextIn(row, column));
}

/// A row of `PreferencesFile::Rows`.
struct Entry {
    explicit Entry(sqlite3_stmt* row) : key(TextIn(row, 0)), value(ValueIn(row, 1))
    {
        if (sqlite3_column_type(row, 2) != SQLITE_NULL)
            seal = sqlite3_column_int64(row, 2);
    }

    bool IsSound() const { return !seal || *seal == SealOf(key, value); }

    void Mend()
    {
        const auto* text = std::get_if<std::string>(value.get());
        if (!text || IsSound())
            return;
        const std::string mended = MendedBySeal(key + *text, *seal);
        key = mended.substr(0, key.size());
        value = ToValue(mended.substr(key.size()));
    }

    std::string key;
    PreferenceValue value;
    std::optional<int64_t> seal;
};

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
    // A link whose disk is missing is neither a lost file nor the place for a new one.
    if (fs::is_symlink(_path) && !fs::exists(_path))
        throw std::runtime_error(fmt::format("'{}': {}", fs::read_symlink(_path).string(), std::strerror(ENOENT)));
    FinishReplacement();
    const std::vector<fs::path> copies = CopiesOf(_path);
    if (!fs::exists(_path) && !copies.empty()) {
        ReplaceBy({{std::string(Preferences::LostFileKey), ToValue(PlaceAside(copies.front()))}});
    } else {
        try {
            Open();
        } catch (const DamagedFile& damage) {
            Log::Warning("The preferences can't be used as they are ({}).", damage.what());
            ReplaceBy(Rescue());
        }
    }
    values = _values;
}

PreferencesFile::PreferencesFile(fs::path path, const PreferenceChanges& content) : _path(std::move(path))
{
    Open();
    Write(content);
    Sync();
}

PreferencesFile::PreferencesFile(fs::path path, std::string_view query) : _path(std::move(path))
{
    Connect(fmt::format("file:{}?{}", PercentEncode(_path.string(), "/"), query));
    Execute("PRAGMA writable_schema = ON"); // else nothing reads if the trigger or the index is damaged
}

/// Nothing is moved before all is ready, for the disk may be full. Then the next start must find the damaged file
/// again, not none, which is a new game.
void PreferencesFile::ReplaceBy(PreferenceMap values)
{
    const fs::path successor = Beside(_path, Successor);
    // During play it is the player's, who wants to go back to it, but has not quit first.
    const bool isOfPlayer = _delete && fs::exists(successor);
    if (isOfPlayer)
        values[std::string(Preferences::ReplacedFileKey)] = ToValue(PlaceAside(successor));
    const NewCopy fresh(_path);
    PreferencesFile(fresh.path, PreferenceChanges{values});
    Close();
    if (isOfPlayer)
        MoveAside(successor);
    fs::rename(fresh.path, successor);
    FinishReplacement();
    Open();
}

/// A kill may come between any two of these steps. Then the next start goes on with them.
void PreferencesFile::FinishReplacement() const
{
    const fs::path successor = Beside(_path, Successor);
    if (!fs::exists(successor))
        return;
    if (ReadWhatIsLeft(successor, AtRest).contains(Preferences::LostFileKey)) // a new game: its copies come here
        std::ranges::for_each(CopiesOf(_path), MoveAside);
    if (fs::exists(_path))
        MoveAside(_path);
    else
        Remove(_path); // the log of a file that has gone
    fs::rename(successor, _path);
}

PreferenceMap PreferencesFile::Rescue() const
{
    std::vector<std::pair<fs::path, std::string_view>> files{{_path, "mode=ro"}};
    for (const fs::path& copy : CopiesOf(_path))
        files.emplace_back(copy, AtRest);
    for (const auto& [file, query] : files) {
        try {
            PreferenceMap values = PreferencesFile(file, query).ReadAll(true);
            Log::Warning("All that '{}' holds goes into a new file.", file.string());
            return values;
        } catch (const std::exception& error) {
            Log::Warning("Not all can be rescued ({}).", error.what());
        }
    }

    PreferenceMap values;
    for (const auto& [file, query] : files)
        values.merge(ReadWhatIsLeft(file, query));
    values.erase(std::string(Preferences::RestoredCopyKey));
    values[std::string(Preferences::DamagedFileKey)] = ToValue(PlaceAside(_path));
    return values;
}

void PreferencesFile::Connect(const std::string& address)
{
    sqlite3* database = nullptr;
    const int result = sqlite3_open_v2(address.c_str(), &database,
                                       SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_URI, nullptr);
    _database.reset(database);
    Check(result);
    sqlite3_busy_timeout(database, 250); // somebody may be looking at the file with another program
    // Until the file has proved sound, closing it must leave it as it was found.
    sqlite3_db_config(database, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
}

void PreferencesFile::Close()
{
    _set.reset();
    _delete.reset();
    _database.reset();
}

void PreferencesFile::Open()
{
    Connect(_path.string());
    // Beside copies, a file without the table is no new one, but damaged or another program's.
    if (CopiesOf(_path).empty()) {
        // `value` has no type, so that a text of digits stays a text.
        Execute("CREATE TABLE IF NOT EXISTS preferences(key TEXT PRIMARY KEY NOT NULL, value NOT NULL, seal)");
    }
    _values = ReadAll();
    // By its permissions, as from a backup, or by a damaged byte that asks for a later SQLite.
    if (sqlite3_db_readonly(_database.get(), "main"))
        throw DamagedFile(fmt::format("'{}': is write-protected", _path.string()));
    sqlite3_db_config(_database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 0, nullptr);
    AddSeals();

    // Something is saved in nearly every frame. With a write-ahead log, that need not wait for the disk each time.
    Execute("PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL");
    // A new log is opened only by the next reading, and until then a checkpoint fails.
    Execute("PRAGMA schema_version");

    _set = Compile("INSERT OR REPLACE INTO preferences(key, value, seal) VALUES(?, ?, ?)");
    _delete = Compile("DELETE FROM preferences WHERE key = ?");
}

bool PreferencesFile::HasSeals()
{
    const Statement column = Compile("SELECT 1 FROM pragma_table_info('preferences') WHERE name = 'seal'");
    return Check(sqlite3_step(column.get())) == SQLITE_ROW;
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

PreferencesFile::Statement PreferencesFile::Rows(std::string_view order)
{
    return Compile(fmt::format("SELECT key, value, {} FROM preferences {}", HasSeals() ? "seal" : "NULL", order));
}

PreferenceMap PreferencesFile::ReadAll(bool mend)
{
    const Statement check = Compile("PRAGMA integrity_check(1)");
    Check(sqlite3_step(check.get()));
    if (TextIn(check.get(), 0) != "ok")
        throw DamagedFile(fmt::format("'{}': database disk image is malformed", _path.string()));

    PreferenceMap values;
    const Statement rows = Rows();
    while (Check(sqlite3_step(rows.get())) == SQLITE_ROW) {
        Entry entry(rows.get());
        if (mend)
            entry.Mend();
        if (!entry.IsSound())
            throw DamagedFile(fmt::format("'{}': the value of '{}' has changed by itself", _path.string(), entry.key));
        values.emplace(std::move(entry.key), std::move(entry.value));
    }
    if (values.empty() && !CopiesOf(_path).empty()) // `Commit` would have removed them
        throw DamagedFile(fmt::format("'{}': holds no saved game", _path.string()));
    return values;
}

/// Each way through the table ends at damage that SQLite can't pass.
PreferenceMap PreferencesFile::ReadWhatIsLeft(const fs::path& path, std::string_view query)
{
    PreferenceMap values;
    for (const char* order : {"ASC", "DESC"}) {
        try {
            PreferencesFile file(path, query);
            const Statement rows = file.Rows(fmt::format("NOT INDEXED ORDER BY rowid {}", order));
            while (file.Check(sqlite3_step(rows.get())) == SQLITE_ROW) {
                Entry entry(rows.get());
                entry.Mend();
                values.emplace(std::move(entry.key), std::move(entry.value));
            }
        } catch (const std::exception&) {
            // It was logged when the file was found damaged.
        }
    }
    return values;
}

void PreferencesFile::WriteCopy(UtcTime now) const
{
    if (_values.empty())
        return;
    PreferenceMap values = _values;
    values[std::string(Preferences::RestoredCopyKey)] = ToValue(FormatIsoTime(now));
    const NewCopy fresh(_path);
    PreferencesFile(fresh.path, PreferenceChanges{values});

    const fs::path newest = Beside(_path, NewestCopy);
    if (fs::exists(newest))
        fs::rename(newest, Beside(_path, OlderCopy));
    fs::rename(fresh.path, newest);
}

/// SQLite would go on writing into a file that was deleted, moved or replaced.
void PreferencesFile::EnsureItIsInPlace()
{
    bool isReplaced = false;
    if (_delete) { // else the last attempt to open a new one has failed half-way
        int isGone = 0;
        sqlite3_file_control(_database.get(), "main", SQLITE_FCNTL_HAS_MOVED, &isGone);
        if (!isGone)
            return;
        Execute("PRAGMA wal_checkpoint(TRUNCATE)"); // the log must not be taken for that of the file that is there now
        isReplaced = fs::exists(_path);
    }
    PreferenceMap values = _values;
    if (isReplaced) // by a game that he has played elsewhere, or put back by hand
        values[std::string(Preferences::ReplacedFileKey)] = ToValue(PlaceAside(_path));
    ReplaceBy(values);
    Log::Warning("'{}' was deleted, moved or replaced, and is written anew.", _path.string());
}

void PreferencesFile::Write(const PreferenceChanges& changes)
{
    EnsureItIsInPlace();
    try {
        Commit(changes);
    } catch (const DamagedFile& damage) {
        Log::Warning("All preferences go from memory into a new file ({}).", damage.what());
        ReplaceBy(_values);
        Commit(changes);
    }
}

void PreferencesFile::Commit(const PreferenceChanges& changes)
{
    PreferenceMap values = _values;
    Execute("BEGIN IMMEDIATE");
    try {
        for (const auto& [key, value] : changes.values) {
            WriteOne(key, value);
            if (value)
                values[key] = value;
            else
                values.erase(key);
        }
        if (values.empty()) // deleted on purpose: no copy may bring it back
            std::ranges::for_each(CopiesOf(_path), Remove);
        Execute("COMMIT");
    } catch (...) {
        // This fails, harmlessly, after those errors that have rolled back already.
        sqlite3_exec(_database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
    _values = std::move(values);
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
    EnsureItIsInPlace();
    Execute("PRAGMA wal_checkpoint");
}

PreferencesFile::Statement PreferencesFile::Compile(const std::string& sql)
{
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(_database.get(), sql.c_str(), -1, &statement, nullptr));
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

    const bool isOfSystem = (result & 0xFF) == SQLITE_IOERR || (result & 0xFF) == SQLITE_CANTOPEN;
    const int reason = isOfSystem ? sqlite3_system_errno(_database.get()) : 0;
    const std::string text =
        fmt::format("'{}': {}", _path.string(), reason ? std::strerror(reason) : sqlite3_errmsg(_database.get()));
    if (IsTroubleAround(sqlite3_extended_errcode(_database.get())))
        throw std::runtime_error(text);
    throw DamagedFile(text);
}

} // namespace Engine
