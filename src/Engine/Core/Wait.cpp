#include "Engine/Core/Wait.h"

namespace Engine {

bool Wait::Suspend(std::coroutine_handle<> coroutine, const CoroutineLifetime& lifetime)
{
    _coroutine = coroutine;
    _lifetime = &lifetime;
    _cancelled = false;

    Link* list = lifetime.HasEnded() ? nullptr : Begin();
    if (!list)
        return false;
    JoinBefore(*list);
    lifetime.object.AddListener(_byObject);
    lifetime.token.AddListener(_byToken);
    return true;
}

void Wait::await_resume() const
{
    // While its object ends, another of that object's coroutines may wake this one before its own turn to unwind.
    if (_cancelled || _lifetime->HasEnded())
        throw Cancelled();
}

void Wait::Resume()
{
    Leave();
    _byObject.Leave();
    _byToken.Leave();
    _coroutine.resume();
}

void Wait::Cancel()
{
    _cancelled = true;
    Resume();
}

} // namespace Engine
