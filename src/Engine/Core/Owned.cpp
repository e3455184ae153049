/*
 * Ends objects at once but deletes them later: Reset disposes of the object and lists it, and
 * FreeEndedObjects empties the list.
 */
#include "Engine/Core/Owned.h"

#include "Engine/Core/TypeName.h"

#include <stdexcept>
#include <vector>

namespace Engine {
namespace {

std::vector<BaseDisposable*> ended;

} // namespace

void OwnedBase::Reset()
{
    Leave();
    // The pointer is cleared before Dispose runs, so a Reset from within it finds nothing to end
    // again.
    if (BaseDisposable* object = std::exchange(_lifetime, nullptr)) {
        ended.push_back(object);
        object->Dispose();
    }
}

void OwnedBase::TakeFrom(OwnedBase& other)
{
    const bool keepsItsTurn = _owner == other._owner && !other.IsAlone();
    // Must come before other leaves, whose place marks the turn.
    if (keepsItsTurn)
        JoinBefore(other);
    other.Leave();
    _lifetime = std::exchange(other._lifetime, nullptr);
    if (!keepsItsTurn && _lifetime && _owner)
        _owner->AddChild(*this);
}

void OwnedBase::ThrowEmpty(const std::type_info& type)
{
    throw std::logic_error("An Owned<" + TypeName(type) + "> is used, but it is empty: never set, or let go of");
}

void FreeEndedObjects()
{
    // By index: a destructor may let go of more.
    for (size_t i = 0; i < ended.size(); ++i)
        delete ended[i];
    ended.clear();
}

} // namespace Engine
