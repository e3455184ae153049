#pragma once

#include "Game/Base/Prelude.h"

namespace Game {

/// NOT BUILT YET. Reports the course of an expedition.
class ExpeditionAnalyticsService final {
public:
    void TrackExpeditionStart() {}
};

} // namespace Game
