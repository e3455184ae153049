/*
 * Creates the HUD button once, as soon as its feature is enabled. BuildLevel listens for later
 * unlocks and also tries at once, because the feature may have been enabled before the level was
 * built.
 */
#include "Game/Prison/Prisoners/PrisonersButtonHudPresenter.h"

#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Prisoners/Popup/PrisonersPopupView.h"
#include "Game/ResourceMap/Prison_UI/PrisonersButtonHud.h"
#include "Game/Services/Features/FeaturesService.h"

namespace Game {

void PrisonersButtonHudPresenter::BuildLevel()
{
    _features.OnFeatureEnabled().Subscribe(*this, [this](FeatureType) { TryCreateView(); });
    TryCreateView();
}

void PrisonersButtonHudPresenter::TryCreateView()
{
    // The event comes for other features too, so an existing button has to stop a second one from
    // being made.
    if (_view || !_features.IsFeatureEnabled(FeatureType::Prisoners))
        return;
    _view = Instantiate<PrisonersButtonHud>(*this, ResourceMap::Prison_UI::PrisonersButtonHud,
                                            _hud.GetRootByType(HudRootType::PrisonersButton));
    _view->BuildView();
}

} // namespace Game
