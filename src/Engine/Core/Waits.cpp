#include "Engine/Core/Waits.h"

namespace Engine {

Link* FrameWait::Begin()
{
    if (_point == FramePoint::Save)
        throw std::logic_error("No task can wait for FramePoint::Save: what it changed there would be saved apart");
    return &FrameLoop::Current().PointOf(_point).waits;
}

void FrameWait::ResumeIfOver()
{
    try {
        if (!IsOver())
            return;
    } catch (...) {
        _error = std::current_exception();
    }
    Resume();
}

void FrameWait::await_resume()
{
    Wait::await_resume();
    if (_error)
        std::rethrow_exception(std::exchange(_error, nullptr));
}

WaitGroup::WaitGroup(int needed) : _needed(needed)
{
    if (needed == 0)
        _completion.Complete(0);
}

ScopedTask<int> WaitGroup::Of(int needed, const std::vector<Task<>>& tasks)
{
    auto group = Make<WaitGroup>(needed);
    int place = 0;
    for (const Task<>& task : tasks)
        group->Watch(place++, task).Forget();
    return Start(std::move(group));
}

ScopedTask<int> WaitGroup::Start(Owned<WaitGroup> group)
{
    Task<int> task = group->_completion.GetTask();
    return {std::move(group), std::move(task)};
}

bool WaitGroup::Fail(std::exception_ptr error)
{
    if (_completion.IsDone())
        return false;
    _completion.Fail(std::move(error));
    return true;
}

ScopedTask<int> WhenAll(std::vector<Task<>> tasks)
{
    return WaitGroup::Of(static_cast<int>(tasks.size()), tasks);
}

} // namespace Engine
