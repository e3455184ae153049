/*
 * Sends the start, the end and the claim of an air drop order to Lumeno, with the analytics
 * context attached. The end also carries the time really elapsed and how the wait was shortened.
 */
#include "Game/Prison/AirDrops/AirDropOrderAnalytics.h"

#include "Engine/Records/Json.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Lumeno/Lumeno.h"

namespace Game {

struct AirDropAnalyticsInfo {
    /// 1 if a video or gems have shortened the wait.
    int skip = 0;
    int rv = 0;
    int hard = 0;
};
BOOST_DESCRIBE_STRUCT(AirDropAnalyticsInfo, (), (skip, rv, hard))

void AirDropOrderAnalytics::TrackStart(int64_t order) const
{
    Lumeno::trackEvent("airdrop_start", std::to_string(order), _context.Json());
}

void AirDropOrderAnalytics::TrackEnd(int64_t order, const GameTimer& timer) const
{
    const int videos = timer.SkipsByRewardAd(), gems = timer.HardSpentForSkip();
    // Values follow the order of the fields: two videos and no gems give skip 1, rv 2, hard 0.
    const AirDropAnalyticsInfo info{videos > 0 || gems > 0, videos, gems};
    Lumeno::trackEvent("airdrop_end", order, timer.ReallyElapsedTime(), ToJson(info), _context.Json());
}

void AirDropOrderAnalytics::TrackClaim(int64_t order) const
{
    Lumeno::trackEvent("airdrop_claim", std::to_string(order), _context.Json());
}

} // namespace Game
