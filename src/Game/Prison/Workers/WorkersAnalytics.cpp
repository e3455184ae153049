/*
 * Sends the events for workers gained and tried, each with the current analytics context.
 */
#include "Game/Prison/Workers/WorkersAnalytics.h"

#include "Engine/Records/Json.h"
#include "Game/Services/Analytics/AnalyticsContextService.h"
#include "Game/Services/Timers/ICurrentGameMode.h"
#include "Lumeno/Lumeno.h"

namespace Game {

namespace {

struct WorkerPurchaseExtra {
    std::string name;
    std::string place;
    std::string source;
};
// Describes the fields for ToJson. Their names go into the event, so renaming one changes what is
// reported.
BOOST_DESCRIBE_STRUCT(WorkerPurchaseExtra, (), (name, place, source))

} // namespace

void WorkersAnalytics::TrackWorkerGet(std::string_view workerName, int workerNumber, int workersCountBefore,
                                      std::string_view source)
{
    // Expeditions are the only mode reported as "expedition"; any other counts as "level".
    const bool isAway = _mode.CurrentGameMode() == GameMode::Expeditions;
    const WorkerPurchaseExtra extra{std::string(workerName), isAway ? "expedition" : "level", std::string(source)};
    Lumeno::trackEvent("workers_get", workerNumber, workersCountBefore, ToJson(extra), _context.Json());
}

void WorkersAnalytics::TrackWorkerFirstTry(std::string_view workerName)
{
    Lumeno::trackEvent("workers_trial", workerName, _context.Json());
}

} // namespace Game
