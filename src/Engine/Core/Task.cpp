/*
 * Keeps a task's outcome apart from its coroutine, so that result and error can still be asked for
 * when the frame is gone.
 */
#include "Engine/Core/Task.h"

#include "Engine/Core/Log.h"

#include <stdexcept>

namespace Engine {

TaskOutcome::~TaskOutcome()
{
    if (_error && !_errorSeen)
        Log::Failure("A task", _error);
}

void TaskOutcome::ThrowIfFailed()
{
    if (!_done)
        throw std::logic_error("A task is asked for its result before it is done");
    _errorSeen = true;
    if (_error)
        std::rethrow_exception(_error);
}

void TaskOutcome::Finish()
{
    // Set first, so a task awaited from now on offers no list to join.
    _done = true;
    while (!_waiting.IsAlone())
        static_cast<Wait&>(_waiting.Next()).Resume();
}

void TaskPromiseBase::Finisher::await_suspend(std::coroutine_handle<> coroutine) noexcept
{
    // `destroy` takes the promise and this finisher with it, so the outcome must be in a local by
    // then.
    const std::shared_ptr<TaskOutcome> outcome = std::move(promise._outcome);
    coroutine.destroy();
    outcome->Finish();
}

void TaskPromiseBase::Consider(const BaseDisposable* object)
{
    // The first object wins.
    if (!lifetime.object.CanBeCancelled())
        lifetime.object = object->Token();
}

} // namespace Engine
