#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"
#include "KorvaneServices/WebSockets/Envelopes.h"

// What is done to chat channels without a socket.

namespace KorvaneServices {

struct BuildChannelResult {
    OptionalText Target;
    int ChannelType = 0;
    OptionalText ChannelId;
};
KVS_RECORD(BuildChannelResult, (Target, "target"), (ChannelType, "channel_type"), (ChannelId, "channel_id"))

struct GetChannelMessagesResult {
    OptionalText CacheableCursor;
    OptionalList<ChannelMessage> Messages;
    OptionalText NextCursor;
    OptionalText PrevCursor;
};
KVS_RECORD(GetChannelMessagesResult, (CacheableCursor, "cacheable_cursor"), (Messages, "messages"),
           (NextCursor, "next_cursor"), (PrevCursor, "prev_cursor"))

struct BuildChannelResponse : TypedResponse<BuildChannelResult> {};

struct GetChannelMessagesResponse : TypedResponse<GetChannelMessagesResult> {};

struct BuildChannelRequest : SessionRequest<BuildChannelResponse> {
    static constexpr Route route = Post("api/{AppKey}/v1/channel/build").Needs("Target");

    struct Body {
        std::string Target;
        int ChannelType = 0;
    };

    std::optional<Body> RequestBody;
};
KVS_RECORD(BuildChannelRequest::Body, (Target, "target"), (ChannelType, "channel_type"))
BOOST_DESCRIBE_STRUCT(BuildChannelRequest, (), (RequestBody))

struct DeleteChannelMessageRequest : SessionRequest<> {
    static constexpr Route route =
        Delete("api/{AppKey}/v1/channel/{ChannelId}/message").Needs("ChannelId", "RequestBody");

    struct Body {
        OptionalText MessageId;
        std::optional<bool> Persistent;
    };

    std::string ChannelId;
    std::optional<Body> RequestBody;
};
KVS_RECORD(DeleteChannelMessageRequest::Body, (MessageId, "message_id"), (Persistent, "persistent"))
BOOST_DESCRIBE_STRUCT(DeleteChannelMessageRequest, (), (ChannelId, RequestBody))

struct GetChannelMessagesRequest : SessionRequest<GetChannelMessagesResponse> {
    static constexpr Route route = Get("/v2/channel/{ChannelId}").Needs("ChannelId");
    std::string ChannelId;
    std::optional<int> Limit;
    std::optional<bool> Forward;
    OptionalText Cursor;
};
KVS_RECORD(GetChannelMessagesRequest, (ChannelId, "ChannelId"), (Limit, "limit"), (Forward, "forward"),
           (Cursor, "cursor"))

} // namespace KorvaneServices
