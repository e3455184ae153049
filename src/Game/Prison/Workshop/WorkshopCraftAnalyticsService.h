#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Reports what is crafted.
class WorkshopCraftAnalyticsService final {};

} // namespace Game
