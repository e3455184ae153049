/*
 * Converts objects and times between their wire forms and the client's own, and decides what
 * becomes of values that do not fit: some throw, others count as absent.
 */
#include "KorvaneServices/Common/Wire.h"

#include "KorvaneServices/Common/KVSUtil.h"

using KorvaneServices::IgnoreErrorIsoDateTime;
using KorvaneServices::UnixTime;

// `true` lets null and blank texts become null instead of an empty object.
KorvaneServices::JsonObject::JsonObject(const JsonValue& tree) : JsonValue(KVSUtil::ConvertToJObject(tree, true)) {}

UnixTime Engine::StoredForm<UnixTime>::Read(int64_t seconds)
{
    using namespace std::chrono;
    const sys_seconds time{std::chrono::seconds(seconds)};
    // The upper end is exclusive: 253402300799 is the last second of 9999 and passes, one more
    // throws.
    if (time < sys_days(1y / 1 / 1) || time >= sys_days(10000y / 1 / 1))
        throw std::out_of_range(std::to_string(seconds) + " seconds since 1970 lie outside the years 1 to 9999");
    return {time};
}

IgnoreErrorIsoDateTime Engine::StoredForm<IgnoreErrorIsoDateTime>::Read(const JsonValue& json)
{
    // JSON that is no text, such as a number, counts as absent too. Only the UTC time is kept, not
    // the offset.
    const std::optional<OffsetTime> time = json.IsText() ? ParseIsoTime(json.AsText()) : std::nullopt;
    return {time ? std::optional(time->utc) : std::nullopt};
}

Engine::JsonValue Engine::StoredForm<IgnoreErrorIsoDateTime>::Write(const IgnoreErrorIsoDateTime& time)
{
    return time ? JsonValue(FormatIsoTime(*time)) : JsonValue();
}
