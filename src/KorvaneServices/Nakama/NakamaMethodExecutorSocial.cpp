#include "KorvaneServices/Nakama/NakamaMethodExecutor.h"

#include "KorvaneServices/Models/GroupModels.h"
#include "KorvaneServices/Nakama/NakamaCall.h"
#include "KorvaneServices/Requests/Channels.h"
#include "KorvaneServices/Requests/Friends.h"
#include "KorvaneServices/Requests/Leaderboards.h"
#include "KorvaneServices/Requests/NakamaGroups.h"

namespace KorvaneServices {
namespace {

using namespace KVSConvert;
using Engine::Task;

OptionalText TextOf(std::optional<int64_t> number)
{
    return number ? OptionalText(std::to_string(*number)) : std::nullopt;
}

template <class R>
R ForUsers(const std::string& groupId, const Nakama::Texts& users)
{
    R request;
    request.Id = groupId;
    request.Users = users;
    return request;
}

template <class R>
R ForRanks(const std::string& groupId, const Nakama::Texts& users)
{
    R request;
    request.Id = groupId;
    request.UserIds.emplace(users.begin(), users.end());
    return request;
}

} // namespace

Task<> NakamaMethodExecutor::AddFriendsAsync(IClient& client, SessionPtr session, OptionalTexts ids,
                                             OptionalTexts usernames, CallOptions options)
{
    return NakamaCall(client, session, options).Send(AddFriendsRequest{.IDs = ids, .Usernames = usernames});
}

Task<> NakamaMethodExecutor::BlockFriendsAsync(IClient& client, SessionPtr session, OptionalTexts ids,
                                               OptionalTexts usernames, CallOptions options)
{
    return NakamaCall(client, session, options).Send(BlockFriendsRequest{.IDs = ids, .Usernames = usernames});
}

Task<> NakamaMethodExecutor::DeleteFriendsAsync(IClient& client, SessionPtr session, OptionalTexts ids,
                                                OptionalTexts usernames, CallOptions options)
{
    return NakamaCall(client, session, options).Send(DeleteFriendsRequest{.IDs = ids, .Usernames = usernames});
}

Task<Nakama::ApiFriendList> NakamaMethodExecutor::ListFriendsAsync(IClient& client, SessionPtr session,
                                                                   std::optional<int> state, Page page,
                                                                   CallOptions options)
{
    const GetFriendsRequest request{.State = state, .Limit = page.Limit, .Cursor = page.Cursor};
    return NakamaCall(client, session, options).ConvertedRequired(request, ToNakamaFriends);
}

Task<> NakamaMethodExecutor::DeleteNotificationsAsync(IClient& client, SessionPtr session, Texts ids,
                                                      CallOptions options)
{
    return NakamaCall(client, session, options).Send(DeleteNotificationsRequest{.IDs = ids});
}

Task<Nakama::ApiNotificationList> NakamaMethodExecutor::ListNotificationsAsync(IClient& client, SessionPtr session,
                                                                               Page page, CallOptions options)
{
    const GetNotificationsRequest request{.Limit = page.Limit, .CacheableCursor = page.Cursor};
    return NakamaCall(client, session, options).Converted(request, ToNakamaNotificationList);
}

Task<> NakamaMethodExecutor::AddGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, Texts ids,
                                                CallOptions options)
{
    return NakamaCall(client, session, options).Send(ForUsers<AddGroupUsersRequest>(groupId, ids));
}

Task<> NakamaMethodExecutor::BanGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, Texts ids,
                                                CallOptions options)
{
    return NakamaCall(client, session, options).Send(ForUsers<BanGroupUsersRequest>(groupId, ids));
}

Task<> NakamaMethodExecutor::JoinGroupAsync(IClient& client, SessionPtr session, std::string groupId,
                                            CallOptions options)
{
    return NakamaCall(client, session, options).Send(JoinGroupRequest{.Id = groupId});
}

Task<> NakamaMethodExecutor::LeaveGroupAsync(IClient& client, SessionPtr session, std::string groupId,
                                             CallOptions options)
{
    return NakamaCall(client, session, options).Send(LeaveGroupRequest{.GroupId = groupId});
}

Task<> NakamaMethodExecutor::DeleteGroupAsync(IClient& client, SessionPtr session, std::string groupId,
                                              CallOptions options)
{
    return NakamaCall(client, session, options).Send(DeleteGroupRequest{.GroupId = groupId});
}

Task<GroupModel> NakamaMethodExecutor::NakamaCreateGroupAsync(IClient& client, SessionPtr session, std::string name,
                                                              GroupProfile profile, bool open, int maxCount,
                                                              CallOptions options)
{
    const NakamaCreateGroupRequest request{
        .RequestBody = {{name, profile.Description, profile.AvatarUrl, profile.LangTag, maxCount, open}}};
    return NakamaCall(client, session, options).Modelled<GroupModel>(request);
}

Task<> NakamaMethodExecutor::NakamaUpdateGroupAsync(IClient& client, SessionPtr session, std::string groupId,
                                                    OptionalText name, GroupProfile profile, bool open,
                                                    CallOptions options)
{
    return NakamaCall(client, session, options)
        .Send(NakamaUpdateGroupRequest{
            .Id = groupId, .RequestBody = {{name, profile.Description, profile.AvatarUrl, profile.LangTag, open}}});
}

Task<> NakamaMethodExecutor::NakamaPromoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId,
                                                          Texts ids, CallOptions options)
{
    return NakamaCall(client, session, options).Send(ForRanks<NakamaPromoteGroupUsersRequest>(groupId, ids));
}

Task<> NakamaMethodExecutor::NakamaDemoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId,
                                                         Texts usernames, CallOptions options)
{
    return NakamaCall(client, session, options).Send(ForRanks<NakamaDemoteGroupUsersRequest>(groupId, usernames));
}

Task<> NakamaMethodExecutor::NakamaKickGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId,
                                                       Texts ids, CallOptions options)
{
    return NakamaCall(client, session, options).Send(NakamaKickGroupUsersRequest{.Id = groupId, .UserIds = ids});
}

Task<Nakama::ApiGroupList> NakamaMethodExecutor::NakamaListGroupsAsync(IClient& client, SessionPtr session,
                                                                       OptionalText name, Page page,
                                                                       OptionalText langTag, std::optional<int> members,
                                                                       std::optional<bool> open, CallOptions options)
{
    const NakamaGetGroupsRequest request{
        .Name = name, .LangTag = langTag, .Open = open, .Members = members, .Limit = page.Limit, .Cursor = page.Cursor};
    return NakamaCall(client, session, options).ConvertedRequired(request, ToNakamaGroupList);
}

Task<ApiGroupUserList> NakamaMethodExecutor::NakamaListGroupUsersAsync(IClient& client, SessionPtr session,
                                                                       std::string groupId, std::optional<int> state,
                                                                       Page page, CallOptions options)
{
    const NakamaGetGroupUsersRequest request{.Id = groupId, .State = state, .Limit = page.Limit, .Cursor = page.Cursor};
    return NakamaCall(client, session, options).Modelled<ApiGroupUserList>(request);
}

Task<Nakama::ApiUserGroupList> NakamaMethodExecutor::NakamaListUserGroupsAsync(IClient& client, SessionPtr session,
                                                                               std::string userId,
                                                                               std::optional<int> state, Page page,
                                                                               CallOptions options)
{
    NakamaGetUserGroupsRequest request;
    request.Id = userId;
    request.State = state;
    request.Limit = page.Limit;
    request.Cursor = page.Cursor;
    return NakamaCall(client, session, options).ConvertedRequired(request, ToNakamaUserGroupList);
}

Task<Nakama::ApiLeaderboardRecordList>
NakamaMethodExecutor::ListLeaderboardRecordsAsync(IClient& client, SessionPtr session, std::string leaderboardId,
                                                  OptionalTexts ownerIds, std::optional<int64_t> expiry, Page page,
                                                  CallOptions options)
{
    const GetLeaderboardRecordsRequest request{.LeaderboardId = leaderboardId,
                                               .OwnerIDs = ownerIds,
                                               .Expiry = TextOf(expiry),
                                               .Limit = page.Limit,
                                               .Cursor = page.Cursor};
    return NakamaCall(client, session, options).Converted(request, ToNakamaLeaderboardRecordList);
}

Task<Nakama::ApiLeaderboardRecordList> NakamaMethodExecutor::ListLeaderboardRecordsAroundOwnerAsync(
    IClient& client, SessionPtr session, std::string leaderboardId, std::string userId, std::optional<int64_t> expiry,
    Page page, CallOptions options)
{
    const GetLeaderboardRecordsAroundOwnerRequest request{.LeaderboardId = leaderboardId,
                                                          .UserId = userId,
                                                          .Expiry = TextOf(expiry),
                                                          .Limit = page.Limit,
                                                          .Cursor = page.Cursor};
    return NakamaCall(client, session, options).Converted(request, ToNakamaLeaderboardRecordList);
}

Task<Nakama::ApiLeaderboardRecord>
NakamaMethodExecutor::WriteLeaderboardRecordAsync(IClient& client, SessionPtr session, std::string leaderboardId,
                                                  int64_t score, int64_t subScore, OptionalText metadata,
                                                  Nakama::ApiOperator apiOperator, CallOptions options)
{
    const WriteLeaderboardRecordRequest request{
        .LeaderboardId = leaderboardId,
        .RequestBody =
            LeaderboardRecordUpdate(static_cast<LeaderboardRecordUpdateType>(apiOperator), metadata, score, subScore)};
    return NakamaCall(client, session, options).Converted(request, ToNakamaLeaderboardRecord);
}

Task<Nakama::ApiChannelMessageList>
NakamaMethodExecutor::NakamaListChannelMessagesAsync(IClient& client, SessionPtr session, std::string channelId,
                                                     Page page, bool forward, CallOptions options)
{
    const GetChannelMessagesRequest request{
        .ChannelId = channelId, .Limit = page.Limit, .Forward = forward, .Cursor = page.Cursor};
    return NakamaCall(client, session, options).ConvertedRequired(request, ToNakamaChannelList);
}

} // namespace KorvaneServices
