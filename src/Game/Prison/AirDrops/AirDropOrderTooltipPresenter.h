#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Shows the order above the landing place.
class AirDropOrderTooltipPresenter final {};

} // namespace Game
