/*
 * Puts the prisoners' button on the HUD as soon as its feature is enabled, be it at the start of
 * the level or later.
 */
#include "Game/Prisoners/PrisonersButtonHudPresenter.h"

#include "Engine/Scene/Template.h"
#include "Game/Features/FeaturesService.h"
#include "Game/Hud/InGameButtonsHudUIService.h"
#include "Game/Prisoners/Popup/PrisonersPopupView.h"
#include "Game/ResourceMap/Prison_UI/PrisonersButtonHud.h"

namespace Game {

void PrisonersButtonHudPresenter::BuildLevel()
{
    // Subscribing alone is not enough: the feature may already be on, so the first try follows at
    // once.
    _features.OnFeatureEnabled().Subscribe(*this, [this](FeatureType) { TryCreateView(); });
    TryCreateView();
}

void PrisonersButtonHudPresenter::TryCreateView()
{
    // Any feature's event leads here, so the right one is checked anew. The test of `_view` keeps
    // later events from adding a second button.
    if (_view || !_features.IsFeatureEnabled(FeatureType::Prisoners))
        return;
    _view = Instantiate<PrisonersButtonHud>(*this, ResourceMap::Prison_UI::PrisonersButtonHud,
                                            _hud.GetRootByType(HudRootType::PrisonersButton));
    _view->BuildView();
}

} // namespace Game
