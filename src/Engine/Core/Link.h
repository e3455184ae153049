#pragma once

#include <utility>

namespace Engine {

/// A place in a ring, which it leaves when it is destroyed. The places lie in members and coroutine frames, so joining
/// allocates nothing. A list is one more link, that stands for the ring's beginning and end.
class Link {
public:
    Link() = default;
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;
    ~Link() { Leave(); }

    bool IsAlone() const { return _next == this; }
    Link& Next() const { return *_next; }

    void Leave()
    {
        _previous->_next = _next;
        _next->_previous = _previous;
        _previous = _next = this;
    }

    /// Joins before another link. Before the list itself means last.
    void JoinBefore(Link& other)
    {
        Leave();
        _previous = std::exchange(other._previous, this);
        _next = &other;
        _previous->_next = this;
    }

    /// Of a list: moves all its members, in their order, before another link.
    void MoveAllBefore(Link& other)
    {
        if (IsAlone())
            return;
        _next->_previous = other._previous;
        other._previous->_next = _next;
        _previous->_next = &other;
        other._previous = _previous;
        _previous = _next = this;
    }

private:
    Link* _previous = this;
    Link* _next = this;
};

/// Visits the members that a list has now, in order. A visit may take any of them out; those that join meanwhile are
/// left for the next time. Not for lists that are visited again from inside a visit.
template <class Member, class Visit>
void VisitMembers(Link& list, Visit visit)
{
    Link ahead, visited;
    list.MoveAllBefore(ahead);
    while (!ahead.IsAlone()) {
        Link& member = ahead.Next();
        member.JoinBefore(visited);
        visit(static_cast<Member&>(member));
    }
    visited.MoveAllBefore(list.Next());
}

} // namespace Engine
