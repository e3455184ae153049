#pragma once

#include "Game/Prelude.h"

namespace Game {

/// NOT BUILT YET. Opens the shop.
class IAPShopPopupPresenter final {};

} // namespace Game
