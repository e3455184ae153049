/*
 * Holds the models for leaderboards, their leagues, records and states. A board contains its
 * leagues, and a league adds a view of its division rules to the data it inherits. Some parts may
 * be absent and stay so in the model, while a missing page of records or a missing state is
 * refused on construction.
 */
#pragma once

#include "KorvaneServices/Models/Modelling.h"
#include "KorvaneServices/Nakama/ApiLeaderboardRecord.h"
#include "KorvaneServices/Requests/Leaderboards.h"

namespace KorvaneServices {

using ResetModel = LeaderboardResetRules;
using LeaderboardPlaceRewardModel = LeaderboardPlaceReward;
using LeaderboardScoreRewardModel = LeaderboardScoreReward;
using LeaderboardReducedStateModel = LeaderboardReducedState;

class DivisionsModel {
public:
    // Accepts absent rules, so a league without divisions can still be built. The error comes only
    // when a number is asked for.
    explicit DivisionsModel(std::optional<LeaderboardDivisionRules> rules) : _rules(rules) {}

    /// These two throw if the league has no rules for divisions.
    int Number() const { return Required(_rules, "Divisions").Amount; }
    int PlayersNumber() const { return Required(_rules, "Divisions").PlayersNumber; }

private:
    std::optional<LeaderboardDivisionRules> _rules;
};

struct LeagueModel : LeaderboardLeagueRules {
    // The base is initialized before the member, so `DivisionRules` is already filled when
    // `Divisions` copies it. Later changes to `DivisionRules` do not reach that copy.
    explicit LeagueModel(const LeaderboardLeagueRules& rules) : LeaderboardLeagueRules(rules), Divisions(DivisionRules)
    {
    }

    DivisionsModel Divisions;
};

struct LeaderboardModel {
    explicit LeaderboardModel(const Leaderboard& board);

    OptionalText Id;
    OptionalText Name;
    LeaderboardType Type;
    std::optional<ResetModel> ResetSettings;
    // Absent if the board came without league rules.
    OptionalList<LeagueModel> Leagues;
    std::optional<UtcTime> StartTime;
    std::optional<UtcTime> EndTime;
};

struct LeaderboardListModel {
    std::vector<LeaderboardModel> Leaderboards;
    OptionalText Etag;
};

/// A page of records, without those of the owners that were asked for.
struct LeaderboardRecordSnapshot {
    explicit LeaderboardRecordSnapshot(const std::optional<GetLeaderboardRecordsResult>& page);

    OptionalText PrevCursor;
    OptionalText NextCursor;
    // Absent if the page had no list of records.
    OptionalList<Nakama::ApiLeaderboardRecord> Records;
    int League;
};

struct LeaderboardStateModel : LeaderboardState {
    explicit LeaderboardStateModel(const std::optional<LeaderboardState>& state);
};

struct LeaderboardStateList {
    using StateMap = std::map<std::string, LeaderboardReducedStateModel>;

    /// Empty without states.
    explicit LeaderboardStateList(const std::optional<StateMap>& states) : States(states.value_or(StateMap())) {}

    StateMap States;
};

} // namespace KorvaneServices
