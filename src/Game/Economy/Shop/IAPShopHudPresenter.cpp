/*
 * Puts the shop button under its root in the HUD when the level is built, and opens the shop at a
 * click, with no item to scroll to.
 */
#include "Game/Economy/Shop/IAPShopHudPresenter.h"

#include "Engine/Canvas/Button.h"
#include "Engine/Scene/Template.h"
#include "Game/Economy/Hud/InGameButtonsHudUIService.h"
#include "Game/Economy/Shop/IAPShopPopupPresenter.h"
#include "Game/ResourceMap/Shared_UI/IAPShopButton.h"

namespace Game {

void IAPShopHudPresenter::BuildLevel()
{
    Instantiate<Button>(*this, ResourceMap::Shared_UI::IAPShopButton, _hud.GetRootByType(HudRootType::ShopButton))
        ->OnClick()
        .Subscribe(*this, [this] { _shopPopup.TryShowPopup(); });
}

} // namespace Game
