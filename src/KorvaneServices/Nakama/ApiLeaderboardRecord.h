/*
 * Carries one leaderboard entry as plain data, in which an absent text is distinct from an empty
 * one.
 */
#pragma once

#include "KorvaneServices/Common/Wire.h"

namespace Nakama {

struct ApiLeaderboardRecord {
    KorvaneServices::OptionalText CreateTime;
    KorvaneServices::OptionalText ExpiryTime;
    KorvaneServices::OptionalText LeaderboardId;
    int MaxNumScore = 0;
    /// A JSON text.
    KorvaneServices::OptionalText Metadata;
    int NumScore = 0;
    KorvaneServices::OptionalText OwnerId;
    int RankNum = 0;
    int64_t ScoreNum = 0;
    int64_t SubscoreNum = 0;
    KorvaneServices::OptionalText UpdateTime;
    KorvaneServices::OptionalText Username;
    // Unlike the other numbers, this can be absent, so no league is distinct from league 0.
    std::optional<int> League;
    KorvaneServices::OptionalText DisplayName;
    KorvaneServices::OptionalText AvatarUrl;
};

} // namespace Nakama
