#pragma once

#include "Engine/Core/Subject.h"
#include "Toolkit/HalvexTools/AbsentCallback.h"

namespace HalvexTools {

/// Tells that something has happened, and remembers the values that it last told. Unlike a `ReactiveProperty`, it tells
/// equal values again. Its owner keeps it, and hands out a const reference, through which others can only listen.
/// Once it has ended it is silent.
template <class... T>
class ReactiveEvent {
    static_assert(sizeof...(T) > 0, "An event without values is a ReactiveTrigger");

public:
    ReactiveEvent() = default;
    explicit ReactiveEvent(T... initial) : _values(std::move(initial)...) {}

    /// These two end with their owner.
    explicit ReactiveEvent(Engine::BaseDisposable& owner) : _later(owner) {}
    ReactiveEvent(Engine::BaseDisposable& owner, T... initial) : _values(std::move(initial)...), _later(owner) {}

    void Notify(T... values)
    {
        if (_later.Disposed())
            return;
        _values = std::tie(values...);
        _later.Emit(values...); // not the member, which a callback may set again
    }

    /// Calls back with the current values at once, and with all later ones.
    template <class Callback>
    void Subscribe(Engine::BaseDisposable& owner, Callback callback) const
    {
        if (IsAbsent(callback))
            return;
        std::apply([&](T... current) { _later.SubscribeStartingWith(owner, std::move(callback), current...); },
                   _values);
    }

    /// Only the later values.
    template <class Callback>
    void SubscribeWithSkip(Engine::BaseDisposable& owner, Callback callback) const
    {
        if (!IsAbsent(callback))
            _later.Subscribe(owner, std::move(callback));
    }

    /// Only the next values.
    template <class Callback>
    void SubscribeOnceWithSkip(Engine::BaseDisposable& owner, Callback callback) const
    {
        if (!IsAbsent(callback))
            _later.SubscribeOnce(owner, std::move(callback));
    }

    template <class Predicate>
    struct Filtered {
        const ReactiveEvent& event;
        Predicate passes;

        template <class Callback>
        void Subscribe(Engine::BaseDisposable& owner, Callback callback) const
        {
            if (IsAbsent(callback))
                return;
            event.Subscribe(owner, [passes = passes, callback = std::move(callback)](const T&... values) mutable {
                if (passes(values...))
                    callback(values...);
            });
        }
    };

    /// Only the values that pass, the current ones included: `event.Where(IsLarge).Subscribe(*this, …)`.
    template <class Predicate>
    Filtered<Predicate> Where(Predicate passes) const
    {
        return {*this, std::move(passes)};
    }

    /// The later values as a stream, for a coroutine to wait for.
    const Engine::Subject<T...>& Later() const { return _later; }

    void Dispose() { _later.Dispose(); }

private:
    std::tuple<T...> _values;
    Engine::Subject<T...> _later;
};

template <class... T>
using IReadOnlyReactiveEvent = const ReactiveEvent<T...>;

} // namespace HalvexTools
