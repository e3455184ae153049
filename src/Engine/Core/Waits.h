#pragma once

#include "Engine/Core/Completion.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Owned.h"
#include "Engine/Core/Task.h"

#include <stdexcept>

// What a coroutine can wait for. None of these ends inside the `co_await`, even if its condition holds already: only a
// finished task is passed at once. All of them end, by `Cancelled`, with the coroutine that waits.

namespace Engine {

/// A wait that is looked at whenever its point of the frame comes: in this frame, if the point is still ahead.
class FrameWait : public Wait {
public:
    void await_resume();

    /// For the frame loop.
    void ResumeIfOver();

protected:
    explicit FrameWait(FramePoint point) : _point(point) {}
    ~FrameWait() = default;

    Link* Begin() override;

private:
    virtual bool IsOver() = 0;

    FramePoint _point;
    std::exception_ptr _error;
};

/// `co_await Next(FramePoint::AfterLateUpdate)`
class [[nodiscard]] Next final : public FrameWait {
public:
    explicit Next(FramePoint point) : FrameWait(point) {}

private:
    bool IsOver() override { return true; }
};

/// The next update.
inline Next NextFrame()
{
    return Next(FramePoint::Update);
}

/// The first update at which a clock has gone on by so much.
class [[nodiscard]] Delay final : public FrameWait {
public:
    Delay(double (*clock)(), double seconds) : FrameWait(FramePoint::Update), _clock(clock), _end(clock() + seconds) {}

private:
    bool IsOver() override { return _clock() >= _end; }

    double (*_clock)();
    double _end;
};

inline Delay Seconds(double seconds)
{
    return {Clock::GameTime, seconds};
}

inline Delay RealSeconds(double seconds)
{
    return {Clock::RealTime, seconds};
}

/// `co_await Until([&] { return door.IsOpen(); })`, tested once a frame. If the condition throws, the wait does.
template <std::predicate Condition>
class [[nodiscard]] Until final : public FrameWait {
public:
    explicit Until(Condition condition, FramePoint point = FramePoint::Update)
        : FrameWait(point), _condition(std::move(condition))
    {
    }

private:
    bool IsOver() override { return _condition(); }

    Condition _condition;
};

/// Ends only by cancellation.
inline auto Forever()
{
    return Until([] { return false; });
}

/// A task with a helper that feeds it. The helper ends with the wait, however that ends.
template <class T>
class [[nodiscard]] ScopedTask {
public:
    ScopedTask(Owned<BaseDisposable> helper, Task<T> task) : _helper(std::move(helper)), _task(std::move(task)) {}

    auto operator co_await() const { return _task.operator co_await(); }

private:
    Owned<BaseDisposable> _helper;
    Task<T> _task;
};

/// The first value of a stream that passes the filter, from the call on. The coroutine goes on inside the `Emit`, and
/// is cancelled if the stream ends first. Streams of none or of several values give no result.
template <class Filter, class... T>
auto NextValue(const Subject<T...>& stream, Filter filter)
{
    using Value = std::conditional_t<sizeof...(T) == 1, std::tuple_element_t<0, std::tuple<T..., void>>, void>;
    const Completion<Value> first;
    auto listener = Make<BaseDisposable>();
    stream.SubscribeOnce(*listener, std::move(filter), [first](const T&... values) { first.Complete(values...); });
    return ScopedTask<Value>(std::move(listener), first.GetTask());
}

template <class... T>
auto NextValue(const Subject<T...>& stream)
{
    return NextValue(stream, [](const T&...) { return true; });
}

/// Watches several waits, until so many of them are over. See `WhenAny` and `WhenAll`.
class WaitGroup final : public BaseDisposable {
public:
    /// The result is the place of the last one that was needed.
    template <class... Waits>
    static ScopedTask<int> Of(int needed, Waits... waits)
    {
        auto group = Make<WaitGroup>(needed);
        int place = 0;
        (group->Watch(place++, std::move(waits)).Forget(), ...);
        return Start(std::move(group));
    }

    static ScopedTask<int> Of(int needed, const std::vector<Task<>>& tasks);

    explicit WaitGroup(int needed);

private:
    static ScopedTask<int> Start(Owned<WaitGroup> group);

    template <class AnyWait>
    Task<> Watch(int place, AnyWait wait)
    {
        try {
            co_await wait;
        } catch (...) {
            if (!Fail(std::current_exception()))
                throw;
            co_return;
        }
        if (--_needed == 0)
            _completion.Complete(place);
    }

    /// Returns whether somebody was still waiting to hear of it.
    bool Fail(std::exception_ptr error);

    int _needed;
    Completion<int> _completion;
};

/// Waits for the first of several waits or tasks, and gives its place, from 0. If that one fails or is cancelled, so is
/// this. The other waits end; other tasks go on, so hand them a token that you cancel afterwards.
template <class... Waits>
ScopedTask<int> WhenAny(Waits... waits)
{
    return WaitGroup::Of(1, std::move(waits)...);
}

/// Waits for all, or for the first failure. Results are then in the tasks: see `Task::Result`.
template <class... Waits>
ScopedTask<int> WhenAll(Waits... waits)
{
    return WaitGroup::Of(sizeof...(waits), std::move(waits)...);
}

ScopedTask<int> WhenAll(std::vector<Task<>> tasks);

struct TimeoutError : std::runtime_error {
    explicit TimeoutError(const std::string& message = "The operation has timed out.") : std::runtime_error(message) {}
};

/// The task's result, or `TimeoutError` when the limit is over first: `WithTimeout(signIn, Seconds(10))`.
/// The task is not cancelled by that.
template <class T>
Task<T> WithTimeout(Task<T> task, Delay limit, TimeoutError error = TimeoutError())
{
    auto first = WhenAny(task, std::move(limit));
    co_await first;
    if (!task.IsDone())
        throw error;
    co_return task.Result();
}

} // namespace Engine
