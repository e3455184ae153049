#pragma once

#include "KorvaneServices/Http/ExecuteRequest.h"

namespace KorvaneServices {

class WebSocketsHandshakeResponse : public HttpResponseBase {
public:
    void DeconstructMessage(const Engine::ReadSettings& settings) override;

    OptionalText SecWebSocketAccept;
};

/// The opening of a WebSocket (RFC 6455) as an ordinary request. It ends with the server's answer, and keeps no
/// connection: `KVSSocketBase` opens its own.
struct WebSocketsHandshakeRequest : Request<WebSocketsHandshakeResponse> {
    static constexpr Route route = Get("/ws");
    static constexpr const char* WEBSOCKET_GUID = "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";

    WebSocketsHandshakeRequest(const Session& session, std::string langTag, bool appearOnline);

    std::string LangTag;
    bool AppearOnline;
    std::string Token;
    std::string SecWebSocketKey;

    Engine::HttpHeaders OwnHeaders() const;
    bool IsValidHttpResponseCode(int status) const { return status == 101; }
    void ValidateResponse(const WebSocketsHandshakeResponse& response) const;
};
KVS_RECORD(WebSocketsHandshakeRequest, (LangTag, "lang"), (AppearOnline, "status"), (Token, "token"))

} // namespace KorvaneServices
