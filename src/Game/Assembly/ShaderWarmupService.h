#pragma once

#include "Engine/Core/Task.h"
#include "Game/Base/Prelude.h"

namespace Game {

class ShaderWarmupConfig;

/// Has the shaders compiled behind the loading screen, and not in the first frames of play.
class ShaderWarmupService final : public BaseDisposable {
public:
    explicit ShaderWarmupService(const ShaderWarmupConfig& config) : _config(config) {}

    /// Never fails. Is done at once where the warm-up is switched off, or has no collection.
    Task<> WarmupShadersAsync(CancellationToken token);

private:
    const ShaderWarmupConfig& _config;
};

} // namespace Game
