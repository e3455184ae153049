#pragma once

#include "Engine/Container/Container.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// For options that outlive the modes, and so ask for a service when they are used. Throws if the running mode lacks
/// it.
template <class Service>
Service& OfCurrentMode()
{
    return Container::Innermost().Resolve<Service>();
}

} // namespace Game
