#include "KorvaneServices/Requests/Handshake.h"

#include "Engine/Core/Base64.h"
#include "Engine/Net/Digest.h"

namespace KorvaneServices {

void WebSocketsHandshakeResponse::DeconstructMessage(const Engine::ReadSettings&)
{
    SecWebSocketAccept = Engine::FindHeader(Message.headers, "sec-websocket-accept");
}

WebSocketsHandshakeRequest::WebSocketsHandshakeRequest(const Session& session, std::string langTag, bool appearOnline)
    : LangTag(std::move(langTag)),
      AppearOnline(appearOnline),
      Token(session.AuthToken()),
      SecWebSocketKey(Engine::Base64::Encode(Engine::SecureRandomBytes(16)))
{
}

Engine::HttpHeaders WebSocketsHandshakeRequest::OwnHeaders() const
{
    return {{"Upgrade", "websocket"},
            {"Connection", "Upgrade"},
            {"Sec-WebSocket-Key", SecWebSocketKey},
            {"Sec-WebSocket-Version", "13"}};
}

void WebSocketsHandshakeRequest::ValidateResponse(const WebSocketsHandshakeResponse& response) const
{
    const std::string expected = Engine::Base64::Encode(Engine::Sha1(SecWebSocketKey + WEBSOCKET_GUID));
    if (response.SecWebSocketAccept != expected)
        throw KVSException("Invalid Sec-WebSocket-Accept header. Expected: " + expected +
                           ", Actual: " + response.SecWebSocketAccept.value_or(""));
}

} // namespace KorvaneServices
