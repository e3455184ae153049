#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelBuilder.h"
#include "Game/Base/Prelude.h"
#include "Toolkit/AssetResources/AssetLink.h"

namespace Game {

class FeaturesService;
class HammerService;
class InGameButtonsHudUIService;
enum class HudRootType;

/// Puts each tool on the HUD once the player has it. The stick does not count.
class ToolButtonHudPresenter final : public BaseDisposable, public ILevelBuilder {
public:
    ToolButtonHudPresenter(InGameButtonsHudUIService& hud, FeaturesService& features, HammerService& hammer)
        : _hud(hud), _features(features), _hammer(hammer)
    {
    }

    void BuildLevel() override;

private:
    void CreateView(const AssetLink<Template>& look, HudRootType root);

    InGameButtonsHudUIService& _hud;
    FeaturesService& _features;
    HammerService& _hammer;
};

} // namespace Game
