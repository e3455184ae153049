#pragma once

#include "Engine/Core/Wait.h"

#include <exception>
#include <memory>
#include <optional>

namespace Engine {

template <class T = void>
class Task;

/// How a task has ended, and who waits for that. A failure that nobody has seen when it is freed goes to the log.
class TaskOutcome {
public:
    ~TaskOutcome();

    bool IsDone() const { return _done; }
    Link* WaitingListOrNull() { return _done ? nullptr : &_waiting; }

    void SetError(std::exception_ptr error) { _error = std::move(error); }
    void ThrowIfFailed();

    /// Resumes those who wait, in their order.
    void Finish();

private:
    Link _waiting;
    std::exception_ptr _error;
    bool _errorSeen = false;
    bool _done = false;
};

template <class T>
struct TaskResult : TaskOutcome {
    std::optional<T> value;
};

template <>
struct TaskResult<void> : TaskOutcome {
};

class TaskPromiseBase {
public:
    /// Frees the coroutine's frame, then wakes those who wait.
    struct Finisher {
        bool await_ready() noexcept { return false; }
        void await_suspend(std::coroutine_handle<> coroutine) noexcept;
        void await_resume() noexcept {}

        TaskPromiseBase& promise;
    };

    std::suspend_never initial_suspend() { return {}; }
    Finisher final_suspend() noexcept { return {*this}; }
    void unhandled_exception() { _outcome->SetError(std::current_exception()); }

    CoroutineLifetime lifetime;

protected:
    /// A member coroutine hands its object in first.
    template <class... Args>
    explicit TaskPromiseBase(std::shared_ptr<TaskOutcome> outcome, Args&... args) : _outcome(std::move(outcome))
    {
        static_assert((0 + ... + std::is_same_v<std::remove_const_t<Args>, CancellationToken>) <= 1,
                      "A coroutine takes one token. Link several with BaseDisposable::EndWith.");
        (Consider(&args), ...);
    }

    std::shared_ptr<TaskOutcome> _outcome;

private:
    void Consider(const BaseDisposable* object);
    void Consider(const CancellationToken* token) { lifetime.token = *token; }
    void Consider(...) {}
};

template <class T>
struct TaskPromise : TaskPromiseBase {
    template <class... Args>
    TaskPromise(Args&... args) : TaskPromiseBase(std::make_shared<TaskResult<T>>(), args...)
    {
    }
    Task<T> get_return_object() { return Task<T>(_outcome); }
    void return_value(T value) { static_cast<TaskResult<T>&>(*_outcome).value.emplace(std::move(value)); }
};

template <>
struct TaskPromise<void> : TaskPromiseBase {
    template <class... Args>
    TaskPromise(Args&... args) : TaskPromiseBase(std::make_shared<TaskResult<void>>(), args...)
    {
    }
    Task<> get_return_object();
    void return_void() {}
};

/// A coroutine on the main thread. It starts at the call and runs to its first wait. Any number may wait for it.
///
/// It ends, as cancelled, with the object whose member it is (else with the first `BaseDisposable&` among its
/// parameters) and with the `CancellationToken` among its parameters: its wait throws `Cancelled` at once, inside
/// `Dispose`. A task that it was waiting for goes on, unless the same ends it.
///
/// With GCC 12: no capturing lambda as a coroutine; parameters by value; no `co_await` inside `?:`, inside braces or a
/// call's arguments; no `{…}` record with strings or lists, and no lambda that owns such, inside a `co_await`
/// expression. Give them a line of their own.
template <class T>
class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<T>;

    explicit Task(std::shared_ptr<TaskOutcome> outcome) : _outcome(std::move(outcome)) {}

    /// Finished, failed or cancelled.
    bool IsDone() const { return _outcome->IsDone(); }

    /// Of a task that is done: its result, or what it threw. A result that can't be copied goes to the first who asks.
    T Result() const
    {
        _outcome->ThrowIfFailed();
        if constexpr (std::is_copy_constructible_v<T>)
            return *static_cast<TaskResult<T>&>(*_outcome).value;
        else if constexpr (!std::is_void_v<T>)
            return std::move(*static_cast<TaskResult<T>&>(*_outcome).value);
    }

    /// Lets it run on by itself. If it fails, that goes to the log.
    void Forget() const {}

    auto operator co_await() const { return Awaiter(*this); }

private:
    class Awaiter;

    std::shared_ptr<TaskOutcome> _outcome;
};

template <class T>
class Task<T>::Awaiter final : public Wait {
public:
    explicit Awaiter(Task task) : _task(std::move(task)) {}

    T await_resume() const
    {
        Wait::await_resume();
        return _task.Result();
    }

private:
    Link* Begin() override { return _task._outcome->WaitingListOrNull(); }

    Task _task;
};

inline Task<> TaskPromise<void>::get_return_object()
{
    return Task<>(_outcome);
}

} // namespace Engine
