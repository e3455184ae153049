/*
 * Helpers for hashing, headers, command ids, JSON conversion and time-outs. They share no state,
 * and only the command ids keep any between calls.
 */
#include "KorvaneServices/Common/KVSUtil.h"

#include "Engine/Core/Base64.h"
#include "Engine/Core/Waits.h"
#include "Engine/Net/Digest.h"
#include "Engine/Records/Json.h"

namespace KorvaneServices {
namespace {

using Engine::JsonValue;

// Awaits the task a second time beside the real waiter, so that a failure after the time-out still
// has someone to catch it.
Engine::Task<> IgnoreOutcome(Engine::Task<> task)
{
    try {
        co_await task;
    } catch (const std::exception&) {
        // Its caller is told: of this, or of the time-out.
    }
}

} // namespace

std::string KVSUtil::CalculateHash(std::string_view text)
{
    return text.empty() ? "" : Engine::Hexadecimal(Engine::Md5(text));
}

std::string KVSUtil::BuildBasicAuthHeader(std::string_view userName, std::string_view password)
{
    // "a" and "b" are joined to "a:b" and give "Basic YTpi". The first colon ends the user name,
    // so the name must hold none.
    return "Basic " + Engine::Base64::Encode(fmt::format("{}:{}", userName, password));
}

std::optional<std::string> KVSUtil::GetETag(const Engine::HttpResponse& response)
{
    return Engine::FindHeader(response.headers, "etag");
}

std::string KVSUtil::GenerateCID()
{
    // One count for the whole process, kept without a lock, so the calls must not overlap.
    static uint32_t last = 0;
    return std::to_string(++last);
}

JsonValue KVSUtil::ConvertToJObject(const JsonValue& value, bool allowNull)
{
    // A text of blanks alone counts as null here and never reaches the parser.
    if (value.IsNull() || (value.IsText() && value.AsText().find_first_not_of(" \t\r\n\v\f") == std::string::npos))
        return allowNull ? JsonValue() : JsonValue(JsonValue::Object());
    try {
        JsonValue object = value.IsText() ? Engine::FromJson<JsonValue>(value.AsText(), "metadata") : value;
        object.AsObject(); // throws if it is something else
        return object;
    } catch (const std::exception&) {
        // Nesting keeps the parser's error as the cause.
        std::throw_with_nested(std::invalid_argument("Failed to convert string to json object."));
    }
}

Engine::Task<> KVSUtil::TimeoutAfter(Engine::Task<> task, std::chrono::milliseconds timeout, std::string message)
{
    IgnoreOutcome(task).Forget();
    // As a double, the time keeps its fraction: 1500 ms become 1.5 seconds.
    const double seconds = std::chrono::duration<double>(timeout).count();
    return Engine::WithTimeout(task, Engine::RealSeconds(seconds), Engine::TimeoutError(message));
}

} // namespace KorvaneServices
