#include "Engine/Core/Subject.h"

#include "Engine/Core/Log.h"

namespace Engine {

void Stream::Subscription::Deliver(const void* values)
{
    // The owner may be in the middle of ending, and not have come to this child yet.
    if (_owner.Disposed())
        return;
    ++_runningCalls;
    Guarded("A handler", [&] { Call(values); });
    if (--_runningCalls == 0 && _ended)
        delete this;
}

void Stream::Subscription::End()
{
    Entry::Leave();
    Child::Leave();
    _ended = true;
    if (_runningCalls == 0)
        delete this;
}

void Stream::Dispose()
{
    _disposed = true;
    while (!_entries.IsAlone()) {
        auto& entry = static_cast<Entry&>(_entries.Next());
        if (entry.isMark)
            entry.Leave();
        else
            static_cast<Subscription&>(entry).End();
    }
}

void Stream::Add(BaseDisposable& owner, Subscription* subscription, const void* firstValues) const
{
    if (IsSilent() || owner.Disposed()) {
        subscription->End();
        return;
    }
    subscription->Entry::JoinBefore(_entries);
    owner.AddChild(*subscription);
    if (firstValues)
        subscription->Deliver(firstValues);
}

void Stream::Deliver(const void* values)
{
    if (_entries.IsAlone() || IsSilent())
        return;

    Entry place, end;
    place.JoinBefore(_entries.Next());
    end.JoinBefore(_entries);

    // From here on only the marks are touched: a handler may free the stream, which takes them out.
    while (!place.IsAlone() && &place.Next() != &end) {
        auto& entry = static_cast<Entry&>(place.Next());
        entry.JoinBefore(place);
        if (!entry.isMark)
            static_cast<Subscription&>(entry).Deliver(values);
    }
}

} // namespace Engine
