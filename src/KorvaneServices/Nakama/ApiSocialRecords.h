#pragma once

#include "KorvaneServices/Nakama/ApiLeaderboardRecord.h"
#include "KorvaneServices/Nakama/ApiRecords.h"
#include "KorvaneServices/Nakama/ISocket.h"

// Friends, notifications, groups, leaderboards and channels, as the game server's client hands them out.

namespace Nakama {

struct ApiFriend {
    int State = 0;
    OptionalText UpdateTime;
    std::optional<ApiUser> User;
};

struct ApiFriendList {
    OptionalText Cursor;
    std::vector<ApiFriend> Friends;
};

struct ApiNotification {
    int Code = 0;
    OptionalText Content;
    OptionalText CreateTime;
    OptionalText Id;
    bool Persistent = false;
    OptionalText SenderId;
    OptionalText Subject;
};

struct ApiNotificationList {
    OptionalText CacheableCursor;
    std::vector<ApiNotification> Notifications;
};

struct ApiGroup {
    OptionalText AvatarUrl;
    OptionalText CreateTime;
    OptionalText CreatorId;
    OptionalText Description;
    int EdgeCount = 0;
    OptionalText Id;
    OptionalText LangTag;
    int MaxCount = 0;
    OptionalText Metadata;
    OptionalText Name;
    bool Open = false;
    OptionalText UpdateTime;
    int64_t Rating = 0;
    int64_t Experience = 0;
    int64_t Level = 0;
};

struct ApiGroupList {
    OptionalText Cursor;
    std::vector<ApiGroup> Groups;
};

struct UserGroupListUserGroup {
    std::optional<ApiGroup> Group;
    int State = 0;
};

struct ApiUserGroupList {
    OptionalText Cursor;
    std::vector<UserGroupListUserGroup> UserGroups;
};

/// How a new score meets the one that is there.
enum class ApiOperator { NO_OVERRIDE, BEST, SET, INCREMENT, DECREMENT };

struct ApiLeaderboardRecordList {
    OptionalText NextCursor;
    OptionalText PrevCursor;
    std::vector<ApiLeaderboardRecord> OwnerRecords;
    std::vector<ApiLeaderboardRecord> Records;
};

struct ApiChannelMessageList {
    OptionalText CacheableCursor;
    OptionalText NextCursor;
    OptionalText PrevCursor;
    std::vector<ApiChannelMessage> Messages;
};

/// Which part of a long list is wanted.
struct Page {
    int Limit = 0;
    /// From the page before. Absent for the first.
    OptionalText Cursor;
};

} // namespace Nakama
