#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Reports offers shown and bought.
class OfferAnalyticsService final {};

} // namespace Game
