#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/Prelude.h"

#include <boost/describe.hpp>

#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <thread>
#include <variant>
#include <vector>

namespace Game {

struct StorePrefsEntry {
    std::string Key;
    /// "int" or "string".
    std::string Type;
    std::string Value;
};
BOOST_DESCRIBE_STRUCT(StorePrefsEntry, (), (Key, Type, Value))

/// A snapshot of the preferences, as it stands in its file.
struct StorePrefsData {
    std::vector<StorePrefsEntry> _entries;

    /// An entry that exists keeps its type.
    void SetValue(const std::string& key, const std::string& type, const std::string& value);
    void DeleteKey(const std::string& key);
    void DeleteAll() { _entries.clear(); }
};
BOOST_DESCRIBE_STRUCT(StorePrefsData, (), (_entries))

struct StorePrefsSetValueCommand : StorePrefsEntry {};

struct StorePrefsDeleteKeyCommand {
    std::string Key;
};

struct StorePrefsDeleteAllKeysCommand {};

using StorePrefsModifierCommand =
    std::variant<StorePrefsSetValueCommand, StorePrefsDeleteKeyCommand, StorePrefsDeleteAllKeysCommand>;

/// Named snapshots of all preferences, as files in "CustomPrefs" in the data folder. They are taken from a journal, a
/// copy of the store that a thread keeps in "Current/Current.json". One is loaded at the next start, never under a
/// running game.
///
/// A name becomes a path: an empty one, and one with "/" or a control character, is an `std::invalid_argument`.
class DebugPrefs final : public BaseDisposable {
public:
    /// Older builds kept the journal there.
    static constexpr std::string_view CUSTOM_PREFS_SAVE_KEY_OLD = "CustomPrefsSaveKey";
    static constexpr std::string_view SAVE_FILE_TO_LOAD_KEY = "SaveToLoad";

    /// Makes the folder, and does no more until `Initialize`.
    DebugPrefs();

    /// Before anybody reads a save. Loads the marked snapshot, all of it or nothing, and starts the journal.
    void Initialize();

    std::vector<std::string> GetAllSaves() const;
    /// These two replace a snapshot of that name.
    void CreateSaveFile(const std::string& saveName);
    void CreateSaveFile(const std::string& saveName, std::string_view content) const;
    void MarkSaveFileForLoadNextLaunch(const std::string& saveName) const;
    void DeleteSaveFile(const std::string& saveName) const;

    /// For the journal, from any thread.
    void AddCommand(StorePrefsModifierCommand command);

private:
    void OnDispose() override { _journal = {}; }

    std::filesystem::path PathOf(const std::string& saveName) const;
    void LoadMarkedSnapshot() const;
    void KeepJournal(const std::stop_token& stop);
    /// Catches up with the commands, and gives the text.
    std::string Serialize();

    const std::filesystem::path _folder;

    std::mutex _commandsMutex;
    std::condition_variable_any _commandAdded;
    std::vector<StorePrefsModifierCommand> _commands;
    bool _isJournalStale = false;

    /// Taken before the other one, and held while the text is made: a frame that adds a command never waits for that.
    std::mutex _dataMutex;
    StorePrefsData _data;

    std::jthread _journal;
};

} // namespace Game
