#include "KorvaneServices/Extensions/NakamaLeaderboardsExtensions.h"

#include "KorvaneServices/Common/KVSUtil.h"
#include "KorvaneServices/Nakama/NakamaCall.h"

namespace Nakama::NakamaLeaderboardsExtensions {

using namespace KorvaneServices;
using Engine::Task;

namespace {

std::vector<LeaderboardModel> BoardsIn(const GetLeaderboardsResponse& response)
{
    return ModelsOf<LeaderboardModel>(
        Required(response.Result, "result").Leaderboards.value_or(std::vector<Leaderboard>()));
}

} // namespace

Task<std::vector<LeaderboardModel>> ListLeaderboardsAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Read(GetLeaderboardsRequest(), BoardsIn);
}

Task<LeaderboardListModel> ListLeaderboardsWithEtagAsync(IClient& client, SessionPtr session, CallOptions options)
{
    const GetLeaderboardsRequest request{};
    return NakamaCall(client, session, options).Read(request, [](const GetLeaderboardsResponse& response) {
        const OptionalText etag = KVSUtil::GetETag(response.Message);
        if (!etag)
            throw KVSException("The list of leaderboards came without an ETag");
        return LeaderboardListModel{BoardsIn(response), etag};
    });
}

Task<> JoinLeaderboardAsync(IClient& client, SessionPtr session, std::string name, OptionalText customBodyJson,
                            CallOptions options)
{
    return NakamaCall(client, session, options)
        .Send(JoinLeaderboardRequest{.LeaderboardName = name, .CustomBodyJson = customBodyJson});
}

Task<LeaderboardStateModel> GetLeaderboardStateAsync(IClient& client, SessionPtr session, std::string name,
                                                     CallOptions options)
{
    return NakamaCall(client, session, options)
        .Modelled<LeaderboardStateModel>(GetLeaderboardStateRequest{.LeaderboardName = name});
}

Task<LeaderboardStateList> ListLeaderboardStatesAsync(IClient& client, SessionPtr session, CallOptions options)
{
    return NakamaCall(client, session, options).Modelled<LeaderboardStateList>(GetLeaderboardStatesListRequest());
}

Task<LeaderboardRecordSnapshot> ListLeaderboardLastRotationRecordsAsync(IClient& client, SessionPtr session,
                                                                        std::string name, std::optional<int> limit,
                                                                        OptionalText cursor, CallOptions options)
{
    const GetLeaderboardRecordsLastHistoryRequest request{.LeaderboardId = name, .Limit = limit, .Cursor = cursor};
    return NakamaCall(client, session, options).Modelled<LeaderboardRecordSnapshot>(request);
}

} // namespace Nakama::NakamaLeaderboardsExtensions
