#pragma once

#include "Engine/Core/Task.h"
#include "Engine/Net/HttpMessage.h"
#include "Engine/Records/JsonValue.h"

namespace KorvaneServices::KVSUtil {

/// MD5, in lower-case hexadecimal. Empty for the empty text.
std::string CalculateHash(std::string_view text);

std::string BuildBasicAuthHeader(std::string_view userName, std::string_view password);
std::optional<std::string> GetETag(const Engine::HttpResponse& response);

/// "1", "2", … for the commands of all sockets.
std::string GenerateCID();

/// An object stays as it is, and a text is read as one. Null and blank texts give null if that is allowed, else an
/// empty object. Throws `std::invalid_argument` for all else.
Engine::JsonValue ConvertToJObject(const Engine::JsonValue& value, bool allowNull);

/// Waits for the task, or fails with an `Engine::TimeoutError` when so much real time has passed. The task goes on
/// then, and how it ends is of interest to nobody.
Engine::Task<> TimeoutAfter(Engine::Task<> task, std::chrono::milliseconds timeout, std::string message);

} // namespace KorvaneServices::KVSUtil
