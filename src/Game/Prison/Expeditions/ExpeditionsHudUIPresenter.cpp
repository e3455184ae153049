/*
 * Adds the map button to the HUD once the expeditions feature is on, either while the level is
 * built or upon a later feature event; a click opens the enter popup.
 */
#include "Game/Prison/Expeditions/ExpeditionsHudUIPresenter.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Prison/Expeditions/Popups/ExpeditionsEnterPopup.h"
#include "Game/ResourceMap/Shared_UI/MapButton.h"
#include "Game/Services/Features/FeaturesService.h"

namespace Game {

void ExpeditionsHudUIPresenter::BuildLevel()
{
    _features.OnFeatureEnabled().Subscribe(*this, [this](FeatureType) { CreateButtonIfUnlocked(); });
    CreateButtonIfUnlocked();
}

void ExpeditionsHudUIPresenter::CreateButtonIfUnlocked()
{
    // The feature is tested first: while it is off, the exchange does not run and the flag stays
    // clear for a later event.
    if (!_features.IsFeatureEnabled(FeatureType::Expeditions) || std::exchange(_hasButton, true))
        return;
    const auto button =
        Instantiate<Button>(*this, ResourceMap::Shared_UI::MapButton, _hud.GetRootByType(HudRootType::MapButton));
    button->OnClick().Subscribe(*this, [this] { ExpeditionsEnterPopup::Open(_ui, *this); });
}

} // namespace Game
