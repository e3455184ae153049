/*
 * Copies leaderboard answers into models, converting leagues and records one by one.
 */
#include "KorvaneServices/Models/LeaderboardModels.h"

#include "KorvaneServices/Nakama/KVSConvert.h"

namespace KorvaneServices {

LeaderboardModel::LeaderboardModel(const Leaderboard& board)
    : Id(board.Id),
      Name(board.Name),
      Type(board.Type),
      ResetSettings(board.ResetRules),
      StartTime(board.StartTime),
      EndTime(board.EndTime)
{
    // Without rules `Leagues` stays absent, which differs from an empty list.
    if (board.LeagueRules)
        Leagues = ModelsOf<LeagueModel>(*board.LeagueRules);
}

// `PrevCursor` is declared first, so `Required` checks the page before the other members read it.
LeaderboardRecordSnapshot::LeaderboardRecordSnapshot(const std::optional<GetLeaderboardRecordsResult>& page)
    : PrevCursor(Required(page, "page").PrevCursor), NextCursor(page->NextCursor), League(page->League)
{
    // `emplace` creates the list first, so an empty page gives an empty list and not an absent
    // one.
    if (page->Records)
        std::ranges::transform(*page->Records, std::back_inserter(Records.emplace()),
                               KVSConvert::ToNakamaLeaderboardRecord);
}

LeaderboardStateModel::LeaderboardStateModel(const std::optional<LeaderboardState>& state)
    : LeaderboardState(Required(state, "state", "Leaderboard state cannot be null"))
{
}

} // namespace KorvaneServices
