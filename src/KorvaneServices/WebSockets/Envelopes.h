#pragma once

#include "KorvaneServices/Common/Wire.h"

// What comes in through the socket.

namespace KorvaneServices {

enum class ChannelType { Room = 1, DirectMessage, Group };

struct UserPresence {
    bool Persistence = false;
    OptionalText SessionId;
    OptionalText Status;
    OptionalText Username;
    OptionalText UserId;

    static const std::vector<UserPresence> NoPresences;
};
KVS_RECORD(UserPresence, (Persistence, "persistence"), (SessionId, "session_id"), (Status, "status"),
           (Username, "username"), (UserId, "user_id"))

inline const std::vector<UserPresence> UserPresence::NoPresences;

/// A room has a name, a group's channel its id, and a conversation its two users.
struct ChannelInfo {
    OptionalText Id;
    OptionalList<UserPresence> Presences;
    std::optional<UserPresence> Self;
    OptionalText RoomName;
    OptionalText GroupId;
    OptionalText UserIdOne;
    OptionalText UserIdTwo;
};
KVS_RECORD(ChannelInfo, (Id, "id"), (Presences, "presences"), (Self, "self"), (RoomName, "room_name"),
           (GroupId, "group_id"), (UserIdOne, "user_id_one"), (UserIdTwo, "user_id_two"))

struct ChannelMessage {
    OptionalText ChannelId;
    /// What kind of message it is. See `WebSocketChannelAdapter`.
    int Code = 0;
    /// A JSON text.
    OptionalText Content;
    OptionalText CreateTime;
    OptionalText GroupId;
    OptionalText MessageId;
    bool Persistent = false;
    OptionalText RoomName;
    OptionalText SenderId;
    OptionalText UpdateTime;
    OptionalText UserIdOne;
    OptionalText UserIdTwo;
    OptionalText Username;
};
KVS_RECORD(ChannelMessage, (ChannelId, "channel_id"), (Code, "code"), (Content, "content"), (CreateTime, "create_time"),
           (GroupId, "group_id"), (MessageId, "message_id"), (Persistent, "persistent"), (RoomName, "room_name"),
           (SenderId, "sender_id"), (UpdateTime, "update_time"), (UserIdOne, "user_id_one"), (UserIdTwo, "user_id_two"),
           (Username, "username"))

struct ChannelMessageAcknowledgement {
    OptionalText ChannelId;
    int Code = 0;
    OptionalText CreateTime;
    OptionalText MessageId;
    bool Persistent = false;
    OptionalText UpdateTime;
    OptionalText Username;
    OptionalText RoomName;
    OptionalText GroupId;
    OptionalText UserIdOne;
    OptionalText UserIdTwo;
};
KVS_RECORD(ChannelMessageAcknowledgement, (ChannelId, "channel_id"), (Code, "code"), (CreateTime, "create_time"),
           (MessageId, "message_id"), (Persistent, "persistent"), (UpdateTime, "update_time"), (Username, "username"),
           (RoomName, "room_name"), (GroupId, "group_id"), (UserIdOne, "user_id_one"), (UserIdTwo, "user_id_two"))

struct ChannelPresenceEvent {
    OptionalText ChannelId;
    OptionalList<UserPresence> Joins;
    OptionalList<UserPresence> Leaves;
    OptionalText RoomName;
    OptionalText GroupId;
    OptionalText UserIdOne;
    OptionalText UserIdTwo;
};
KVS_RECORD(ChannelPresenceEvent, (ChannelId, "channel_id"), (Joins, "joins"), (Leaves, "leaves"),
           (RoomName, "room_name"), (GroupId, "group_id"), (UserIdOne, "user_id_one"), (UserIdTwo, "user_id_two"))

struct WebSocketErrorMessage {
    int Code = 0;
    std::optional<TextMap> Context;
    OptionalText Message;
};
KVS_RECORD(WebSocketErrorMessage, (Code, "code"), (Context, "context"), (Message, "message"))

/// The shape of every message from the server.
struct BulkWebSocketMessage {
    /// Of the request that it answers. Absent or empty if the server speaks by itself.
    OptionalText CID;
    std::optional<ChannelInfo> Channel;
    std::optional<KorvaneServices::ChannelMessage> ChannelMessage;
    std::optional<KorvaneServices::ChannelMessageAcknowledgement> ChannelMessageAcknowledgement;
    std::optional<KorvaneServices::ChannelPresenceEvent> ChannelPresenceEvent;
    std::optional<WebSocketErrorMessage> Error;
};
KVS_RECORD(BulkWebSocketMessage, (CID, "cid"), (Channel, "channel"), (ChannelMessage, "channel_message"),
           (ChannelMessageAcknowledgement, "channel_message_ack"), (ChannelPresenceEvent, "channel_presence_event"),
           (Error, "error"))

} // namespace KorvaneServices
