#include "Engine/Storage/Preferences.h"

#include "Engine/Core/Clock.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Storage/DataFolder.h"
#include "Engine/Storage/PreferencesWriter.h"

namespace Engine {
namespace {

// Seconds. Soon after the start, for the last run may have been killed before it made one.
constexpr double FirstCopyAfter = 30;
constexpr double CopyEvery = 300;

} // namespace

Preferences::Preferences(const DataFolder& folder)
    : _writer(std::make_unique<PreferencesWriter>(folder.Path() / "preferences.sqlite", _values)),
      _nextCopyAt(Clock::RealTime() + FirstCopyAfter)
{
    FrameLoop::At(FramePoint::Commit).Subscribe(*this, [this] {
        if (FrameLoop::Current().IsPaused())
            Flush();
        else
            HandOverChanges();
        if (Clock::RealTime() >= _nextCopyAt)
            HandOverCopy();
    });
}

Preferences::Preferences() : _nextCopyAt(0) {}
Preferences::~Preferences() = default;

template <class T>
const T* Preferences::FindOrNull(std::string_view key) const
{
    const auto found = _values.find(key);
    return found == _values.end() ? nullptr : std::get_if<T>(found->second.get());
}

template <class T>
void Preferences::Set(std::string_view key, T value)
{
    if (const T* old = FindOrNull<T>(key); _frozen || (old && *old == value))
        return;
    PreferenceValue shared = std::make_shared<PreferenceValue::element_type>(std::move(value));
    _values[std::string(key)] = shared;
    NoteChange(key, std::move(shared));
}

bool Preferences::HasKey(std::string_view key) const
{
    return _values.contains(key);
}

int Preferences::GetInt(std::string_view key, int fallback) const
{
    const int* value = FindOrNull<int>(key);
    return value ? *value : fallback;
}

std::string Preferences::GetString(std::string_view key, std::string_view fallback) const
{
    const std::string* value = FindOrNull<std::string>(key);
    return value ? *value : std::string(fallback);
}

std::vector<std::string> Preferences::Keys() const
{
    std::vector<std::string> keys;
    for (const auto& [key, value] : _values)
        keys.push_back(key);
    return keys;
}

void Preferences::SetInt(std::string_view key, int value)
{
    Set(key, value);
}

void Preferences::SetString(std::string_view key, std::string value)
{
    Set(key, std::move(value));
}

void Preferences::DeleteKey(std::string_view key)
{
    if (!_frozen && _values.erase(std::string(key)))
        NoteChange(key, nullptr);
}

void Preferences::DeleteAll()
{
    for (const std::string& key : Keys())
        DeleteKey(key);
}

bool Preferences::Flush()
{
    if (!_writer)
        return !Disposed();
    HandOverChanges();
    return _writer->Flush();
}

bool Preferences::IsFailing() const
{
    return _writer && _writer->IsFailing();
}

void Preferences::NoteChange(std::string_view key, PreferenceValue value)
{
    if (Disposed())
        Log::Error("The preference '{}' is changed after the preferences have ended, and will not be saved.", key);
    _changes.values[std::string(key)] = value;
    _onChanged.Emit(key, value);
}

void Preferences::Restore(PreferenceMap values, const PreferenceChanges& undone)
{
    _values = std::move(values);
    for (const auto& change : undone.values) {
        const auto restored = _values.find(change.first);
        _onChanged.Emit(change.first, restored == _values.end() ? nullptr : restored->second);
    }
}

void Preferences::HandOverChanges()
{
    PreferenceChanges& settled = _savepoints.empty() ? _changes : _savepoints.front().changes;
    if (!settled.IsEmpty())
        _writer->Write(settled);
}

void Preferences::HandOverCopy()
{
    _nextCopyAt = Clock::RealTime() + CopyEvery;
    _writer->WriteCopy(Clock::UtcNow());
}

void Preferences::OnDispose()
{
    if (!_writer)
        return;
    if (Flush())
        HandOverCopy();
    else
        Log::Error("The last changes to the preferences could not be saved.");
    _writer.reset();
}

Preferences::Transaction::Transaction(Preferences& preferences)
    : _preferences(preferences), _depth(preferences._savepoints.size())
{
    preferences._savepoints.push_back({preferences._values, std::exchange(preferences._changes, {})});
}

void Preferences::Transaction::Finish(bool keep)
{
    Preferences* preferences = std::exchange(_preferences, nullptr).Get();
    if (!preferences)
        return;

    // Inner transactions that are still open share the fate of this one.
    while (preferences->_savepoints.size() > _depth) {
        Savepoint& before = preferences->_savepoints.back();
        if (keep)
            before.changes.Append(preferences->_changes);
        else
            preferences->Restore(std::move(before.values), preferences->_changes);
        preferences->_changes = std::move(before.changes);
        preferences->_savepoints.pop_back();
    }
}

} // namespace Engine
