/*
 * Turns group operations into requests: searching, creating, updating, joining, leaving and
 * managing members. Arguments and settings structs are copied into a request, which a fresh
 * NakamaCall then reads as a model, sends without a result, or maps through a lambda. Some
 * functions build on others: CreateGroupExclusivelyAsync fixes one flag of CreateGroupExAsync, the
 * GroupUserState overloads cast and forward to the int ones, and AddGroupUserExclusivelyAsync
 * awaits the list version and turns a reported error into an exception.
 */
#include "KorvaneServices/Extensions/NakamaGroupsExtentions.h"

#include "KorvaneServices/Nakama/NakamaCall.h"
#include "KorvaneServices/Requests/NakamaGroups.h"

namespace Nakama::NakamaGroupsExtentions {

using namespace KorvaneServices;
using Engine::Task;

Task<ListGroupsResult> ListGroupsExAsync(IClient& client, SessionPtr session, GroupSearch search, CallOptions options)
{
    // Designated initializers must follow the order in which GetGroupsRequest declares its
    // members, which is not the order of GroupSearch: HasFilters, for one, comes after
    // ShuffleGroups here. Optional fields are passed on even when empty, and the query object is
    // reduced to its Filters().
    const GetGroupsRequest request{.Name = search.Name,
                                   .Subname = search.Subname,
                                   .LangTag = search.LangTag,
                                   .Size = search.Size,
                                   .Open = search.Open,
                                   .IsFull = search.IsFull,
                                   .CheckUsersGroups = search.CheckUsersGroups,
                                   .ShuffleGroups = search.ShuffleGroups,
                                   .HasFilters = search.HasFilters,
                                   .Limit = search.Limit,
                                   .Cursor = search.Cursor,
                                   .Filters = search.Query.Filters(),
                                   .GroupIds = search.GroupIds};
    return NakamaCall(client, session, options).Modelled<ListGroupsResult>(request);
}

Task<ListGroupsResult> ListAcceptableGroupsAsync(IClient& client, SessionPtr session, AcceptableGroupSearch search,
                                                 CallOptions options)
{
    // This search takes a list of language tags where ListGroupsExAsync takes a single one, and
    // has no size, open or full criteria. Both read the same result type, so callers can handle
    // the two alike.
    const GetSuitableGroupsRequest request{.Name = search.Name,
                                           .LangTags = search.LangTags,
                                           .Limit = search.Limit,
                                           .Cursor = search.Cursor,
                                           .Filters = search.Query.Filters()};
    return NakamaCall(client, session, options).Modelled<ListGroupsResult>(request);
}

Task<ApiGroupUserList> ListGroupUsersExAsync(IClient& client, SessionPtr session, std::string groupId, bool onlyMembers,
                                             std::optional<int> state, int limit, OptionalText cursor,
                                             CallOptions options)
{
    // state is already a number here and is copied whether set or not; ListUserGroupsExAsync has
    // to convert an enum first.
    const GetGroupUsersRequest request{
        .Id = groupId, .OnlyMembers = onlyMembers, .State = state, .Limit = limit, .Cursor = cursor};
    return NakamaCall(client, session, options).Modelled<ApiGroupUserList>(request);
}

Task<ListUserGroupsResult> ListUserGroupsExAsync(IClient& client, SessionPtr session, std::string userId,
                                                 std::optional<GroupUserState> state, std::optional<int> limit,
                                                 OptionalText cursor, CallOptions options)
{
    // Filled step by step because State needs a conversion that is possible only when a state was
    // given.
    GetUserGroupsRequest request;
    request.Id = userId;
    request.Limit = limit;
    request.Cursor = cursor;
    // Dereferencing an empty optional is undefined behaviour, so the cast waits for this check.
    // Without a state, request.State keeps the value it was constructed with.
    if (state)
        request.State = static_cast<int>(*state);
    return NakamaCall(client, session, options).Modelled<ListUserGroupsResult>(request);
}

Task<GroupModel> CreateGroupExAsync(IClient& client, SessionPtr session, std::string name, int size,
                                    GroupSettings group, std::optional<bool> exclusive, CallOptions options)
{
    // Name and size come from their own parameters and the rest from group. Of the filters
    // modifier only Filters() is sent; its RemoveFilters() is used by UpdateGroupExAsync alone.
    const CreateGroupRequest::Body body{.Name = name,
                                        .Description = group.Description,
                                        .AvatarUrl = group.AvatarUrl,
                                        .LangTag = group.LangTag,
                                        .Size = size,
                                        .Open = group.Open,
                                        .Exclusive = exclusive,
                                        .Metadata = group.Metadata,
                                        .Filters = group.Filters.Filters()};
    return NakamaCall(client, session, options).Modelled<GroupModel>(CreateGroupRequest{.RequestBody = body});
}

Task<GroupModel> CreateGroupExclusivelyAsync(IClient& client, SessionPtr session, std::string name, int size,
                                             GroupSettings group, CallOptions options)
{
    // The literal true is the exclusive argument, the one thing this call settles for the caller.
    return CreateGroupExAsync(client, session, name, size, group, true, options);
}

Task<GroupModel> UpdateGroupExAsync(IClient& client, SessionPtr session, std::string groupId, OptionalText name,
                                    std::optional<int> size, GroupSettings group, CallOptions options)
{
    // Name and size are optional here, unlike at creation, and there is no exclusive flag. The
    // modifier yields two parts, Filters() and RemoveFilters(), and both must be sent for an
    // update to be able to drop filters as well as set them.
    const UpdateGroupExRequest::Body body{.Name = name,
                                          .Description = group.Description,
                                          .AvatarUrl = group.AvatarUrl,
                                          .LangTag = group.LangTag,
                                          .Size = size,
                                          .Open = group.Open,
                                          .Metadata = group.Metadata,
                                          .Filters = group.Filters.Filters(),
                                          .RemoveFilters = group.Filters.RemoveFilters()};
    return NakamaCall(client, session, options)
        .Modelled<GroupModel>(UpdateGroupExRequest{.Id = groupId, .RequestBody = body});
}

Task<> WriteGroupMetadataAsync(IClient& client, SessionPtr session, std::string groupId, JsonObject metadata,
                               CallOptions options)
{
    // Sends the metadata alone, so no other group setting has to be supplied as in
    // UpdateGroupExAsync.
    return NakamaCall(client, session, options)
        .Send(WriteGroupMetadataRequest{.Id = groupId, .RequestBody = WriteGroupMetadataRequest::Body{metadata}});
}

Task<> JoinGroupExclusivelyAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options)
{
    // The group id is the request's own Id here; leaving and changing groups put it in the body as
    // GroupId.
    return NakamaCall(client, session, options).Send(JoinGroupExclusiveRequest{.Id = groupId});
}

Task<> LeaveGroupExclusiveAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options)
{
    return NakamaCall(client, session, options).Send(LeaveGroupExclusiveRequest{.RequestBody = {{.GroupId = groupId}}});
}

Task<> ChangeUserGroupAsync(IClient& client, SessionPtr session, std::string groupId, CallOptions options)
{
    // Only the new group id is sent; the group being left is not named by the caller.
    return NakamaCall(client, session, options).Send(ChangeUserGroupRequest{.RequestBody = {{.GroupId = groupId}}});
}

Task<AddGroupUsersExclusivelyResult> AddGroupUsersExclusivelyAsync(IClient& client, SessionPtr session,
                                                                   std::string groupId, Texts userIds,
                                                                   CallOptions options)
{
    const AddGroupUsersExclusiveRequest request{.Id = groupId, .RequestBody = {{userIds}}};
    // Read with a lambda, since the result is assembled from one part of the response. A response
    // without errors becomes an empty map, so callers can look up a user without first testing an
    // optional.
    return NakamaCall(client, session, options).Read(request, [](const AddGroupUsersExclusiveResponse& response) {
        return AddGroupUsersExclusivelyResult{response.Errors().value_or(TextMap())};
    });
}

Task<> AddGroupUserExclusivelyAsync(IClient& client, SessionPtr session, std::string groupId, std::string userId,
                                    CallOptions options)
{
    // Wraps the one id in a list, by count and value, to reuse the list version.
    const auto adding = AddGroupUsersExclusivelyAsync(client, session, groupId, Texts(1, userId), options);
    // This function is a coroutine, and userId is needed again after the wait. It was taken by
    // value, so the coroutine keeps its own copy; a reference could dangle by then.
    const AddGroupUsersExclusivelyResult result = co_await adding;
    // The list version reports refusals in its result rather than by throwing, so without this
    // check a refused user would look added. If userId is "u1" and Errors maps "u1" to "full",
    // this throws KVSException with "full".
    if (result.Errors.contains(userId))
        throw KVSException(result.Errors.at(userId));
}

Task<> PromoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, int state, Texts ids,
                              CallOptions options)
{
    // The set drops repeated ids and sorts them: "b", "a", "b" is sent as "a", "b". An empty list
    // gives an empty set, and the request still goes out.
    return NakamaCall(client, session, options)
        .Send(PromoteGroupUsersRequest{.Id = groupId, .RequestBody = {{state, std::set(ids.begin(), ids.end())}}});
}

Task<> PromoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, GroupUserState state, Texts ids,
                              CallOptions options)
{
    // The cast picks the int overload. Passing state uncast would match this same overload again
    // and recurse without end.
    return PromoteGroupUsersAsync(client, session, groupId, static_cast<int>(state), ids, options);
}

Task<> DemoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, int state, Texts ids,
                             CallOptions options)
{
    // Repeated ids collapse in the set, as when promoting; only the request type differs.
    return NakamaCall(client, session, options)
        .Send(DemoteGroupUsersRequest{.Id = groupId, .RequestBody = {{state, std::set(ids.begin(), ids.end())}}});
}

Task<> DemoteGroupUsersAsync(IClient& client, SessionPtr session, std::string groupId, GroupUserState state, Texts ids,
                             CallOptions options)
{
    // As with promotion, the cast is what keeps this from calling itself.
    return DemoteGroupUsersAsync(client, session, groupId, static_cast<int>(state), ids, options);
}

Task<> TransferSuperadminRightsAsync(IClient& client, SessionPtr session, std::string groupId, std::string userId,
                                     CallOptions options)
{
    // One user id only, since the rights go to a single user; the current holder is not named in
    // the request.
    return NakamaCall(client, session, options)
        .Send(TransferSuperadminRightsRequest{.Id = groupId, .RequestBody = {{.UserId = userId}}});
}

Task<> KickGroupUsersExAsync(IClient& client, SessionPtr session, std::string groupId, Texts userIds,
                             std::optional<bool> postMoreInfoToChat, CallOptions options)
{
    // The ids are passed as the list they came in, without the set used for promotion, so repeats
    // and order remain. postMoreInfoToChat is sent under the name PostNotification, and stays
    // absent if the caller gave std::nullopt.
    return NakamaCall(client, session, options)
        .Send(KickGroupUsersRequest{.Id = groupId, .UserIds = userIds, .PostNotification = postMoreInfoToChat});
}

} // namespace Nakama::NakamaGroupsExtentions
