#pragma once

#include "Engine/Core/Link.h"

namespace Engine {

/// A member by which a component stands in the list of all of its kind, from `Join` until `Leave` or its end.
template <class T>
class Roster : private Link {
public:
    explicit Roster(T& member) : _member(member) {}

    void Join() { JoinBefore(_all); }
    using Link::Leave;

    /// In the order of joining. Nobody may join or leave meanwhile.
    template <class Visit>
    static void ForEach(Visit visit)
    {
        for (Link* link = &_all.Next(); link != &_all; link = &link->Next())
            visit(static_cast<Roster*>(link)->_member);
    }

    static T* NewestOrNull()
    {
        T* newest = nullptr;
        ForEach([&](T& member) { newest = &member; });
        return newest;
    }

private:
    static inline Link _all;
    T& _member;
};

} // namespace Engine
