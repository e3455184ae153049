/*
 * Turns the frame loop's pause signal, which carries a flag, into two separate signals on one
 * shared handler.
 */
#include "KorvaneServices/Common/EngineEventsHandler.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Owned.h"

namespace KorvaneServices {

EngineEventsHandler& EngineEventsHandler::CreateIfRequired(Engine::BaseDisposable& owner)
{
    // A disposed handler counts as none. While one lives, `owner` is ignored, so the handler ends
    // with the owner of the call that made it.
    EngineEventsHandler* current = CurrentOrNull();
    return current && !current->Disposed() ? *current : owner.AddDisposable(Engine::Make<EngineEventsHandler>());
}

EngineEventsHandler::EngineEventsHandler()
{
    Engine::FrameLoop::OnPause().Subscribe(*this, [this](bool paused) { (paused ? AppPause : AppResume).Emit(); });
}

} // namespace KorvaneServices
