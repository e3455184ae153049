#pragma once

#include "Engine/Container/Container.h"

namespace Game {

/// The test player outlasts restarts and changes of mode, so he asks for a service each time.
template <class T>
T& Resolve()
{
    return Engine::Container::Innermost().Resolve<T>();
}

} // namespace Game
