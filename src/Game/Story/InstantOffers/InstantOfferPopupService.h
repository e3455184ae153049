#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Opens the popup of an offer on the map.
class InstantOfferPopupService final {};

} // namespace Game
