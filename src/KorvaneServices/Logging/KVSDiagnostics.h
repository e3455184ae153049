#pragma once

#include "Engine/Core/Subject.h"
#include "Engine/Net/HttpMessage.h"

#include <exception>

namespace KorvaneServices {

struct DiagHttpResponseMessage {
    int Code = 0;
    std::string Content;
};

/// Counts the traffic and tells of it, for a tool that wants to watch. Secrets are masked as in the log.
/// Main thread only.
class KVSDiagnostics {
public:
    static KVSDiagnostics& Instance();

    /// Nothing is counted or told while it is off.
    bool Enabled = false;

    int HttpRequestsCount = 0;
    int HttpResponsesCount = 0;
    int HttpErrorsCount = 0;
    int SocketRequestsCount = 0;
    int SocketResponsesCount = 0;
    int SocketErrorsCount = 0;

    /// These three begin with the `RequestId`. An error is an answer with a status that is not accepted.
    Engine::Subject<std::string, Engine::HttpRequest> HttpRequestSent;
    Engine::Subject<std::string, DiagHttpResponseMessage> HttpResponseReceived;
    Engine::Subject<std::string, std::exception_ptr> HttpErrorReceived;

    /// These three begin with the socket's address.
    Engine::Subject<std::string> SocketRequestSent;
    Engine::Subject<std::string> SocketResponseReceived;
    Engine::Subject<std::string, std::exception_ptr> SocketErrorReceived;

    static void RegisterHttpRequest(const std::string& id, const Engine::HttpRequest& message);
    static void RegisterHttpResponse(const std::string& id, const DiagHttpResponseMessage& response);
    static void RegisterHttpError(const std::string& id, const std::exception_ptr& exception);
    static void RegisterSocketRequest(const std::string& address);
    static void RegisterSocketResponse(const std::string& address);
    static void RegisterSocketError(const std::string& address, const std::exception_ptr& exception);
};

} // namespace KorvaneServices
