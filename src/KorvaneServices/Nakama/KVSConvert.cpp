/*
 * Copies records field by field between the backend client's types and those of the game server's
 * client, without sending anything or keeping state. `Each` and `IfAny` apply a converter for one
 * record to lists and optional records, so a user inside a friend or an account goes through the
 * same function as a user alone. Designated initialisers have to follow the order in which the
 * target declares its fields. A target field that is not named silently keeps its default, so a
 * new field has to be added here by hand.
 */
#include "KorvaneServices/Nakama/KVSConvert.h"

#include "KorvaneServices/Requests/Authentication.h"
#include "KorvaneServices/Requests/Channels.h"
#include "KorvaneServices/Requests/Friends.h"
#include "KorvaneServices/Requests/Groups.h"
#include "KorvaneServices/Requests/Leaderboards.h"
#include "KorvaneServices/Requests/Storage.h"

namespace KorvaneServices::KVSConvert {
namespace {

// An absent record stays absent, unlike an absent list, which `Each` makes empty. `To` is deduced
// from the converter, so callers name no types.
template <class From, class To>
std::optional<To> IfAny(const std::optional<From>& record, To (*convert)(const From&))
{
    return record ? std::optional(convert(*record)) : std::nullopt;
}

// Keeps the order and gives one result for each entry, so positions in the two lists match.
template <class From, class To>
std::vector<To> Each(const std::vector<From>& records, To (*convert)(const From&))
{
    std::vector<To> converted;
    std::ranges::transform(records, std::back_inserter(converted), convert);
    return converted;
}

// After this the target can't tell an absent list from an empty one. The dereferenced list goes to
// the overload above.
template <class From, class To>
std::vector<To> Each(const OptionalList<From>& records, To (*convert)(const From&))
{
    return records ? Each(*records, convert) : std::vector<To>();
}

// `ToNakamaUser` is defined further down; its declaration in the header makes it usable here.
Nakama::ApiFriend ToNakamaFriend(const Friend& other)
{
    return {.State = other.State, .UpdateTime = other.UpdateTime, .User = IfAny(other.User, ToNakamaUser)};
}

Nakama::UserGroupListUserGroup ToNakamaUserGroup(const GroupUser& membership)
{
    return {.Group = IfAny(membership.Group, ToNakamaGroup), .State = membership.State};
}

} // namespace

// Builds a separate object from the tokens, so refreshing `session` in place later does not renew
// the result.
std::shared_ptr<Session> ToKVSSession(const Nakama::SessionPtr& session)
{
    if (!session)
        return nullptr;
    // The creation time is a count of seconds here and a time point there: a value of 60 becomes
    // the epoch plus 60 s.
    return std::make_shared<Session>(session->AuthToken(), session->RefreshToken(), session->Created(),
                                     KVSConstants::Epoch + std::chrono::seconds(session->CreateTime()));
}

// Passes the two tokens and the created flag but, unlike the other direction, no creation time.
Nakama::SessionPtr ToNakamaSession(const std::shared_ptr<Session>& session)
{
    if (!session)
        return nullptr;
    return std::make_shared<Nakama::Session>(session->AuthToken(), session->RefreshToken(), session->Created());
}

// A deletion can name a version but no user, so `UserId` keeps its default.
StorageObjectIdentifier ToKVSStorageObjectIdentifier(const Nakama::ApiDeleteStorageObjectId& id)
{
    return {.Collection = id.Collection, .Key = id.Key, .Version = id.Version};
}

// The reverse of a deletion: a read can name the owner, and `Version` keeps its default.
StorageObjectIdentifier ToKVSStorageObjectIdentifier(const Nakama::ApiReadStorageObjectId& id)
{
    return {.Collection = id.Collection, .Key = id.Key, .UserId = id.UserId};
}

// Takes the object by value so that its text, which may be long, can be moved out. A caller that
// is done with the object should move it in; otherwise the text is copied once.
StorageObjectUpdate ToKVSStorageObjectUpdate(Nakama::ApiWriteStorageObject object)
{
    return {.Collection = object.Collection,
            .Key = object.Key,
            .Value = std::move(object.Value),
            .Version = object.Version,
            .PermissionRead = object.PermissionRead,
            .PermissionWrite = object.PermissionWrite};
}

// Gives the bare tokens as a record, whereas `ToNakamaSession` builds a session object from them.
Nakama::ApiSession ToNakamaApiSession(const WebApiSession& session)
{
    return {.Created = session.Created, .RefreshToken = session.RefreshToken, .Token = session.Token};
}

Nakama::ApiStorageObject ToNakamaStorageObject(const StorageObject& object)
{
    return {.Collection = object.Collection,
            .CreateTime = object.CreateTime,
            .Key = object.Key,
            .PermissionRead = object.PermissionRead,
            .PermissionWrite = object.PermissionWrite,
            .UpdateTime = object.UpdateTime,
            .UserId = object.UserId,
            .Value = object.Value,
            .Version = object.Version};
}

// Drops the collection's cursor. A caller that pages through a listing needs
// `ToNakamaStorageObjectList`.
Nakama::ApiStorageObjects ToNakamaStorageObjects(const StorageObjectCollection& collection)
{
    return {.Objects = Each(collection.Objects, ToNakamaStorageObject)};
}

Nakama::ApiStorageObjectList ToNakamaStorageObjectList(const StorageObjectCollection& collection)
{
    return {.Cursor = collection.Cursor, .Objects = Each(collection.Objects, ToNakamaStorageObject)};
}

Nakama::ApiStorageObjectAck ToNakamaStorageObjectAck(const StorageObjectAcknowledgement& ack)
{
    return {.Collection = ack.Collection, .Key = ack.Key, .UserId = ack.UserId, .Version = ack.Version};
}

Nakama::ApiStorageObjectAcks ToNakamaStorageObjectAcks(const StorageObjectUpdateAcknowledgements& acks)
{
    return {.Acks = Each(acks.Acknowledgements, ToNakamaStorageObjectAck)};
}

Nakama::ApiUser ToNakamaUser(const User& user)
{
    // An absent help count becomes an empty map, so readers need no check for it. The other fields
    // are handed over as they are.
    return {.AppleId = user.AppleId,
            .AvatarUrl = user.AvatarUrl,
            .CreateTime = user.CreateTime,
            .DisplayName = user.DisplayName,
            .EdgeCount = user.EdgeCount,
            .FacebookId = user.FacebookId,
            .FacebookInstantGameId = user.FacebookInstantGameId,
            .GamecenterId = user.GameCenterId,
            .GoogleId = user.GoogleId,
            .Id = user.Id,
            .LangTag = user.LangTag,
            .Location = user.Location,
            .Metadata = user.Metadata,
            .Online = user.Online,
            .SteamId = user.SteamId,
            .Timezone = user.Timezone,
            .UpdateTime = user.UpdateTime,
            .Username = user.Username,
            .Rating = user.Rating,
            .Level = user.Level,
            .ResorceRequestHelpCount = user.ResorceRequestHelpCount.value_or(std::map<std::string, int>()),
            .IsCheater = user.IsCheater};
}

Nakama::ApiUsers ToNakamaUsers(const UserCollection& users)
{
    return {.Users = Each(users.Users, ToNakamaUser)};
}

// Absent variables become an empty map.
Nakama::ApiAccountDevice ToNakamaAccountDevice(const AccountDevice& device)
{
    return {.Id = device.Id, .Vars = device.Vars.value_or(TextMap())};
}

// The two nested parts differ when absent: missing devices become an empty list, while a missing
// user stays missing.
Nakama::ApiAccount ToNakamaAccount(const Account& account)
{
    return {.CustomId = account.CustomId,
            .Devices = Each(account.Devices, ToNakamaAccountDevice),
            .DisableTime = account.DisableTime,
            .Email = account.Email,
            .User = IfAny(account.User, ToNakamaUser),
            .VerifyTime = account.VerifyTime,
            .Wallet = account.Wallet};
}

Nakama::ApiFriendList ToNakamaFriends(const FriendList& list)
{
    return {.Cursor = list.Cursor, .Friends = Each(list.Friends, ToNakamaFriend)};
}

Nakama::ApiNotification ToNakamaNotification(const Notification& notification)
{
    return {.Code = notification.Code,
            .Content = notification.Content,
            .CreateTime = notification.CreateTime,
            .Id = notification.Id,
            .Persistent = notification.Persistent,
            .SenderId = notification.SenderId,
            .Subject = notification.Subject};
}

Nakama::ApiNotificationList ToNakamaNotificationList(const GetNotificationsResult& page)
{
    return {.CacheableCursor = page.CacheableCursor, .Notifications = Each(page.Notifications, ToNakamaNotification)};
}

// The metadata is a JSON value in the source and text in the target. A null value becomes no text
// at all, since writing it out would give the four letters "null", which a reader would take for
// content.
Nakama::ApiLeaderboardRecord ToNakamaLeaderboardRecord(const LeaderboardRecord& record)
{
    return {
        .CreateTime = record.CreateTime,
        .ExpiryTime = record.ExpiryTime,
        .LeaderboardId = record.LeaderboardId,
        .MaxNumScore = record.MaxNumScore,
        .Metadata = record.Metadata.IsNull() ? OptionalText() : Engine::ToJson(record.Metadata),
        .NumScore = record.NumScore,
        .OwnerId = record.OwnerId,
        .RankNum = record.Rank,
        .ScoreNum = record.Score,
        .SubscoreNum = record.Subscore,
        .UpdateTime = record.UpdateTime,
        .Username = record.Username,
        .League = record.League,
        .DisplayName = record.DisplayName,
        .AvatarUrl = record.AvatarUrl,
    };
}

// The owners' records and the page's records stay two separate lists, even where a record stands
// in both. Either becomes empty if absent.
Nakama::ApiLeaderboardRecordList ToNakamaLeaderboardRecordList(const GetLeaderboardRecordsResult& page)
{
    return {.NextCursor = page.NextCursor,
            .PrevCursor = page.PrevCursor,
            .OwnerRecords = Each(page.OwnerRecords, ToNakamaLeaderboardRecord),
            .Records = Each(page.Records, ToNakamaLeaderboardRecord)};
}

Nakama::ApiGroup ToNakamaGroup(const Group& group)
{
    return {.AvatarUrl = group.AvatarUrl,
            .CreateTime = group.CreateTime,
            .CreatorId = group.CreatorId,
            .Description = group.Description,
            .EdgeCount = group.EdgeCount,
            .Id = group.Id,
            .LangTag = group.LangTag,
            .MaxCount = group.MaxCount,
            .Metadata = group.Metadata,
            .Name = group.Name,
            .Open = group.Open,
            .UpdateTime = group.UpdateTime,
            .Rating = group.Rating,
            .Experience = group.Experience,
            .Level = group.Level};
}

Nakama::ApiGroupList ToNakamaGroupList(const GetGroupsResult& page)
{
    return {.Cursor = page.Cursor, .Groups = Each(page.Groups, ToNakamaGroup)};
}

// The source calls its list `Groups` here as well, but its entries are memberships: each holds an
// optional group and a state.
Nakama::ApiUserGroupList ToNakamaUserGroupList(const GetUserGroupsResult& page)
{
    return {.Cursor = page.Cursor, .UserGroups = Each(page.Groups, ToNakamaUserGroup)};
}

// The messages need no converter, because `ApiChannelMessage` is an alias of the backend's
// `ChannelMessage`. `PrevCursor` is left at its default.
Nakama::ApiChannelMessageList ToNakamaChannelMessageList(const GetChannelMessagesResult& page)
{
    return {.CacheableCursor = page.CacheableCursor,
            .NextCursor = page.NextCursor,
            .Messages = page.Messages.value_or(std::vector<ChannelMessage>())};
}

// Builds on the function above, so a field added there reaches both results.
Nakama::ApiChannelMessageList ToNakamaChannelList(const GetChannelMessagesResult& page)
{
    Nakama::ApiChannelMessageList list = ToNakamaChannelMessageList(page);
    list.PrevCursor = page.PrevCursor;
    return list;
}

} // namespace KorvaneServices::KVSConvert
