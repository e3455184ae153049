#pragma once

#include "Engine/Core/Ref.h"
#include "Game/Economy/Widgets/IShopOpener.h"

#include <string_view>

namespace Game {

class AnalyticsContextService;
class BlockerService;
class IAPShopPopup;
class UIService;

/// Opens the shop. No ad breaks in while it is open.
class IAPShopPopupPresenter final : public BaseDisposable, public IShopOpener {
public:
    static constexpr std::string_view BlockerId = "IAPShopPopupPresenter";

    IAPShopPopupPresenter(UIService& ui, AnalyticsContextService& analyticsContext, BlockerService& blockers)
        : _ui(ui), _analyticsContext(analyticsContext), _blockers(blockers)
    {
    }

    /// Nothing happens if it is open. It scrolls to the card that sells the item.
    void TryShowPopup(std::string_view targetItemId, std::string_view placement) override;
    void TryShowPopup() { TryShowPopup("", "shop"); }

    void TryHidePopup();

private:
    UIService& _ui;
    AnalyticsContextService& _analyticsContext;
    BlockerService& _blockers;
    Ref<IAPShopPopup> _shopPopup;
};

} // namespace Game
