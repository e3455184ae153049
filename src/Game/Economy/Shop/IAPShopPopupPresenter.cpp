/*
 * Opens the shop's popup through the UI service and keeps a reference, by which it can be closed
 * from code. The build callback fills the popup, reports the opening and blocks interstitials
 * until the popup closes.
 */
#include "Game/Economy/Shop/IAPShopPopupPresenter.h"

#include "Game/Base/BlockerService.h"
#include "Game/Economy/Shop/IAPShopPopup.h"
#include "Game/ResourceMap/Shared_UI/IAPShopPopup.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Screens/UIService.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void IAPShopPopupPresenter::TryShowPopup(std::string_view targetItemId, std::string_view placement)
{
    // The callback owns copies of both strings, so it doesn't depend on the caller's views still
    // being valid when it runs.
    const auto build = [this, target = std::string(targetItemId), place = std::string(placement)](IAPShopPopup& popup) {
        _shopPopup = popup;
        popup.Initialize(target, place);
        Lumeno::trackEvent("shop", 0, place, _analyticsContext.Json());
        _blockers.Block(Blocker::Interstitial, BlockerId);
        popup.OnClose().Subscribe(*this, [this] { _blockers.Unblock(Blocker::Interstitial, BlockerId); });
    };
    _ui.Show<IAPShopPopup>(
        *this,
        {UIScreenType::IAPShopPopup, ResourceMap::Shared_UI::IAPShopPopup, MultiScreenStrategy::ShowNowHideOthers},
        build);
}

void IAPShopPopupPresenter::TryHidePopup()
{
    if (_shopPopup)
        _shopPopup->Close(false);
}

} // namespace Game
