#pragma once

#include "Engine/Core/Subject.h"

#include <tsl/ordered_map.h>

namespace Engine {

/// A map, in order of adding, that tells what happens to it after it has happened. Handlers may change it again before
/// the call returns.
template <class Key, class Value>
class ObservableMap {
public:
    ObservableMap() = default;
    explicit ObservableMap(BaseDisposable& owner)
        : _onAdd(owner), _onReplace(owner), _onRemove(owner), _onReset(owner), _onCountChanged(owner)
    {
    }

    const Subject<Key, Value>& OnAdd() const { return _onAdd; }
    /// With the key, the old value and the new one.
    const Subject<Key, Value, Value>& OnReplace() const { return _onReplace; }
    const Subject<Key, Value>& OnRemove() const { return _onRemove; }
    /// After `Clear`, which does not report each entry.
    const Subject<>& OnReset() const { return _onReset; }
    const Subject<int>& OnCountChanged() const { return _onCountChanged; }

    int Count() const { return static_cast<int>(_entries.size()); }
    bool IsEmpty() const { return _entries.empty(); }
    bool Contains(const Key& key) const { return _entries.contains(key); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

    const Value* GetOrNull(const Key& key) const
    {
        const auto found = _entries.find(key);
        return found == end() ? nullptr : &found->second;
    }

    /// Adds or replaces.
    void Set(Key key, Value value)
    {
        if (auto [entry, isNew] = _entries.try_emplace(key, value); isNew) {
            _onAdd.Emit(key, value);
            _onCountChanged.Emit(Count());
        } else {
            const Value old = std::exchange(entry.value(), value);
            _onReplace.Emit(key, old, value);
        }
    }

    /// Returns whether the key was there.
    bool Remove(Key key)
    {
        auto found = _entries.find(key);
        if (found == _entries.end())
            return false;
        const Value value = std::move(found.value());
        _entries.erase(found);
        _onRemove.Emit(key, value);
        _onCountChanged.Emit(Count());
        return true;
    }

    void Clear()
    {
        const bool hadEntries = !IsEmpty();
        _entries.clear();
        _onReset.Emit();
        if (hadEntries)
            _onCountChanged.Emit(Count());
    }

private:
    tsl::ordered_map<Key, Value> _entries;
    Subject<Key, Value> _onAdd;
    Subject<Key, Value, Value> _onReplace;
    Subject<Key, Value> _onRemove;
    Subject<> _onReset;
    Subject<int> _onCountChanged;
};

} // namespace Engine
