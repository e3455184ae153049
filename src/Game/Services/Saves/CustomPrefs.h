#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Engine/Records/TypeOf.h"
#include "Game/Services/Saves/PrefsKeys.h"

#include <optional>
#include <set>
#include <span>
#include <string>
#include <vector>

namespace Engine {
class Preferences;
}

namespace Game {

class CustomPrefs;

/// What `CustomPrefs` knows of a `SaveRecord`.
class EditedRecord {
public:
    EditedRecord(const EditedRecord&) = delete;

protected:
    EditedRecord(CustomPrefs& prefs, std::string_view key) : _prefs(prefs), _key(key) {}
    ~EditedRecord() = default;

    void NoteEdit();
    void WriteIfEdited();

    CustomPrefs& _prefs;
    std::string_view _key;

private:
    friend class CustomPrefs;

    virtual void Write() = 0;

    bool _isEdited = false;
};

/// The game's one way to the preferences: integers, texts, and records as JSON. What a frame writes reaches the disk
/// together, after that frame. It also notes which records the cloud save has yet to upload.
class CustomPrefs final : public BaseDisposable {
public:
    /// A switch of the developers' console. The store pays it no heed.
    static inline bool DebugPrefsDisabled = false;

    /// Uses the running `Preferences`.
    CustomPrefs();

    bool HasKey(std::string_view key) const;

    int GetInt(std::string_view key, int defaultValue = 0) const;
    void SetInt(std::string_view key, int value);

    std::string GetString(std::string_view key, std::string_view defaultValue = "") const;
    void SetString(std::string_view key, std::string value);

    /// None if the key is missing or its text is empty. Damage must not lock the player out: the text is logged and
    /// kept as `UnreadableKey(key)`, and its sound entries are read. Without any, it counts as missing.
    template <class T>
    std::optional<T> GetObjectOrNull(std::string_view key)
    {
        std::optional<T> record(std::in_place);
        if (!TryRead(key, TypeOf<T>(), &*record))
            record.reset();
        return record;
    }

    /// A new record stands in for a missing one, and is not stored.
    template <class T>
    T GetObject(std::string_view key)
    {
        std::optional<T> record = GetObjectOrNull<T>(key);
        return record ? std::move(*record) : T();
    }

    /// The only write that marks its key dirty, if that is one of `PrefsKeys::Keys`.
    template <class T>
    void SetObject(std::string_view key, const T& value)
    {
        Write(key, TypeOf<T>(), &value);
    }

    void DeleteKey(std::string_view key);
    /// Also what lies outside `PrefsKeys::Keys`.
    void DeleteAll();

    void MarkKeysDirty(std::span<const std::string_view> keys);
    void MarkKeysDirty(std::span<const std::string> keys);
    std::vector<std::string> GetDirtyKeysAndClear();

    /// Where the last text is kept that could not be read under that key. It stays on the device.
    static std::string UnreadableKey(std::string_view key);

private:
    friend class EditedRecord;

    void OnDispose() override;
    void WriteEdited();
    void WriteEdited(std::string_view key) const;

    bool TryRead(std::string_view key, const Type& type, void* record);
    void Write(std::string_view key, const Type& type, const void* record);

    Preferences& _preferences;
    std::set<std::string> _dirtyKeys;
    std::vector<EditedRecord*> _edited;
};

} // namespace Game
