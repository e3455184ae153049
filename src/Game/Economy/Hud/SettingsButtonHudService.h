#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelBuilder.h"

namespace Game {

class InGameButtonsHudUIService;
class UIService;

/// Puts the button that opens the settings on the HUD.
class SettingsButtonHudService final : public BaseDisposable, public ILevelBuilder {
public:
    SettingsButtonHudService(const InGameButtonsHudUIService& hud, UIService& uiService)
        : _hud(hud), _uiService(uiService)
    {
    }

    void BuildLevel() override;
    void ShowSettingsPopup();

private:
    const InGameButtonsHudUIService& _hud;
    UIService& _uiService;
};

} // namespace Game
