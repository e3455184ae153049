#include "Game/Assembly/ShaderWarmupService.h"

#include "Engine/Core/Waits.h"
#include "Engine/Render/Renderer.h"
#include "Game/Data/Sections/ShaderWarmupConfig.h"

namespace Game {

Task<> ShaderWarmupService::WarmupShadersAsync(CancellationToken)
{
    if (!_config.ShouldWarmupOnCurrentPlatform() || !_config.IsValid())
        co_return;
    try {
        // The loading screen is drawn before the stall, and again after it.
        co_await NextFrame();
        Renderer::Current().WarmUpShaders();
        co_await NextFrame();
    } catch (...) {
        // A broken shader is reported when it is first drawn with.
    }
}

} // namespace Game
