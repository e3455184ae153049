#include "KorvaneServices/Nakama/KVSConvert.h"

#include "KorvaneServices/Requests/Leaderboards.h"

namespace KorvaneServices {

Nakama::ApiLeaderboardRecord KVSConvert::ToNakamaLeaderboardRecord(const LeaderboardRecord& record)
{
    return {
        .CreateTime = record.CreateTime,
        .ExpiryTime = record.ExpiryTime,
        .LeaderboardId = record.LeaderboardId,
        .MaxNumScore = record.MaxNumScore,
        .Metadata = record.Metadata.IsNull() ? OptionalText() : Engine::ToJson(record.Metadata),
        .NumScore = record.NumScore,
        .OwnerId = record.OwnerId,
        .RankNum = record.Rank,
        .ScoreNum = record.Score,
        .SubscoreNum = record.Subscore,
        .UpdateTime = record.UpdateTime,
        .Username = record.Username,
        .League = record.League,
        .DisplayName = record.DisplayName,
        .AvatarUrl = record.AvatarUrl,
    };
}

} // namespace KorvaneServices
