/*
 * Keeps a copy of the preferences in memory and on disk, from which named snapshots are written,
 * and puts a marked snapshot back at the start. Changes come in as commands through AddCommand,
 * which only queues them. Serialize applies the queue to the copy and turns it into JSON, both for
 * the journal thread and for CreateSaveFile. Initialize has to load the mark first, then queue all
 * present values, then subscribe to changes and start the thread, so that the journal begins as a
 * full copy of what the game will read.
 */
#include "Game/Debug/Saves/DebugPrefs.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/Json.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/Preferences.h"

#include <algorithm>
#include <charconv>
#include <fstream>

namespace Game {

namespace fs = std::filesystem;

namespace {

constexpr const char* IntType = "int";
constexpr const char* TextType = "string";
constexpr const char* Extension = ".json";
// The game changes some save in most frames, and the journal is written whole.
constexpr std::chrono::seconds JournalPause{1};

// No value means that the key was deleted. A number is stored as text with its type beside it: 7
// under "A" becomes the entry A, int, 7.
StorePrefsModifierCommand CommandFor(std::string_view key, const PreferenceValue& value)
{
    // A snapshot that held the mark would load another at the start after its own.
    if (!value || key == DebugPrefs::SAVE_FILE_TO_LOAD_KEY)
        return StorePrefsDeleteKeyCommand{std::string(key)};
    if (const int* number = std::get_if<int>(value.get()))
        return StorePrefsSetValueCommand{{std::string(key), IntType, std::to_string(*number)}};
    return StorePrefsSetValueCommand{{std::string(key), TextType, std::get<std::string>(*value)}};
}

void Apply(const StorePrefsSetValueCommand& command, StorePrefsData& data)
{
    // SetValue leaves the type of an existing entry alone, so one of another type has to go first.
    // If "A" turned from the integer 5 into the text "x", it would otherwise be stored as an int
    // "x", which IntegerOf refuses.
    std::erase_if(data._entries,
                  [&](const StorePrefsEntry& entry) { return entry.Key == command.Key && entry.Type != command.Type; });
    data.SetValue(command.Key, command.Type, command.Value);
}

void Apply(const StorePrefsDeleteKeyCommand& command, StorePrefsData& data)
{
    data.DeleteKey(command.Key);
}

void Apply(const StorePrefsDeleteAllKeysCommand&, StorePrefsData& data)
{
    data.DeleteAll();
}

int IntegerOf(const StorePrefsEntry& entry)
{
    int number = 0;
    const char* end = entry.Value.data() + entry.Value.size();
    // The whole text has to be a number that fits: "-5" passes, while "", "12a" and "99999999999"
    // throw.
    if (const auto read = std::from_chars(entry.Value.data(), end, number); read.ec != std::errc() || read.ptr != end)
        throw std::runtime_error(fmt::format("'{}' should be an integer, but is '{}'", entry.Key, entry.Value));
    return number;
}

void ReplaceAll(Preferences& preferences, const StorePrefsData& snapshot)
{
    // Whatever throws before Commit leaves the old preferences in force. Entries of an unknown
    // type are skipped, so a snapshot with nothing else counts as empty below.
    Preferences::Transaction transaction(preferences);
    preferences.DeleteAll();
    for (const StorePrefsEntry& entry : snapshot._entries) {
        if (entry.Type == IntType)
            preferences.SetInt(entry.Key, IntegerOf(entry));
        else if (entry.Type == TextType)
            preferences.SetString(entry.Key, entry.Value);
    }
    if (preferences.Values().empty())
        throw std::runtime_error("It holds nothing, and would only wipe the game");
    transaction.Commit();
}

void WriteJournal(const fs::path& folder, const std::string& text)
{
    const fs::path draft = folder / "CurrentWrite.json";
    std::ofstream file(draft, std::ios::binary);
    // A text that can't be written in full throws here, before the last good journal is touched.
    // The flush is needed because the draft is still open when it is copied.
    if (!(file << text).flush())
        throw std::runtime_error(fmt::format("Can't write '{}'", draft.string()));
    fs::copy_file(draft, folder / "Current.json", fs::copy_options::overwrite_existing);
}

} // namespace

void StorePrefsData::SetValue(const std::string& key, const std::string& type, const std::string& value)
{
    if (const auto entry = std::ranges::find(_entries, key, &StorePrefsEntry::Key); entry != _entries.end())
        entry->Value = value;
    else
        _entries.push_back({key, type, value});
}

void StorePrefsData::DeleteKey(const std::string& key)
{
    if (const auto entry = std::ranges::find(_entries, key, &StorePrefsEntry::Key); entry != _entries.end())
        _entries.erase(entry);
}

DebugPrefs::DebugPrefs() : _folder(DataFolder::Current().Path() / "CustomPrefs")
{
    // A player's game must start without it.
    std::error_code ignored;
    fs::create_directories(_folder / "Current", ignored);
}

void DebugPrefs::Initialize()
{
    LoadMarkedSnapshot();

    Preferences& preferences = Preferences::Current();
    // Done after the loading, since a snapshot may bring the old key back, and before the values
    // are copied, so that the journal doesn't get it.
    preferences.DeleteKey(CUSTOM_PREFS_SAVE_KEY_OLD);
    for (const auto& [key, value] : preferences.Values())
        AddCommand(CommandFor(key, value));
    preferences.OnChanged().Subscribe(
        *this, [this](std::string_view key, const PreferenceValue& value) { AddCommand(CommandFor(key, value)); });
    _journal = std::jthread([this](const std::stop_token& stop) { KeepJournal(stop); });
}

void DebugPrefs::LoadMarkedSnapshot() const
{
    Preferences& preferences = Preferences::Current();
    const std::string name = preferences.GetString(SAVE_FILE_TO_LOAD_KEY);
    if (name.empty())
        return;
    Guarded(fmt::format("Loading the snapshot {}", ToJson(name)), [&] {
        if (const fs::path file = PathOf(name); fs::exists(file))
            ReplaceAll(preferences, FromJson<StorePrefsData>(ReadFile(file), file.string()));
    });
    // Removed after the loading, so that a mark inside the snapshot goes too, and also if the file
    // doesn't exist. The flush puts this on record at once, or the next start could load the
    // snapshot again.
    preferences.DeleteKey(SAVE_FILE_TO_LOAD_KEY);
    preferences.Flush();
}

std::vector<std::string> DebugPrefs::GetAllSaves() const
{
    std::vector<std::string> names;
    // The folder "Current" has no such extension and is left out. The order is whatever the file
    // system gives.
    for (const fs::directory_entry& entry : fs::directory_iterator(_folder))
        if (const std::string name = entry.path().filename(); name.ends_with(Extension))
            names.push_back(name.substr(0, name.rfind(Extension)));
    return names;
}

void DebugPrefs::CreateSaveFile(const std::string& saveName)
{
    // Comes before Serialize, so that preferences changed at the save point are already queued and
    // get into the snapshot.
    FrameLoop::PassSavePoint();
    CreateSaveFile(saveName, Serialize());
}

void DebugPrefs::CreateSaveFile(const std::string& saveName, std::string_view content) const
{
    WriteFile(PathOf(saveName), content);
}

// Only notes the name, and LoadMarkedSnapshot does the rest at the next start. An unfit name is
// refused now, while the tester can still see why.
void DebugPrefs::MarkSaveFileForLoadNextLaunch(const std::string& saveName) const
{
    (void)PathOf(saveName);
    if (Preferences::Current().IsFrozen())
        throw std::runtime_error("Another save has been applied already: restart the game first");
    Preferences::Current().SetString(SAVE_FILE_TO_LOAD_KEY, saveName);
}

void DebugPrefs::DeleteSaveFile(const std::string& saveName) const
{
    fs::remove(PathOf(saveName));
}

fs::path DebugPrefs::PathOf(const std::string& saveName) const
{
    // The byte is unsigned because in a signed char the bytes of non-ASCII UTF-8 letters are
    // negative, and would pass for control characters.
    const auto isUnfit = [](unsigned char byte) { return byte == '/' || byte < ' ' || byte == 0x7F; };
    if (saveName.empty() || std::ranges::any_of(saveName, isUnfit))
        throw std::invalid_argument("A name can't be empty, or hold a slash or a control character");
    return _folder / (saveName + Extension);
}

void DebugPrefs::AddCommand(StorePrefsModifierCommand command)
{
    const std::lock_guard lock(_commandsMutex);
    _commands.push_back(std::move(command));
    // Only the first command since the last round wakes the thread, as later ones find the flag
    // already set.
    if (!std::exchange(_isJournalStale, true))
        _commandAdded.notify_one();
}

void DebugPrefs::KeepJournal(const std::stop_token& stop)
{
    std::unique_lock lock(_commandsMutex);
    // On a stop request this returns what the condition says, so changes still waiting are written
    // once more before the loop ends.
    while (_commandAdded.wait(lock, stop, [this] { return _isJournalStale; })) {
        // Cleared before the lock is let go, so a command that comes during the writing sets it
        // again and gets a round of its own. The lock must be free by then, since Serialize takes
        // it too.
        _isJournalStale = false;
        lock.unlock();
        Guarded("Writing the journal of the preferences", [this] { WriteJournal(_folder / "Current", Serialize()); });
        lock.lock();
        // The condition is never true, so new commands don't cut the pause short, and only a stop
        // does. A hundred changes within that second make one write.
        _commandAdded.wait_for(lock, stop, JournalPause, [] { return false; });
    }
}

std::string DebugPrefs::Serialize()
{
    // Held from the taking of the commands to the end, or a second caller could apply a later
    // batch before an earlier one.
    const std::lock_guard dataLock(_dataMutex);
    std::vector<StorePrefsModifierCommand> commands;
    {
        const std::lock_guard lock(_commandsMutex);
        commands.swap(_commands);
    }
    for (const StorePrefsModifierCommand& command : commands)
        std::visit([this](const auto& kind) { Apply(kind, _data); }, command);
    return ToJson(_data);
}

} // namespace Game
