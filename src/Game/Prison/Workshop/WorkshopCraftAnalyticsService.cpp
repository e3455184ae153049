#include "Game/Prison/Workshop/WorkshopCraftAnalyticsService.h"

#include "Engine/Records/Json.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Analytics/SkipUsageInfo.h"
#include "Game/Services/Timers/GameTimer.h"
#include "Lumeno/Lumeno.h"

namespace Game {

void WorkshopCraftAnalyticsService::TrackCraftOpen(const CraftPopupOpenAnalyticsInfo& info) const
{
    Lumeno::trackEvent("craft_open", ToJson(info), _context.Json());
}

void WorkshopCraftAnalyticsService::TrackCraftStart(std::string_view resource) const
{
    Lumeno::trackEvent("craft_start", resource, _context.Json());
}

void WorkshopCraftAnalyticsService::TrackCraftEnd(std::string_view resource, const GameTimer& timer) const
{
    const SkipUsageInfo skips{timer.SkipsByRewardAd(), timer.HardSpentForSkip()};
    const bool wasSkipped = skips.UsedRvCount > 0 || skips.Hard > 0;
    Lumeno::trackTagEvent("craft_end", resource, wasSkipped, timer.ReallyElapsedTime(), ToJson(skips), _context.Json());
}

void WorkshopCraftAnalyticsService::TrackCraftClaim(std::string_view resource, int value) const
{
    Lumeno::trackEvent("craft_claim", value, resource, _context.Json());
}

} // namespace Game
