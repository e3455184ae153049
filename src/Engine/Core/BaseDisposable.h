#pragma once

#include "Engine/Core/Link.h"

#include <functional>
#include <type_traits>

namespace Engine {

class CancellationToken;
template <class T>
class Owned;

/// Something that ends with its owner: an owned object, a stream, a subscription.
class Child : public Link {
public:
    /// It has left its owner's list when this is called.
    virtual void End() = 0;

protected:
    ~Child() = default;
};

/// The base of everything that has a lifetime. `Dispose` ends it, in this order:
///
/// 1. `BeforeDispose` runs, while all is as it was.
/// 2. Every `Ref` to it becomes empty.
/// 3. Its token is cancelled: its coroutines unwind, while all that they use is still whole.
/// 4. Its children end, in the order in which they came. One that comes later ends at once.
/// 5. `OnDispose` runs.
///
/// An error on the way goes to the log, and the rest still ends. Ending is not freeing: see `Owned`.
class BaseDisposable {
public:
    BaseDisposable() = default;
    BaseDisposable(const BaseDisposable&) = delete;
    BaseDisposable& operator=(const BaseDisposable&) = delete;
    virtual ~BaseDisposable();

    /// Does nothing the second time.
    void Dispose();
    bool Disposed() const { return _state == State::Ended; }

    CancellationToken Token() const;

    /// Keeps an object until this one ends. If it may end earlier by itself, keep a `Ref` to it, not the reference.
    template <class T>
    T& AddDisposable(Owned<T> object)
    {
        T& kept = *object;
        KeepUntilEnd(std::move(object));
        return kept;
    }

    /// Runs something when this object ends, in its turn among the children.
    void AddCleanUp(std::function<void()> cleanUp);

    /// Ends this object with another that does not own it. Nothing stays behind if this one ends first.
    void EndWith(BaseDisposable& other);

    /// Ends this object when the token is cancelled, which links its own token to that one.
    void EndWith(const CancellationToken& token);

    void AddChild(Child& child);

protected:
    virtual void BeforeDispose() {}
    virtual void OnDispose() {}

private:
    friend class CancellationToken;
    friend class RefBase;
    class Tie;
    enum class State : char { Alive, AboutToEnd, Ended };

    void KeepUntilEnd(Owned<BaseDisposable> object);

    mutable Link _references;
    mutable Link _cancelListeners;
    Link _children;
    State _state = State::Alive;
};

/// The lifetime behind an object, which may be known only by an interface.
template <class T>
BaseDisposable& LifetimeOf(T& object)
{
    auto& changeable = const_cast<std::remove_const_t<T>&>(object);
    if constexpr (std::is_base_of_v<BaseDisposable, T>)
        return changeable;
    else
        return dynamic_cast<BaseDisposable&>(changeable);
}

} // namespace Engine
