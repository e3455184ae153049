#pragma once

#include "KorvaneServices/Requests/Account.h"

// The player's friends and notifications.

namespace KorvaneServices {

struct Friend {
    int State = 0;
    OptionalText UpdateTime;
    std::optional<KorvaneServices::User> User;
};
KVS_RECORD(Friend, (State, "state"), (UpdateTime, "update_time"), (User, "user"))

struct FriendList {
    OptionalText Cursor;
    OptionalList<Friend> Friends;
};
KVS_RECORD(FriendList, (Cursor, "cursor"), (Friends, "friends"))

struct Notification {
    int Code = 0;
    /// A JSON text.
    OptionalText Content;
    OptionalText CreateTime;
    OptionalText Id;
    bool Persistent = false;
    OptionalText SenderId;
    OptionalText Subject;
};
KVS_RECORD(Notification, (Code, "code"), (Content, "content"), (CreateTime, "create_time"), (Id, "id"),
           (Persistent, "persistent"), (SenderId, "sender_id"), (Subject, "subject"))

struct GetNotificationsResult {
    OptionalText CacheableCursor;
    OptionalList<Notification> Notifications;
};
KVS_RECORD(GetNotificationsResult, (CacheableCursor, "cacheable_cursor"), (Notifications, "notifications"))

struct GetFriendsResponse : TypedResponse<FriendList> {};

struct GetNotificationsResponse : TypedResponse<GetNotificationsResult> {};

struct AddFriendsRequest : SessionRequest<> {
    static constexpr Route route = Post("/v2/friend");
    OptionalTexts IDs;
    OptionalTexts Usernames;
};
KVS_RECORD(AddFriendsRequest, (IDs, "ids"), (Usernames, "usernames"))

struct BlockFriendsRequest : SessionRequest<> {
    static constexpr Route route = Post("/v2/friend/block");
    OptionalTexts IDs;
    OptionalTexts Usernames;
};
KVS_RECORD(BlockFriendsRequest, (IDs, "ids"), (Usernames, "usernames"))

struct DeleteFriendsRequest : SessionRequest<> {
    static constexpr Route route = Delete("/v2/friend");
    OptionalTexts IDs;
    OptionalTexts Usernames;
};
KVS_RECORD(DeleteFriendsRequest, (IDs, "ids"), (Usernames, "usernames"))

struct GetFriendsRequest : SessionRequest<GetFriendsResponse> {
    static constexpr Route route = Get("/v2/friend");
    std::optional<int> State;
    int Limit = 0;
    OptionalText Cursor;
};
KVS_RECORD(GetFriendsRequest, (State, "state"), (Limit, "limit"), (Cursor, "cursor"))

struct DeleteNotificationsRequest : SessionRequest<> {
    static constexpr Route route = Delete("/v2/notification");
    OptionalTexts IDs;
};
KVS_RECORD(DeleteNotificationsRequest, (IDs, "ids"))

struct GetNotificationsRequest : SessionRequest<GetNotificationsResponse> {
    static constexpr Route route = Get("/v2/notification");
    std::optional<int> Limit;
    OptionalText CacheableCursor;
};
KVS_RECORD(GetNotificationsRequest, (Limit, "limit"), (CacheableCursor, "cacheable_cursor"))

} // namespace KorvaneServices
