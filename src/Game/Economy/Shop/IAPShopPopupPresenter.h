#pragma once

#include "Game/Economy/Widgets/IShopOpener.h"

#include <string_view>

namespace Game {

/// NOT BUILT YET. Opens the shop.
class IAPShopPopupPresenter final : public IShopOpener {
public:
    void TryShowPopup(std::string_view /*itemId*/, std::string_view /*placement*/) override {}
};

} // namespace Game
