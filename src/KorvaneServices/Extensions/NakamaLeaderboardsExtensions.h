#pragma once

#include "KorvaneServices/Models/LeaderboardModels.h"
#include "KorvaneServices/Nakama/IClient.h"

/// The publisher's boards: their rules, and where the player stands.
namespace Nakama::NakamaLeaderboardsExtensions {

Engine::Task<std::vector<KorvaneServices::LeaderboardModel>> ListLeaderboardsAsync(IClient& client, SessionPtr session,
                                                                                   CallOptions options = {});
/// Fails if the answer has no such header.
Engine::Task<KorvaneServices::LeaderboardListModel> ListLeaderboardsWithEtagAsync(IClient& client, SessionPtr session,
                                                                                  CallOptions options = {});
Engine::Task<> JoinLeaderboardAsync(IClient& client, SessionPtr session, std::string name, OptionalText customBodyJson,
                                    CallOptions options = {});
Engine::Task<KorvaneServices::LeaderboardStateModel>
GetLeaderboardStateAsync(IClient& client, SessionPtr session, std::string name, CallOptions options = {});
Engine::Task<KorvaneServices::LeaderboardStateList> ListLeaderboardStatesAsync(IClient& client, SessionPtr session,
                                                                               CallOptions options = {});
Engine::Task<KorvaneServices::LeaderboardRecordSnapshot>
ListLeaderboardLastRotationRecordsAsync(IClient& client, SessionPtr session, std::string name, std::optional<int> limit,
                                        OptionalText cursor, CallOptions options = {});

} // namespace Nakama::NakamaLeaderboardsExtensions
