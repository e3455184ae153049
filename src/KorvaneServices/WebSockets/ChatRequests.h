#pragma once

#include "KorvaneServices/Common/KVSUtil.h"
#include "KorvaneServices/WebSockets/Envelopes.h"

// What goes out through the socket. A request is its payload, under its `RequestName`. One that names a `Reply`, a
// member of the answering envelope, is answered under its `ID`.

namespace KorvaneServices {

struct JoinChatRequest {
    bool Hidden = false;
    bool Persistence = false;
    std::string Target;
    ChannelType Type = ChannelType::Room;
    std::string ID = KVSUtil::GenerateCID();

    static constexpr const char* RequestName = "channel_join";
    static constexpr auto Reply = &BulkWebSocketMessage::Channel;
};
KVS_RECORD(JoinChatRequest, (Hidden, "hidden"), (Persistence, "persistence"), (Target, "target"), (Type, "type"))

struct LeaveChatRequest {
    OptionalText ChannelId;

    static constexpr const char* RequestName = "channel_leave";
};
KVS_RECORD(LeaveChatRequest, (ChannelId, "channel_id"))

struct SendChatMessageRequest {
    OptionalText ChannelId;
    OptionalText Content;
    std::string ID = KVSUtil::GenerateCID();

    static constexpr const char* RequestName = "channel_message_send";
    static constexpr auto Reply = &BulkWebSocketMessage::ChannelMessageAcknowledgement;
};
KVS_RECORD(SendChatMessageRequest, (ChannelId, "channel_id"), (Content, "content"))

struct UpdateChatMessageRequest {
    OptionalText ChannelId;
    OptionalText MessageId;
    OptionalText Content;
    std::string ID = KVSUtil::GenerateCID();

    static constexpr const char* RequestName = "channel_message_update";
    static constexpr auto Reply = &BulkWebSocketMessage::ChannelMessageAcknowledgement;
};
KVS_RECORD(UpdateChatMessageRequest, (ChannelId, "channel_id"), (MessageId, "message_id"), (Content, "content"))

struct RemoveChatMessageRequest {
    OptionalText ChannelId;
    OptionalText MessageId;
    std::string ID = KVSUtil::GenerateCID();

    static constexpr const char* RequestName = "channel_message_remove";
    static constexpr auto Reply = &BulkWebSocketMessage::ChannelMessageAcknowledgement;
};
KVS_RECORD(RemoveChatMessageRequest, (ChannelId, "channel_id"), (MessageId, "message_id"))

} // namespace KorvaneServices
