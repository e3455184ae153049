/*
 * Listens to `OfferService` and keeps one owner object per offer in `_buttons`, under which the
 * HUD button lives until the offer is deactivated.
 */
#include "Game/Economy/Shop/OfferHUDButtonService.h"

#include "Engine/Scene/Template.h"
#include "Game/Data/Sections/OfferConfig.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Shop/OfferService.h"
#include "Game/Economy/Shop/Offers/NoAdsHUDButtonView.h"

namespace Game {

void OfferHUDButtonService::BuildLevel()
{
    // Has to run before `OfferService` activates its offers, since nothing here asks for those
    // already active.
    _offers.OnOfferActivate().Subscribe(*this, [this](const OfferConfig* offer) { CreateButton(*offer); });
    _offers.OnOfferDeactivate().Subscribe(*this, [this](const OfferConfig* offer) { _buttons.erase(offer); });
}

void OfferHUDButtonService::CreateButton(const OfferConfig& offer)
{
    if (!offer.HUDIconTemplateLink.IsValid())
        return;
    BaseDisposable& owner = *_buttons.try_emplace(&offer, *this, Make<BaseDisposable>()).first->second;
    // The click passes the config itself, not its id, so reroutes are not tried.
    Instantiate<NoAdsHUDButtonView>(owner, offer.HUDIconTemplateLink, _hud.GetRootByType(HudRootType::OfferButton))
        ->BuildView([this, &offer] { _offers.ForceShowOffer(offer, true, OfferSource::PopupAlert); });
}

} // namespace Game
