#pragma once

#include "Game/Base/Prelude.h"

#include <string_view>

namespace Game {

/// NOT BUILT YET. Opens the shop.
class IAPShopPopupPresenter final {
public:
    void TryShowPopup(std::string_view /*itemId*/, std::string_view /*placement*/) {}
};

} // namespace Game
