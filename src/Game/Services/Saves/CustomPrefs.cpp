/*
 * Stores integers, texts and records in the preferences, and keeps two lists of pending work:
 * `_edited` for records changed in memory but not yet written, and `_dirtyKeys` for stored ones
 * still to be uploaded. Edits are written at each save point, at disposal, and before their key is
 * accessed as text, so a reader never gets a stale one. A text that can't be read is first copied
 * aside, then read in parts, and its key is deleted only if that fails too.
 */
#include "Game/Services/Saves/CustomPrefs.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Records/SoundParts.h"
#include "Engine/Storage/Preferences.h"

#include <algorithm>

namespace Game {
namespace {

// The reader would take it for an empty list or map, and nobody would hear of the loss.
bool IsJsonNull(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n";
    const size_t first = text.find_first_not_of(blanks);
    // For ' null ' the first letter is at 1 and the last at 4, which gives a length of 4. A text
    // of blanks alone is not null.
    return first != text.npos && text.substr(first, text.find_last_not_of(blanks) + 1 - first) == "null";
}

/// Says whether it was worth it. What is left takes the place of the stored text.
bool TryReadSoundParts(CustomPrefs& prefs, std::string_view key, std::string_view text, const Type& type, void* record)
{
    std::vector<std::string> damage;
    try {
        CopyValue(type, record, CreateValue(type).get()); // the first attempt has left something in it
        damage = ReadSoundParts(text, key, type, record, ReadSettings::Saves());
    } catch (const JsonError&) {
        return false;
    }
    // An empty list counts as failure, and the caller then deletes the key. The message below also
    // needs a first entry.
    if (damage.empty())
        return false;
    // Through SetString and not Write, so the repaired record is not marked for upload.
    prefs.SetString(key, WriteJson(type, record, WriteSettings::Saves()));
    Log::Error("{} of a save can't be read, and left out. Its text is kept as '{}'. {}",
               damage.size() == 1 ? "A part" : fmt::format("{} parts", damage.size()), CustomPrefs::UnreadableKey(key),
               damage.front());
    return true;
}

} // namespace

// The flag is set exactly while the record is in `_edited`, so many edits in a frame add it once.
void EditedRecord::NoteEdit()
{
    if (_isEdited)
        return;
    if (_prefs.Disposed()) {
        Log::Error("The record '{}' is edited after the saves have ended, and will not be saved.", _key);
        return;
    }
    _isEdited = true;
    _prefs._edited.push_back(this);
}

void EditedRecord::WriteIfEdited()
{
    // The flag and the list entry go before Write is called. Storing a text first writes the
    // pending edit of its key, which would otherwise lead back here without end.
    if (!std::exchange(_isEdited, false))
        return;
    std::erase(_prefs._edited, this);
    try {
        Write();
    } catch (...) {
        // A failure stays with this record, and the others are still written. It is not tried
        // again until the next edit.
        Log::Failure(fmt::format("Saving '{}'", _key));
    }
}

CustomPrefs::CustomPrefs() : _preferences(Preferences::Current())
{
    FrameLoop::At(FramePoint::Save).Subscribe(*this, [this] { WriteEdited(); });
}

void CustomPrefs::OnDispose()
{
    WriteEdited();
}

void CustomPrefs::WriteEdited()
{
    // Takes the first one until none is left, because each write removes its record from the list,
    // which would break an iteration.
    while (!_edited.empty())
        _edited.front()->WriteIfEdited();
}

void CustomPrefs::WriteEdited(std::string_view key) const
{
    if (const auto record = std::ranges::find(_edited, key, &EditedRecord::_key); record != _edited.end())
        (*record)->WriteIfEdited();
}

bool CustomPrefs::HasKey(std::string_view key) const
{
    // A record that has been edited but never written counts as present.
    WriteEdited(key);
    return _preferences.HasKey(key);
}

int CustomPrefs::GetInt(std::string_view key, int defaultValue) const
{
    // Records are stored as texts, so no pending edit is written first here.
    return _preferences.GetInt(key, defaultValue);
}

void CustomPrefs::SetInt(std::string_view key, int value)
{
    _preferences.SetInt(key, value);
}

std::string CustomPrefs::GetString(std::string_view key, std::string_view defaultValue) const
{
    WriteEdited(key);
    return _preferences.GetString(key, defaultValue);
}

void CustomPrefs::SetString(std::string_view key, std::string value)
{
    // Writes the pending edit first, or it would replace the new text at the next save point.
    WriteEdited(key);
    _preferences.SetString(key, std::move(value));
}

void CustomPrefs::DeleteKey(std::string_view key)
{
    // Left pending, an edit would bring the key back after its deletion.
    WriteEdited(key);
    _preferences.DeleteKey(key);
}

void CustomPrefs::DeleteAll()
{
    WriteEdited();
    _preferences.DeleteAll();
}

void CustomPrefs::MarkKeysDirty(std::span<const std::string_view> keys)
{
    for (const std::string_view key : keys)
        _dirtyKeys.emplace(key);
}

void CustomPrefs::MarkKeysDirty(std::span<const std::string> keys)
{
    _dirtyKeys.insert(keys.begin(), keys.end());
}

std::vector<std::string> CustomPrefs::GetDirtyKeysAndClear()
{
    // The keys come sorted and without duplicates. They are forgotten here, so a caller that can't
    // upload them has to pass them to MarkKeysDirty again.
    std::vector<std::string> keys(_dirtyKeys.begin(), _dirtyKeys.end());
    _dirtyKeys.clear();
    return keys;
}

std::string CustomPrefs::UnreadableKey(std::string_view key)
{
    return fmt::format("Unreadable_{}", key);
}

// On false the record may be partly filled, and the caller must throw it away.
bool CustomPrefs::TryRead(std::string_view key, const Type& type, void* record)
{
    std::string text = GetString(key);
    if (text.empty())
        return false;

    try {
        // Thrown into the handler below, so that null is kept and logged like any broken text.
        if (IsJsonNull(text))
            throw JsonError(fmt::format("{}: found null, where a record should be.", key));
        ReadJson(text, key, type, record, ReadSettings::Saves());
        return true;
    } catch (const JsonError& error) {
        // Must come first, since both ways on from here replace or delete the original. It
        // overwrites an earlier copy for the same key.
        SetString(UnreadableKey(key), text);
        if (TryReadSoundParts(*this, key, text, type, record))
            return true;
        DeleteKey(key);
        Log::Error("A save can't be read, and starts anew. Its text is kept as '{}'. {}", UnreadableKey(key),
                   error.what());
        return false;
    }
}

void CustomPrefs::Write(std::string_view key, const Type& type, const void* record)
{
    SetString(key, WriteJson(type, record, WriteSettings::Saves()));
    if (std::ranges::find(PrefsKeys::Keys, key) != PrefsKeys::Keys.end())
        _dirtyKeys.emplace(key);
}

} // namespace Game
