#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Ref.h"
#include "Game/Base/Prelude.h"

namespace Game {

/// Undoes something when it is let go of. As a variable of a coroutine, that is on every way out of it: its end, an
/// error, its cancellation. `Reset` undoes it earlier.
using Guard = Owned<BaseDisposable>;

/// `undo` is left out if the service has ended before the guard.
[[nodiscard]] inline Guard MakeGuard(BaseDisposable& service, std::function<void()> undo)
{
    Guard guard = Make<BaseDisposable>();
    guard->AddCleanUp([service = Ref<BaseDisposable>(service), undo = std::move(undo)] {
        if (service)
            undo();
    });
    return guard;
}

} // namespace Game
