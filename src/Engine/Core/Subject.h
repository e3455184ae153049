#pragma once

#include "Engine/Core/BaseDisposable.h"

#include <tuple>

namespace Engine {

/// The part of every stream that does not depend on what it carries.
///
/// Delivery is synchronous, in order of subscribing, and allocates nothing. It survives whatever a handler does: emit
/// again, subscribe (takes part from the next value on), unsubscribe (is not called any more), end or even free the
/// stream. A handler that throws is logged and keeps its subscription.
class Stream : private Child {
public:
    /// Ends every subscription. The stream is silent from now on, and later subscriptions end at once.
    void Dispose();
    bool Disposed() const { return _disposed; }

protected:
    /// In the stream's list stand subscriptions, and the marks by which each running delivery finds its way.
    struct Entry : Link {
        const bool isMark = true;
    };

    class Subscription : public Entry, public Child {
    public:
        explicit Subscription(const BaseDisposable& owner) : Entry{.isMark = false}, _owner(owner) {}
        virtual ~Subscription() = default;

        void Deliver(const void* values);
        void End() final;

    private:
        virtual void Call(const void* values) = 0;

        const BaseDisposable& _owner;
        int _runningCalls = 0;
        bool _ended = false;
    };

    Stream() = default;
    explicit Stream(BaseDisposable& owner) : _owner(&owner) { owner.AddChild(*this); }
    ~Stream() { Dispose(); }

    bool IsSilent() const { return _disposed || (_owner && _owner->Disposed()); }

    /// Takes the subscription over. `firstValues`, if given, go to it at once.
    void Add(BaseDisposable& owner, Subscription* subscription, const void* firstValues) const;
    void Deliver(const void* values);

private:
    void End() final { Dispose(); }

    mutable Link _entries;
    const BaseDisposable* _owner = nullptr;
    bool _disposed = false;
};

/// A stream without memory. Whoever holds it `const` may only listen.
///
///     Subject<int> OnPaid{*this};                          // silent from its owner's end on
///     cell.OnPaid.Subscribe(*this, [this](int money) {});  // listens until `*this` ends
template <class... T>
class Subject : public Stream {
public:
    Subject() = default;
    explicit Subject(BaseDisposable& owner) : Stream(owner) {}

    void Emit(const T&... values)
    {
        const Values all(values...);
        Deliver(&all);
    }

    template <std::invocable<const T&...> Handler>
    void Subscribe(BaseDisposable& owner, Handler handler) const
    {
        Add(owner, new Listener<Handler>(owner, std::move(handler)), nullptr);
    }

    /// As `Subscribe`, but the handler is first called with these values. For streams that remember.
    template <std::invocable<const T&...> Handler>
    void SubscribeStartingWith(BaseDisposable& owner, Handler handler, const T&... values) const
    {
        const Values all(values...);
        Add(owner, new Listener<Handler>(owner, std::move(handler)), &all);
    }

    /// Hears only the first value that passes the filter.
    template <std::predicate<const T&...> Filter, std::invocable<const T&...> Handler>
    void SubscribeOnce(BaseDisposable& owner, Filter filter, Handler handler) const
    {
        Add(owner, new OneTimeListener<Filter, Handler>(owner, std::move(filter), std::move(handler)), nullptr);
    }

    template <std::invocable<const T&...> Handler>
    void SubscribeOnce(BaseDisposable& owner, Handler handler) const
    {
        SubscribeOnce(
            owner, [](const T&...) { return true; }, std::move(handler));
    }

private:
    using Values = std::tuple<const T&...>;

    template <class Handler>
    struct Listener final : Subscription {
        Listener(const BaseDisposable& owner, Handler handler) : Subscription(owner), handler(std::move(handler)) {}
        void Call(const void* values) override { std::apply(handler, *static_cast<const Values*>(values)); }

        Handler handler;
    };

    template <class Filter, class Handler>
    struct OneTimeListener final : Subscription {
        OneTimeListener(const BaseDisposable& owner, Filter filter, Handler handler)
            : Subscription(owner), filter(std::move(filter)), handler(std::move(handler))
        {
        }
        void Call(const void* values) override
        {
            if (!std::apply(filter, *static_cast<const Values*>(values)))
                return;
            End();
            std::apply(handler, *static_cast<const Values*>(values));
        }

        Filter filter;
        Handler handler;
    };
};

} // namespace Engine
