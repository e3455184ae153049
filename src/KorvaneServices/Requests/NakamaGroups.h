#pragma once

#include "KorvaneServices/Requests/Groups.h"

// Groups of players, through the game server's own API.

namespace KorvaneServices {

struct NakamaCreateGroupRequest : SessionRequest<CreateGroupResponse> {
    static constexpr Route route = Post("/v2/group").Needs("Name");

    struct Body {
        std::string Name;
        OptionalText Description;
        OptionalText AvatarUrl;
        OptionalText LangTag;
        int Size = 0;
        std::optional<bool> Open;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(NakamaCreateGroupRequest::Body, (Name, "name"), (Description, "description"), (AvatarUrl, "avatar_url"),
           (LangTag, "lang_tag"), (Size, "max_count"), (Open, "open"))
BOOST_DESCRIBE_STRUCT(NakamaCreateGroupRequest, (), (RequestBody))

struct NakamaUpdateGroupRequest : SessionRequest<> {
    static constexpr Route route = Put("/v2/group/{Id}").Needs("Id");

    struct Body {
        OptionalText Name;
        OptionalText Description;
        OptionalText AvatarUrl;
        OptionalText LangTag;
        std::optional<bool> Open;
    };

    std::string Id;
    std::optional<Body> RequestBody;
};
KVS_RECORD(NakamaUpdateGroupRequest::Body, (Name, "name"), (Description, "description"), (AvatarUrl, "avatar_url"),
           (LangTag, "lang_tag"), (Open, "open"))
BOOST_DESCRIBE_STRUCT(NakamaUpdateGroupRequest, (), (Id, RequestBody))

struct DeleteGroupRequest : SessionRequest<> {
    static constexpr Route route = Delete("/v2/group/{GroupId}").Needs("GroupId");
    std::string GroupId;
};
BOOST_DESCRIBE_STRUCT(DeleteGroupRequest, (), (GroupId))

struct NakamaGetGroupsRequest : SessionRequest<GetGroupsResponse> {
    static constexpr Route route = Get("/v2/group");
    OptionalText Name;
    OptionalText LangTag;
    std::optional<bool> Open;
    std::optional<int> Members;
    std::optional<int> Limit;
    OptionalText Cursor;
};
KVS_RECORD(NakamaGetGroupsRequest, (Name, "name"), (LangTag, "lang_tag"), (Open, "open"), (Members, "members"),
           (Limit, "limit"), (Cursor, "cursor"))

struct NakamaGetGroupUsersRequest : SessionRequest<GetGroupUsersResponse> {
    static constexpr Route route = Get("/v2/group/{Id}/user").Needs("Id");
    std::string Id;
    std::optional<int> State;
    int Limit = 0;
    OptionalText Cursor;
};
KVS_RECORD(NakamaGetGroupUsersRequest, (Id, "Id"), (State, "state"), (Limit, "limit"), (Cursor, "cursor"))

struct NakamaGetUserGroupsRequest : UserGroupsRequestBase {
    static constexpr Route route = Get("/v2/user/{Id}/group").Needs("Id");
};
BOOST_DESCRIBE_STRUCT(NakamaGetUserGroupsRequest, (UserGroupsRequestBase), ())

struct JoinGroupRequest : SessionRequest<> {
    static constexpr Route route = Post("/v2/group/{Id}/join").Needs("Id");
    std::string Id;
};
BOOST_DESCRIBE_STRUCT(JoinGroupRequest, (), (Id))

struct LeaveGroupRequest : SessionRequest<> {
    static constexpr Route route = Post("/v2/group/{GroupId}/leave").Needs("GroupId");
    std::string GroupId;
};
BOOST_DESCRIBE_STRUCT(LeaveGroupRequest, (), (GroupId))

/// Does something to these users of a group.
struct GroupUsersRequestBase : SessionRequest<> {
    std::string Id;
    OptionalTexts Users;
};
KVS_RECORD(GroupUsersRequestBase, (Id, "Id"), (Users, "user_ids"))

struct AddGroupUsersRequest : GroupUsersRequestBase {
    static constexpr Route route = Post("/v2/group/{Id}/add").Needs("Id", "Users");
};
BOOST_DESCRIBE_STRUCT(AddGroupUsersRequest, (GroupUsersRequestBase), ())

struct KickGroupUsersRequest : SessionRequest<> {
    static constexpr Route route = Post("/v2/group/{Id}/kick").Needs("Id", "UserIds");
    std::string Id;
    OptionalTexts UserIds;
    std::optional<bool> PostNotification;
};
KVS_RECORD(KickGroupUsersRequest, (Id, "Id"), (UserIds, "user_ids"), (PostNotification, "with_more_info"))

struct NakamaKickGroupUsersRequest : SessionRequest<> {
    static constexpr Route route = Post("/v2/group/{Id}/kick").Needs("Id", "UserIds");
    std::string Id;
    OptionalTexts UserIds;
};
KVS_RECORD(NakamaKickGroupUsersRequest, (Id, "Id"), (UserIds, "user_ids"))

struct BanGroupUsersRequest : GroupUsersRequestBase {
    static constexpr Route route = Post("/v2/group/{Id}/ban").Needs("Id", "Users");
};
BOOST_DESCRIBE_STRUCT(BanGroupUsersRequest, (GroupUsersRequestBase), ())

/// Changes the rank of these users of a group.
struct GroupRanksRequestBase : SessionRequest<> {
    std::string Id;
    std::optional<std::set<std::string>> UserIds;
};
KVS_RECORD(GroupRanksRequestBase, (Id, "Id"), (UserIds, "user_ids"))

struct NakamaPromoteGroupUsersRequest : GroupRanksRequestBase {
    static constexpr Route route = Post("/v2/group/{Id}/promote").Needs("Id", "UserIds");
};
BOOST_DESCRIBE_STRUCT(NakamaPromoteGroupUsersRequest, (GroupRanksRequestBase), ())

struct NakamaDemoteGroupUsersRequest : GroupRanksRequestBase {
    static constexpr Route route = Post("/v2/group/{Id}/demote").Needs("Id", "UserIds");
};
BOOST_DESCRIBE_STRUCT(NakamaDemoteGroupUsersRequest, (GroupRanksRequestBase), ())

} // namespace KorvaneServices
