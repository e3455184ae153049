#pragma once

#include "Engine/Core/Subject.h"

namespace Engine {

/// A value that tells when it changes. Whoever holds it `const` may only read and listen.
/// Once it has ended it still holds its value, and tells nobody.
template <class T>
class ReactiveProperty {
public:
    explicit ReactiveProperty(T value = T()) : _value(std::move(value)) {}
    explicit ReactiveProperty(BaseDisposable& owner, T value = T()) : _value(std::move(value)), _changes(owner) {}

    const T& Value() const { return _value; }

    void Set(T value)
    {
        if (!(value == _value))
            SetAndForceNotify(std::move(value));
    }

    /// Tells the listeners even if the value is the same.
    void SetAndForceNotify(T value)
    {
        _value = value;
        _changes.Emit(value); // not the member, which a handler may set again
    }

    /// Calls the handler with the value now, and with every later one.
    template <class Handler>
    void Subscribe(BaseDisposable& owner, Handler handler) const
    {
        _changes.SubscribeStartingWith(owner, std::move(handler), T(_value));
    }

    /// Only the later values.
    const Subject<T>& Changes() const { return _changes; }

    void Dispose() { _changes.Dispose(); }

private:
    T _value;
    Subject<T> _changes;
};

} // namespace Engine
