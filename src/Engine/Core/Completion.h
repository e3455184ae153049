#pragma once

#include "Engine/Core/Task.h"

namespace Engine {

/// A task that is ended by hand, which turns a callback into something to wait for. The first ending counts, and
/// resumes those who wait inside the call. Copies end the same task; when the last one goes, the task is cancelled.
/// Main thread only.
///
///     const Completion<bool> answer;
///     popup.OnClosed([answer](bool yes) { answer.Complete(yes); });
///     const bool yes = co_await answer.GetTask();
template <class T = void>
class Completion {
public:
    Task<T> GetTask() const { return Task<T>(_source->result); }
    bool IsDone() const { return _source->result->IsDone(); }

    template <class... Value>
    void Complete(Value&&... value) const
    {
        const auto result = _source->result; // one who is resumed may free this object
        if (result->IsDone())
            return;
        if constexpr (!std::is_void_v<T>)
            result->value.emplace(std::forward<Value>(value)...);
        result->Finish();
    }

    void Fail(std::exception_ptr error) const { Fail(_source->result, std::move(error)); }

private:
    struct Source {
        ~Source()
        {
            if (!result->IsDone())
                Fail(result, std::make_exception_ptr(Cancelled()));
        }

        std::shared_ptr<TaskResult<T>> result = std::make_shared<TaskResult<T>>();
    };

    static void Fail(std::shared_ptr<TaskResult<T>> result, std::exception_ptr error)
    {
        if (result->IsDone())
            return;
        result->SetError(std::move(error));
        result->Finish();
    }

    std::shared_ptr<Source> _source = std::make_shared<Source>();
};

} // namespace Engine
