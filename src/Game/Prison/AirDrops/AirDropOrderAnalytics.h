#pragma once

#include "Game/Base/Prelude.h"

#include <cstdint>

namespace Game {

class AnalyticsContextService;
class GameTimer;

/// Reports the course of an order. Orders count from 1 here.
class AirDropOrderAnalytics {
public:
    explicit AirDropOrderAnalytics(AnalyticsContextService& context) : _context(context) {}

    void TrackStart(int64_t order) const;
    void TrackEnd(int64_t order, const GameTimer& timer) const;
    void TrackClaim(int64_t order) const;

private:
    AnalyticsContextService& _context;
};

} // namespace Game
