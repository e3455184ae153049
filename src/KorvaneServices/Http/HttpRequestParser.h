#pragma once

#include "KorvaneServices/Http/AnyRequest.h"

/// Turns a request record into what goes over the wire. What can't be sent safely is a `std::invalid_argument`.
namespace KorvaneServices::HttpRequestParser {

Engine::HttpRequest ParseRequest(const AnyRequest& request);

std::string GetRequestUri(const AnyRequest& request);

/// From the first slash on: "/v2/user?ids=a&ids=b".
std::string GetPathAndQuery(const AnyRequest& request);

/// Throws for the first member that the route needs and the request lacks.
void CheckNeededMembers(const AnyRequest& request);

/// Throws what `ParseRequest` would throw for the address, the method and the headers.
void CheckMessage(const AnyRequest& request);

/// What every message tells of its sender, also the opening of a socket.
Engine::HttpHeaders CommonHeaders(const ServerCredentials& server);

} // namespace KorvaneServices::HttpRequestParser
