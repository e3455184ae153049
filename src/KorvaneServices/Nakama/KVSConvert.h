/*
 * Declares the conversions that let calls phrased in one client's records be carried out and
 * answered in the other's. Session, identifier and update conversions lead towards the backend
 * client; the rest lead back, with sessions going both ways. Single records have converters of
 * their own, and the list and page converters are built on them.
 */
#pragma once

#include "KorvaneServices/Nakama/ApiSocialRecords.h"
#include "KorvaneServices/Nakama/Session.h"

namespace KorvaneServices {
// Forward declarations are enough for the signatures below and keep the request headers out of
// this one. A caller that reads such a record, or receives one by value, must include its full
// definition.
struct Account;
struct AccountDevice;
struct FriendList;
struct GetChannelMessagesResult;
struct GetGroupsResult;
struct GetLeaderboardRecordsResult;
struct GetNotificationsResult;
struct GetUserGroupsResult;
struct Group;
struct LeaderboardRecord;
struct Notification;
struct StorageObject;
struct StorageObjectAcknowledgement;
struct StorageObjectCollection;
struct StorageObjectIdentifier;
struct StorageObjectUpdate;
struct StorageObjectUpdateAcknowledgements;
struct User;
struct UserCollection;
struct WebApiSession;
} // namespace KorvaneServices

/// Between the records of the backend client and those of the game server's client. An absent list becomes an empty
/// one.
namespace KorvaneServices::KVSConvert {

/// These two give null for null.
std::shared_ptr<Session> ToKVSSession(const Nakama::SessionPtr& session);
// Makes a new object on each call, so two results for one session don't share later refreshes.
Nakama::SessionPtr ToNakamaSession(const std::shared_ptr<Session>& session);

StorageObjectIdentifier ToKVSStorageObjectIdentifier(const Nakama::ApiDeleteStorageObjectId& id);
// The overloads share a result type but fill it differently: a deletion passes the version, a read
// passes the user id.
StorageObjectIdentifier ToKVSStorageObjectIdentifier(const Nakama::ApiReadStorageObjectId& id);
// By value, so a caller can move a long text in.
StorageObjectUpdate ToKVSStorageObjectUpdate(Nakama::ApiWriteStorageObject object);

Nakama::ApiSession ToNakamaApiSession(const WebApiSession& session);

Nakama::ApiStorageObject ToNakamaStorageObject(const StorageObject& object);
Nakama::ApiStorageObjects ToNakamaStorageObjects(const StorageObjectCollection& collection);
// Takes the same collection as the function above, but keeps the cursor to go on from.
Nakama::ApiStorageObjectList ToNakamaStorageObjectList(const StorageObjectCollection& collection);
Nakama::ApiStorageObjectAck ToNakamaStorageObjectAck(const StorageObjectAcknowledgement& ack);
Nakama::ApiStorageObjectAcks ToNakamaStorageObjectAcks(const StorageObjectUpdateAcknowledgements& acks);

Nakama::ApiUser ToNakamaUser(const User& user);
Nakama::ApiUsers ToNakamaUsers(const UserCollection& users);
Nakama::ApiAccountDevice ToNakamaAccountDevice(const AccountDevice& device);
Nakama::ApiAccount ToNakamaAccount(const Account& account);

Nakama::ApiFriendList ToNakamaFriends(const FriendList& list);
Nakama::ApiNotification ToNakamaNotification(const Notification& notification);
Nakama::ApiNotificationList ToNakamaNotificationList(const GetNotificationsResult& page);

// Null metadata comes out as absent text, other metadata as JSON text.
Nakama::ApiLeaderboardRecord ToNakamaLeaderboardRecord(const LeaderboardRecord& record);
Nakama::ApiLeaderboardRecordList ToNakamaLeaderboardRecordList(const GetLeaderboardRecordsResult& page);

Nakama::ApiGroup ToNakamaGroup(const Group& group);
Nakama::ApiGroupList ToNakamaGroupList(const GetGroupsResult& page);
Nakama::ApiUserGroupList ToNakamaUserGroupList(const GetUserGroupsResult& page);

/// The first of these two leaves the cursor to the page before out.
Nakama::ApiChannelMessageList ToNakamaChannelMessageList(const GetChannelMessagesResult& page);
// Use this one where the reader can also page backwards.
Nakama::ApiChannelMessageList ToNakamaChannelList(const GetChannelMessagesResult& page);

} // namespace KorvaneServices::KVSConvert
