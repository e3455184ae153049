#pragma once

#include "Game/Services/Saves/CustomPrefs.h"

#include <functional>
#include <optional>

namespace Game {

/// A record of the saves. It is read at its first use, and what was edited in a frame is written once, at that frame's
/// `FramePoint::Save`. So whatever moves value between two records within a frame is whole after any kill.
///
///     SaveRecord<RentSaveData> _save{prefs, PrefsKeys::RENT};
///
///     _save.Edit().Owed[cell] = 0;
///     _inventory.Add(dollars, owed);
///
/// An edit is also written when the record goes, and before anybody touches its key through `CustomPrefs`.
template <class T>
class SaveRecord final : EditedRecord {
public:
    /// The key must outlive it. `mirror` is for a record that follows live state: it fills the record just before that
    /// is written, and its owner only calls `MarkEdited`. Declare such a record after the members that it reads.
    SaveRecord(CustomPrefs& prefs, std::string_view key, std::function<void(T&)> mirror = {})
        : EditedRecord(prefs, key), _mirror(std::move(mirror))
    {
    }
    ~SaveRecord() { WriteIfEdited(); }

    const T& Read() const { return Loaded(); }

    /// Don't keep the reference: a change in a later frame would not be written.
    T& Edit()
    {
        MarkEdited();
        return Loaded();
    }

    /// For filling in what a reader would assume anyway. That is no reason to write: it goes along with the next edit.
    T& FillIn() { return Loaded(); }

    void MarkEdited()
    {
        Loaded();
        NoteEdit();
    }

    /// After somebody else has replaced the stored text. References from `Read` are void.
    void Reload()
    {
        WriteIfEdited();
        _record.reset();
    }

private:
    T& Loaded() const
    {
        if (!_record)
            _record = _prefs.GetObject<T>(_key);
        return *_record;
    }

    void Write() override
    {
        if (_mirror)
            _mirror(*_record);
        _prefs.SetObject(_key, *_record);
    }

    std::function<void(T&)> _mirror;
    mutable std::optional<T> _record;
};

} // namespace Game
