#pragma once

#include "Engine/Core/Subject.h"

#include <algorithm>
#include <vector>

namespace Engine {

/// A list that tells what happens to it, after it has happened. Handlers may change it again before the call returns,
/// so walk over a copy of `Items()` when the loop changes it.
template <class T>
class ObservableList {
public:
    ObservableList() = default;
    explicit ObservableList(BaseDisposable& owner) : _onAdd(owner), _onRemove(owner), _onCountChanged(owner) {}

    const Subject<T>& OnAdd() const { return _onAdd; }
    /// `Clear` does not report each item.
    const Subject<T>& OnRemove() const { return _onRemove; }
    const Subject<int>& OnCountChanged() const { return _onCountChanged; }

    const std::vector<T>& Items() const { return _items; }
    int Count() const { return static_cast<int>(_items.size()); }
    bool IsEmpty() const { return _items.empty(); }
    bool Contains(const T& item) const { return std::find(begin(), end(), item) != end(); }
    const T& operator[](size_t index) const { return _items.at(index); }
    auto begin() const { return _items.begin(); }
    auto end() const { return _items.end(); }

    void Add(T item)
    {
        _items.push_back(item);
        _onAdd.Emit(item);
        _onCountChanged.Emit(Count());
    }

    /// For lists that serve as sets. Returns whether the item was new.
    bool AddIfMissing(T item)
    {
        if (Contains(item))
            return false;
        Add(std::move(item));
        return true;
    }

    /// Removes the first equal item. Returns whether there was one.
    bool Remove(const T& item)
    {
        const auto found = std::find(begin(), end(), item);
        if (found == end())
            return false;
        RemoveAt(found - begin());
        return true;
    }

    void RemoveAt(size_t index)
    {
        const T item = std::move(_items.at(index));
        _items.erase(begin() + index);
        _onRemove.Emit(item);
        _onCountChanged.Emit(Count());
    }

    void Clear()
    {
        const bool hadItems = !IsEmpty();
        _items.clear();
        if (hadItems)
            _onCountChanged.Emit(Count());
    }

private:
    std::vector<T> _items;
    Subject<T> _onAdd;
    Subject<T> _onRemove;
    Subject<int> _onCountChanged;
};

} // namespace Engine
