#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelStarter.h"

namespace Engine {
class Renderer;
}

namespace Game {

class VisualsSettingsService;
enum class ShadowMode;

/// Has the renderer follow the `VisualsSettingsService`, from the start of a mode to its end.
class VisualsApplyService final : public BaseDisposable, public ILevelStarter {
public:
    explicit VisualsApplyService(const VisualsSettingsService& settings);

    void StartLevel() override;

private:
    void OnDispose() override;
    void ApplyOutline(bool isEnabled);
    void ApplyShadows(ShadowMode mode);

    const VisualsSettingsService& _settings;
    Renderer& _renderer;
    bool _initialOutline;
};

} // namespace Game
