/*
 * Keeps references to the HUD and to the presenter of the shop's popup, so both must outlive it;
 * neither is used before `BuildLevel`.
 */
#pragma once

#include "Engine/Core/BaseDisposable.h"
#include "Game/Base/ILevelBuilder.h"

namespace Game {

class IAPShopPopupPresenter;
class InGameButtonsHudUIService;

/// The button that opens the shop.
class IAPShopHudPresenter final : public BaseDisposable, public ILevelBuilder {
public:
    IAPShopHudPresenter(InGameButtonsHudUIService& hud, IAPShopPopupPresenter& shopPopup)
        : _hud(hud), _shopPopup(shopPopup)
    {
    }

    void BuildLevel() override;

private:
    InGameButtonsHudUIService& _hud;
    IAPShopPopupPresenter& _shopPopup;
};

} // namespace Game
