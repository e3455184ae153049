/*
 * Runs an action at once on the main thread; from elsewhere it posts a copy of the service, so the
 * running flag is read only on the main thread, just before the action.
 */
#include "Lumeno/LMThreadService.h"

#include "Engine/Core/MainThread.h"
#include "Lumeno/LMUtils.h"

namespace Lumeno {

void LMThreadService::RunOnMainThread(std::function<void()> action) const
{
    if (!Engine::MainThread::IsCurrent())
        Engine::MainThread::Post([service = *this, action = std::move(action)] { service.RunOnMainThread(action); });
    else if (*_running)
        LMUtils::Shielded(action);
}

} // namespace Lumeno
