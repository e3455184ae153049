#pragma once

#include "Engine/Core/CancellationToken.h"
#include "Engine/Core/Cancelled.h"

#include <coroutine>

namespace Engine {

/// What ends a coroutine: the object whose member it is, and the token among its parameters.
struct CoroutineLifetime {
    CancellationToken object;
    CancellationToken token;

    bool HasEnded() const { return object.IsCancelled() || token.IsCancelled(); }
};

/// The base of everything that stands after `co_await`: a suspended coroutine. It is a member of the list of those who
/// wait for the same thing, and listens to the coroutine's lifetime.
class Wait : public Link {
public:
    Wait() = default;
    /// A wait is copied only before it begins.
    Wait(const Wait&) : Wait() {}

    bool await_ready() const { return false; }

    template <class Promise>
    bool await_suspend(std::coroutine_handle<Promise> coroutine)
    {
        return Suspend(coroutine, coroutine.promise().lifetime);
    }

    void await_resume() const;

    void Resume();

    /// Resumes the coroutine so that it unwinds.
    void Cancel();

protected:
    ~Wait() = default;

    /// The list to wait in, whose owner calls `Resume` or `Cancel`. Null if there is nothing to wait for.
    virtual Link* Begin() = 0;

private:
    struct Canceller final : CancelListener {
        explicit Canceller(Wait& wait) : wait(wait) {}
        void OnCancelled() override { wait.Cancel(); }

        Wait& wait;
    };

    bool Suspend(std::coroutine_handle<> coroutine, const CoroutineLifetime& lifetime);

    std::coroutine_handle<> _coroutine;
    const CoroutineLifetime* _lifetime = nullptr;
    Canceller _byObject{*this};
    Canceller _byToken{*this};
    bool _cancelled = false;
};

} // namespace Engine
