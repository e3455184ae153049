#pragma once

#include "KorvaneServices/Requests/Account.h"

// Groups of players, through the publisher's API, in which a player belongs to one group at most.

namespace KorvaneServices {

enum class GroupUserState { Superadmin, Admin, Member, JoinRequest, Banned };

enum class ComparisonOperation { Equal = 1, NotEqual, GreaterOrEqual, LessOrEqual, Greater, Less };

/// The server numbers the values by which groups can be searched. Only the first is in use.
struct GroupFilterList {
    std::optional<int> Filter;
};
KVS_RECORD(GroupFilterList, (Filter, "1"))

} // namespace KorvaneServices

template <>
inline constexpr Engine::Stored Engine::StoredAs<&KorvaneServices::GroupFilterList::Filter> = {
    .name = "1", .writtenIf = KorvaneServices::IfPresent<&KorvaneServices::GroupFilterList::Filter>};

namespace KorvaneServices {

struct Group {
    OptionalText AvatarUrl;
    OptionalText CreateTime;
    OptionalText CreatorId;
    OptionalText Description;
    /// The number of members.
    int EdgeCount = 0;
    OptionalText Id;
    OptionalText LangTag;
    int MaxCount = 0;
    /// A JSON text.
    OptionalText Metadata;
    OptionalText Name;
    /// Anybody may join without being accepted.
    bool Open = false;
    OptionalText UpdateTime;
    std::optional<GroupFilterList> Filters;
    int64_t Rating = 0;
    int64_t Experience = 0;
    int64_t Level = 0;
    int64_t ResourceRequestHelpTimes = 0;
};
KVS_RECORD(Group, (AvatarUrl, "avatar_url"), (CreateTime, "create_time"), (CreatorId, "creator_id"),
           (Description, "description"), (EdgeCount, "edge_count"), (Id, "id"), (LangTag, "lang_tag"),
           (MaxCount, "max_count"), (Metadata, "metadata"), (Name, "name"), (Open, "open"), (UpdateTime, "update_time"),
           (Filters, "filters"), (Rating, "rating"), (Experience, "exp"), (Level, "level"),
           (ResourceRequestHelpTimes, "resource_request_help_times"))

/// A membership. A list of a user's groups fills `Group`, a list of a group's members `User`.
struct GroupUser {
    std::optional<KorvaneServices::Group> Group;
    /// See `GroupUserState`.
    int State = 0;
    std::optional<KorvaneServices::User> User;
    int64_t ResourceRequestHelpTimes = 0;
    bool IsOnline = false;
    std::optional<UtcTime> LastOnline;
    UtcTime JoinedAt = Engine::EarliestTime;
};
KVS_RECORD(GroupUser, (Group, "group"), (State, "state"), (User, "user"),
           (ResourceRequestHelpTimes, "resource_request_help_times"), (IsOnline, "online"), (LastOnline, "last_online"),
           (JoinedAt, "join_time"))

struct GetGroupsResult {
    std::vector<Group> Groups;
    OptionalText Cursor;
};
KVS_RECORD(GetGroupsResult, (Groups, "groups"), (Cursor, "cursor"))

struct GetGroupUsersResult {
    OptionalText Cursor;
    OptionalList<GroupUser> GroupUsers;
};
KVS_RECORD(GetGroupUsersResult, (Cursor, "cursor"), (GroupUsers, "group_users"))

struct GetUserGroupsResult {
    OptionalList<GroupUser> Groups;
    OptionalText Cursor;
};
KVS_RECORD(GetUserGroupsResult, (Groups, "user_groups"), (Cursor, "cursor"))

struct UpdateGroupResult {
    OptionalText AvatarUrl;
    OptionalText Description;
    OptionalText LangTag;
    std::optional<int> MaxCount;
    OptionalText Metadata;
    OptionalText Name;
    std::optional<bool> Open;
    std::optional<GroupFilterList> Filters;
    OptionalList<int> RemovedFilters;
};
KVS_RECORD(UpdateGroupResult, (AvatarUrl, "avatar_url"), (Description, "description"), (LangTag, "lang_tag"),
           (MaxCount, "max_count"), (Metadata, "metadata"), (Name, "name"), (Open, "open"), (Filters, "filters"),
           (RemovedFilters, "remove_filters"))

/// A condition of a search. It travels in the query, as JSON.
struct FilterQuery {
    /// The number of the filter.
    int Id = 0;
    ComparisonOperation Operation = ComparisonOperation::Equal;
    int Value = 0;

    std::string ToString() const;
};
KVS_RECORD(FilterQuery, (Id, "field"), (Operation, "comparison"), (Value, "value"))

struct GetGroupsResponse : TypedResponse<GetGroupsResult> {};

struct GetGroupUsersResponse : TypedResponse<GetGroupUsersResult> {};

struct GetUserGroupsResponse : TypedResponse<GetUserGroupsResult> {};

struct CreateGroupResponse : TypedResponse<Group> {
    const auto& Group() const { return Result; }
};

struct UpdateGroupExResponse : TypedResponse<Group> {};

/// For each user who was not added, the reason.
struct AddGroupUsersExclusiveResponse : TypedResponse<TextMap> {
    const auto& Errors() const { return Result; }
};

struct GetGroupsRequest : SessionRequest<GetGroupsResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/groups");
    OptionalText Name;
    OptionalText Subname;
    OptionalText LangTag;
    std::optional<int> Size;
    std::optional<bool> Open;
    std::optional<bool> IsFull;
    std::optional<bool> CheckUsersGroups;
    std::optional<bool> ShuffleGroups;
    std::optional<bool> HasFilters;
    std::optional<int> Limit;
    OptionalText Cursor;
    OptionalList<FilterQuery> Filters;
    OptionalTexts GroupIds;
};
KVS_RECORD(GetGroupsRequest, (Name, "name"), (Subname, "subname"), (LangTag, "lang_tag"), (Size, "size"),
           (Open, "open"), (IsFull, "is_full"), (CheckUsersGroups, "check_users_groups"),
           (ShuffleGroups, "shuffle_groups"), (HasFilters, "has_filters"), (Limit, "limit"), (Cursor, "cursor"),
           (Filters, "filter_fields"), (GroupIds, "group_ids"))

struct GetSuitableGroupsRequest : SessionRequest<GetGroupsResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/groups/acceptable");
    OptionalText Name;
    OptionalTexts LangTags;
    std::optional<int> Limit;
    OptionalText Cursor;
    OptionalList<FilterQuery> Filters;
};
KVS_RECORD(GetSuitableGroupsRequest, (Name, "name"), (LangTags, "lang_tags"), (Limit, "limit"), (Cursor, "cursor"),
           (Filters, "filter_fields"))

struct GetGroupUsersRequest : SessionRequest<GetGroupUsersResponse> {
    static constexpr Route route = Get("api/{AppKey}/v1/groups/{Id}/list").Needs("Id");
    std::string Id;
    bool OnlyMembers = false;
    std::optional<int> State;
    int Limit = 0;
    OptionalText Cursor;
};
KVS_RECORD(GetGroupUsersRequest, (Id, "Id"), (OnlyMembers, "only_members"), (State, "state"), (Limit, "limit"),
           (Cursor, "cursor"))

/// What both APIs ask for a list of a user's groups.
struct UserGroupsRequestBase : SessionRequest<GetUserGroupsResponse> {
    /// Of the user.
    std::string Id;
    std::optional<int> State;
    std::optional<int> Limit;
    OptionalText Cursor;
};
KVS_RECORD(UserGroupsRequestBase, (Id, "id"), (State, "state"), (Limit, "limit"), (Cursor, "cursor"))

struct GetUserGroupsRequest : UserGroupsRequestBase {
    static constexpr Route route = Get("api/{AppKey}/v1/groups/list").Needs("Id");
};
BOOST_DESCRIBE_STRUCT(GetUserGroupsRequest, (UserGroupsRequestBase), ())

struct CreateGroupRequest : SessionRequest<CreateGroupResponse> {
    static constexpr Route route = Post("api/{AppKey}/v1/groups").Needs("Name");

    struct Body {
        std::string Name;
        OptionalText Description;
        OptionalText AvatarUrl;
        OptionalText LangTag;
        int Size = 0;
        std::optional<bool> Open;
        std::optional<bool> Exclusive;
        JsonObject Metadata;
        JsonObject Filters;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(CreateGroupRequest::Body, (Name, "name"), (Description, "description"), (AvatarUrl, "avatar_url"),
           (LangTag, "lang_tag"), (Size, "max_count"), (Open, "open"), (Exclusive, "exclusive"), (Metadata, "metadata"),
           (Filters, "filters"))
BOOST_DESCRIBE_STRUCT(CreateGroupRequest, (), (RequestBody))

struct UpdateGroupExRequest : SessionRequest<UpdateGroupExResponse> {
    static constexpr Route route = Put("api/{AppKey}/v1/groups/{Id}").Needs("Id");

    struct Body {
        OptionalText Name;
        OptionalText Description;
        OptionalText AvatarUrl;
        OptionalText LangTag;
        std::optional<int> Size;
        std::optional<bool> Open;
        JsonObject Metadata;
        JsonObject Filters;
        OptionalList<int> RemoveFilters;
    };

    std::string Id;
    std::optional<Body> RequestBody;
};
KVS_RECORD(UpdateGroupExRequest::Body, (Name, "name"), (Description, "description"), (AvatarUrl, "avatar_url"),
           (LangTag, "lang_tag"), (Size, "max_size"), (Open, "open"), (Metadata, "metadata"), (Filters, "filters"),
           (RemoveFilters, "remove_filters"))
BOOST_DESCRIBE_STRUCT(UpdateGroupExRequest, (), (Id, RequestBody))

struct WriteGroupMetadataRequest : SessionRequest<> {
    static constexpr Route route = Put("api/{AppKey}/v1/groups/{Id}").Needs("Id");

    struct Body {
        JsonObject Metadata;
    };

    std::string Id;
    std::optional<Body> RequestBody;
};
KVS_RECORD(WriteGroupMetadataRequest::Body, (Metadata, "metadata"))
BOOST_DESCRIBE_STRUCT(WriteGroupMetadataRequest, (), (Id, RequestBody))

struct JoinGroupExclusiveRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/groups/{Id}/join").Needs("Id");
    std::string Id;
};
BOOST_DESCRIBE_STRUCT(JoinGroupExclusiveRequest, (), (Id))

struct LeaveGroupExclusiveRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/groups/leave").Needs("GroupId");

    struct Body {
        std::string GroupId;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(LeaveGroupExclusiveRequest::Body, (GroupId, "id"))
BOOST_DESCRIBE_STRUCT(LeaveGroupExclusiveRequest, (), (RequestBody))

/// Moves the player to another group.
struct ChangeUserGroupRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/groups/change").Needs("GroupId");

    using Body = LeaveGroupExclusiveRequest::Body;

    std::optional<Body> RequestBody;
};
BOOST_DESCRIBE_STRUCT(ChangeUserGroupRequest, (), (RequestBody))

struct AddGroupUsersExclusiveRequest : SessionRequest<AddGroupUsersExclusiveResponse> {
    static constexpr Route route = Post("api/{AppKey}/v1/groups/{Id}/add").Needs("Id", "Users");

    struct Body {
        OptionalTexts Users;
    };

    std::string Id;
    std::optional<Body> RequestBody;
};
KVS_RECORD(AddGroupUsersExclusiveRequest::Body, (Users, "user_ids"))
BOOST_DESCRIBE_STRUCT(AddGroupUsersExclusiveRequest, (), (Id, RequestBody))

struct PromoteGroupUsersRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/groups/{Id}/promote").Needs("Id", "UserIds");

    struct Body {
        int State = 0;
        std::optional<std::set<std::string>> UserIds;
    };

    std::string Id;
    std::optional<Body> RequestBody;
};
KVS_RECORD(PromoteGroupUsersRequest::Body, (State, "state"), (UserIds, "user_ids"))
BOOST_DESCRIBE_STRUCT(PromoteGroupUsersRequest, (), (Id, RequestBody))

struct DemoteGroupUsersRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/groups/{Id}/demote").Needs("Id", "UserIds");

    using Body = PromoteGroupUsersRequest::Body;

    std::string Id;
    std::optional<Body> RequestBody;
};
BOOST_DESCRIBE_STRUCT(DemoteGroupUsersRequest, (), (Id, RequestBody))

struct TransferSuperadminRightsRequest : SessionRequest<> {
    static constexpr Route route = Post("api/{AppKey}/v1/groups/{Id}/transfer").Needs("Id", "UserId");

    struct Body {
        std::string UserId;
    };

    std::string Id;
    std::optional<Body> RequestBody;
};
KVS_RECORD(TransferSuperadminRightsRequest::Body, (UserId, "target"))
BOOST_DESCRIBE_STRUCT(TransferSuperadminRightsRequest, (), (Id, RequestBody))

} // namespace KorvaneServices
