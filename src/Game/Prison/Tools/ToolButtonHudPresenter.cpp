#include "Game/Prison/Tools/ToolButtonHudPresenter.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Tools/ToolButtonHuds.h"
#include "Game/ResourceMap/Shared_UI/FlamethrowerButtonHud.h"
#include "Game/ResourceMap/Shared_UI/HammerButtonHud.h"
#include "Game/Services/Features/FeaturesService.h"
#include "Game/World/Gear/HammerService.h"

namespace Game {

void ToolButtonHudPresenter::BuildLevel()
{
    const auto hasHammer = [this] { return _hammer.Level() > 0; };
    const auto showHammer = [this] { CreateView(ResourceMap::Shared_UI::HammerButtonHud, HudRootType::HammerButton); };
    if (hasHammer())
        showHammer();
    else
        _hammer.OnHammerLevelUpdated().SubscribeOnce(*this, hasHammer, showHammer);

    const auto showFlamethrower = [this] {
        CreateView(ResourceMap::Shared_UI::FlamethrowerButtonHud, HudRootType::FlamethrowerButton);
    };
    if (_features.IsFeatureEnabled(FeatureType::Flamethrower)) {
        showFlamethrower();
    } else {
        _features.OnFeatureEnabled().SubscribeOnce(
            *this, [](FeatureType feature) { return feature == FeatureType::Flamethrower; },
            [showFlamethrower](FeatureType) { showFlamethrower(); });
    }
}

void ToolButtonHudPresenter::CreateView(const AssetLink<Template>& look, HudRootType root)
{
    Instantiate<ToolButtonHudBase>(*this, look, _hud.GetRootByType(root))->BuildView();
}

} // namespace Game
