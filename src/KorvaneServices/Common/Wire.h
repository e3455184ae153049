#pragma once

#include "Engine/Records/Dates.h"
#include "Engine/Records/Json.h"

#include <boost/preprocessor/seq/enum.hpp>
#include <boost/preprocessor/seq/transform.hpp>
#include <boost/preprocessor/tuple/elem.hpp>
#include <boost/preprocessor/variadic/to_seq.hpp>

#include <array>
#include <map>
#include <set>

/// Describes a record, as `BOOST_DESCRIBE_STRUCT` does, and gives each member the key under which it travels. On the
/// wire nearly every key differs from its member's name, and this spares a `StoredAs` for each:
///
///     struct GiveawayWinner { OptionalText Id; OptionalText DisplayName; };
///     KVS_RECORD(GiveawayWinner, (Id, "id"), (DisplayName, "displayName"))
#define KVS_RECORD(Record, ...)                                                                                        \
    BOOST_DESCRIBE_STRUCT(Record, (), (KVS_COLUMN(0, __VA_ARGS__)))                                                    \
    constexpr auto WireKeysOf(const Record*)                                                                           \
    {                                                                                                                  \
        return std::array{KVS_COLUMN(1, __VA_ARGS__)};                                                                 \
    }

#define KVS_COLUMN(column, ...)                                                                                        \
    BOOST_PP_SEQ_ENUM(BOOST_PP_SEQ_TRANSFORM(KVS_CELL, column, BOOST_PP_VARIADIC_TO_SEQ(__VA_ARGS__)))
#define KVS_CELL(unused, column, row) BOOST_PP_TUPLE_ELEM(2, column, row)

namespace KorvaneServices {

using Engine::JsonValue;
using Engine::UtcTime;

/// What the other side may leave out is optional: absent is not empty.
using OptionalText = std::optional<std::string>;
template <class T>
using OptionalList = std::optional<std::vector<T>>;
using OptionalTexts = OptionalList<std::string>;
using TextMap = std::map<std::string, std::string>;

/// A time that travels as whole seconds since 1970.
struct UnixTime {
    std::chrono::sys_seconds Time;

    bool operator==(const UnixTime&) const = default;
};

/// A time in ISO 8601 that is absent, and no error, if it can't be read.
struct IgnoreErrorIsoDateTime : std::optional<UtcTime> {};

/// A body of any shape. A text goes out as it stands, a tree as JSON, a record as JSON without its absent members.
struct AnyBody : JsonValue {
    using JsonValue::JsonValue;
    AnyBody(JsonValue tree) : JsonValue(std::move(tree)) {}
    template <Engine::Described Record>
    AnyBody(const Record& record) : JsonValue(Engine::ToJsonValue(record, Engine::WriteSettings::HttpBodies()))
    {
    }
};

/// A JSON object or none, made from a tree, a record or a JSON text. See `KVSUtil::ConvertToJObject`.
struct JsonObject : JsonValue {
    JsonObject() = default;
    JsonObject(const JsonValue& tree);
    JsonObject(const std::string& text) : JsonObject(JsonValue(text)) {}
    JsonObject(const char* text) : JsonObject(JsonValue(text)) {}
    template <Engine::Described Record>
    JsonObject(const Record& record) : JsonObject(Engine::ToJsonValue(record))
    {
    }
};

template <class Record>
using MembersOf = boost::describe::describe_members<Record, boost::describe::mod_any_access>;

template <class Record>
concept WireRecord = requires(const Record* record)
{
    WireKeysOf(record);
};

template <auto A, auto B>
inline constexpr bool IsSameMember = false;
template <auto A>
inline constexpr bool IsSameMember<A, A> = true;

template <auto Member, class Record, template <class...> class List, class... Members>
constexpr const char* WireKeyOf(List<Members...>)
{
    constexpr bool isIt[] = {IsSameMember<Member, Members::pointer>...};
    return WireKeysOf(static_cast<const Record*>(nullptr))[std::ranges::find(isIt, true) - isIt];
}

/// For `Stored::writtenIf`: leaves the member out while it is absent, whatever the settings.
template <auto Member>
bool IfPresent(const void* record)
{
    return []<class Record, class T>(const void* whole, T Record::*member) {
        return !(static_cast<const Record*>(whole)->*member == T());
    }(record, Member);
}

} // namespace KorvaneServices

template <KorvaneServices::WireRecord Record, class T, T Record::*Member>
inline constexpr Engine::Stored Engine::StoredAs<Member> = {
    .name = KorvaneServices::WireKeyOf<Member, Record>(KorvaneServices::MembersOf<Record>())};

template <>
struct Engine::StoredForm<KorvaneServices::UnixTime> {
    using Stored = int64_t;
    static KorvaneServices::UnixTime Read(int64_t seconds);
    static int64_t Write(KorvaneServices::UnixTime time) { return time.Time.time_since_epoch().count(); }
};

template <>
struct Engine::StoredForm<KorvaneServices::IgnoreErrorIsoDateTime> {
    using Stored = JsonValue;
    static KorvaneServices::IgnoreErrorIsoDateTime Read(const JsonValue& json);
    static JsonValue Write(const KorvaneServices::IgnoreErrorIsoDateTime& time);
};

// These two add only constructors to the tree.
template <>
struct Engine::Describe<KorvaneServices::AnyBody> : Engine::Describe<Engine::JsonValue> {
};
template <>
struct Engine::Describe<KorvaneServices::JsonObject> : Engine::Describe<Engine::JsonValue> {
};
