#pragma once

#include "Engine/Core/Ref.h"
#include "Engine/Core/Subject.h"
#include "Engine/Core/System.h"
#include "Engine/Storage/PreferenceChanges.h"

#include <vector>

namespace Engine {

class DataFolder;
class PreferencesWriter;

/// Integers and texts by key, which outlast the run: settings and saves.
///
/// Reading and writing happen in memory. All that a frame has changed goes to the file in one transaction after it, in
/// another thread; on pause and at the end, the program waits for that. Whenever it is killed, the file holds the state
/// of some finished frame. A write that fails is logged and tried again. Every few minutes, and at the end, the same
/// thread writes a copy beside the file.
class Preferences final : public System<Preferences> {
public:
    class Transaction;

    /// Under one of these stands what has happened to a damaged or lost file. Who has told the player deletes it.
    /// A copy has taken its place: when that was made.
    static constexpr std::string_view RestoredCopyKey = "RestoredCopyTime";
    /// Some of it may be missing: where the damaged file lies.
    static constexpr std::string_view DamagedFileKey = "DamagedFile";
    /// It had gone: where its newest copy lies.
    static constexpr std::string_view LostFileKey = "LostFile";
    /// Another file was put in its place during a run: where that lies now.
    static constexpr std::string_view ReplacedFileKey = "ReplacedFile";

    /// Reads "preferences.sqlite". A damaged file is kept aside, with a warning. If it can't be mended, its newest
    /// sound copy takes its place; without any, what can still be read of it.
    explicit Preferences(const DataFolder& folder);

    /// Without a file, for tests that do not restart.
    Preferences();
    ~Preferences() override;

    bool HasKey(std::string_view key) const;

    /// The fallback stands in for a missing key, and for a value of the other kind.
    int GetInt(std::string_view key, int fallback = 0) const;
    std::string GetString(std::string_view key, std::string_view fallback = "") const;

    /// Sorted.
    std::vector<std::string> Keys() const;

    void SetInt(std::string_view key, int value);
    void SetString(std::string_view key, std::string value);
    void DeleteKey(std::string_view key);
    /// The copies go too, unless something is set in the same frame.
    void DeleteAll();

    /// Waits until all so far is on the disk, and returns whether it is. This is slow, and cuts the frame's changes in
    /// two: saving does not need it.
    bool Flush();

    /// The newest changes could not be written so far.
    bool IsFailing() const;

    /// Makes the next copy after this frame. For what must not be lost even with the file.
    void CopySoon() { _nextCopyAt = 0; }

    /// For the rest of the run, writes change nothing. For saves that were replaced under a running game.
    void Freeze() { _frozen = true; }
    bool IsFrozen() const { return _frozen; }

    /// Every entry, for who keeps a copy. `OnChanged` tells what happens to them, also when a transaction is undone:
    /// the key, and its new value or null.
    const PreferenceMap& Values() const { return _values; }
    const Subject<std::string_view, PreferenceValue>& OnChanged() const { return _onChanged; }

private:
    /// How things stood when a transaction began.
    struct Savepoint {
        PreferenceMap values;
        PreferenceChanges changes;
    };

    template <class T>
    const T* FindOrNull(std::string_view key) const;
    template <class T>
    void Set(std::string_view key, T value);
    void NoteChange(std::string_view key, PreferenceValue value);
    void Restore(PreferenceMap values, const PreferenceChanges& undone);
    void HandOverChanges();
    void HandOverCopy();
    void OnDispose() override;

    PreferenceMap _values;
    PreferenceChanges _changes;
    std::vector<Savepoint> _savepoints;
    std::unique_ptr<PreferencesWriter> _writer;
    Subject<std::string_view, PreferenceValue> _onChanged{*this};
    bool _frozen = false;
    double _nextCopyAt;
};

/// Makes all writes from now on, whoever makes them, count together or not at all. They can be read back at once, but
/// none reaches the file before `Commit`, however many frames that takes. Without it they are undone when this object
/// goes. One transaction may lie inside another.
///
///     Preferences::Transaction transaction(preferences);
///     migrator.Run(); // may throw
///     transaction.Commit();
class Preferences::Transaction {
public:
    explicit Transaction(Preferences& preferences);
    Transaction(const Transaction&) = delete;
    ~Transaction() { RollBack(); }

    /// Whichever of the two comes first counts.
    void Commit() { Finish(true); }
    void RollBack() { Finish(false); }

private:
    void Finish(bool keep);

    Ref<Preferences> _preferences;
    size_t _depth;
};

} // namespace Engine
