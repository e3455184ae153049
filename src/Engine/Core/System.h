#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Engine/Core/TypeName.h"

#include <stdexcept>

namespace Engine {

/// A part of the engine of which there is one at a time, and which components find without being told: the scene, the
/// physics world, the tweens. The program makes them all; a test makes those it needs.
///
/// It can be found until it is freed, so whatever ends in the same frame can still sign off.
template <class Self>
class System : public BaseDisposable {
public:
    static Self* CurrentOrNull() { return static_cast<Self*>(_current); }

    static Self& Current()
    {
        if (!_current)
            throw std::logic_error("There is no " + TypeName<Self>() + " yet. A test makes it with Start<T>().");
        return *CurrentOrNull();
    }

protected:
    System() { _current = this; }
    ~System() override
    {
        if (_current == this)
            _current = nullptr;
    }

private:
    static inline System* _current = nullptr;
};

} // namespace Engine
