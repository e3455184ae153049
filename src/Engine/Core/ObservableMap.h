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
        : _onAdd(owner), _onReplace(owner), _onRemove(owner), _onCountChanged(owner)
    {
    }

    const Subject<Key, Value>& OnAdd() const { return _onAdd; }
    /// With the key, the old value and the new one.
    const Subject<Key, Value, Value>& OnReplace() const { return _onReplace; }
    const Subject<Key, Value>& OnRemove() const { return _onRemove; }
    const Subject<int>& OnCountChanged() const { return _onCountChanged; }

    int Count() const { return static_cast<int>(_entries.size()); }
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

private:
    tsl::ordered_map<Key, Value> _entries;
    Subject<Key, Value> _onAdd;
    Subject<Key, Value, Value> _onReplace;
    Subject<Key, Value> _onRemove;
    Subject<int> _onCountChanged;
};

} // namespace Engine
