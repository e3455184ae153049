#pragma once

#include "KorvaneServices/Nakama/ApiLeaderboardRecord.h"

namespace KorvaneServices {
struct LeaderboardRecord;
}

/// From the records of the backend client to those of the game server's client.
namespace KorvaneServices::KVSConvert {

Nakama::ApiLeaderboardRecord ToNakamaLeaderboardRecord(const LeaderboardRecord& record);

} // namespace KorvaneServices::KVSConvert
