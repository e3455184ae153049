#pragma once

#include "Game/Base/Prelude.h"

#include <string_view>

namespace Game {

class AnalyticsContextService;
class ICurrentGameMode;

/// How the player has come by a worker, in the words of the analytics.
namespace WorkerSource {
inline constexpr std::string_view FirstTry = "first_try";
inline constexpr std::string_view Gems = "hard";
inline constexpr std::string_view Video = "rv";
inline constexpr std::string_view Store = "iap";
} // namespace WorkerSource

/// Reports the trying and hiring of workers.
class WorkersAnalytics final {
public:
    /// The `workerNumber` of all of a crew at once. Its levels count from 1.
    static constexpr int WholeCrew = 4;

    WorkersAnalytics(const ICurrentGameMode& mode, AnalyticsContextService& context) : _mode(mode), _context(context) {}

    void TrackWorkerGet(std::string_view workerName, int workerNumber, int workersCountBefore, std::string_view source);
    void TrackWorkerFirstTry(std::string_view workerName);

private:
    const ICurrentGameMode& _mode;
    AnalyticsContextService& _context;
};

} // namespace Game
