#pragma once

#include "Engine/Records/JsonValue.h"
#include "Engine/Records/TypeOf.h"

#include <stdexcept>
#include <unordered_map>

// Described types from and to JSON, on any thread.

namespace Engine {

/// Names the source, the place inside it, what was found, and what would fit.
class JsonError : public std::runtime_error {
public:
    using runtime_error::runtime_error;
};

/// What was written for a link, and where.
struct LinkText {
    std::string text;
    std::string place;
};
using LinkTexts = std::unordered_map<const void*, LinkText>;

/// In every mode a missing member keeps its default, collections are replaced and never filled up, and enumerations
/// are read by number or name. The defaults are the mode for saves, remote texts and the backend.
struct ReadSettings {
    /// Else null empties an optional, pointer, text or collection, and is an error for a number.
    bool nullKeepsDefault = false;
    /// Members whose names begin with "$" are never refused.
    bool refuseUnknownMembers = false;
    /// A name may differ in case, and leave out a leading underscore.
    bool looseNames = true;
    /// "12" and 12.0 pass for 12, and 12 for "12".
    bool convertScalars = true;
    /// {"$ref": "1"} shares the object that had "$id": "1", between shared pointers of one type.
    bool identities = false;
    /// Words the error about a "$type" that is unknown or, with an empty name, missing.
    std::string (*explainUnknownKind)(const std::string& declared, std::string_view name) = nullptr;
    /// Where links are noted, by their addresses. Without it they can't be read.
    LinkTexts* links = nullptr;

    static ReadSettings Saves() { return {}; }
    static ReadSettings Sections() { return {.nullKeepsDefault = true, .looseNames = false}; }
    /// For what we write by hand, where a slip should be noticed: templates, levels, tables.
    static ReadSettings Authored() { return {.refuseUnknownMembers = true, .convertScalars = false}; }
    static ReadSettings ConfigAssets() { return {.identities = true}; }
};

/// Members go in the order of their description, numbers in their shortest exact form, floats with a decimal point.
/// "$type" is written where an object is not of its declared type. The defaults are the mode for saves.
struct WriteSettings {
    bool indented = false;
    /// Of records; maps and lists keep theirs.
    bool omitNulls = false;
    bool enumsByName = false;
    /// What a shared pointer holds gets an "$id", and is a "$ref" from the second time on.
    bool identities = false;

    static WriteSettings Saves() { return {}; }
    static WriteSettings Sections() { return {.indented = true, .omitNulls = true}; }
    static WriteSettings HttpBodies() { return {.omitNulls = true}; }
    static WriteSettings ConfigAssets() { return {.indented = true, .enumsByName = true, .identities = true}; }
};

/// Reads into a value that exists. `source` is for errors: a file, a key, a request.
void ReadJson(std::string_view text, std::string_view source, const Type& type, void* value,
              const ReadSettings& settings = {});
std::string WriteJson(const Type& type, const void* value, const WriteSettings& settings = {});

/// For a text that may be "null", ask for an optional or a pointer.
template <class T>
T FromJson(std::string_view text, std::string_view source, const ReadSettings& settings = {})
{
    T value{};
    ReadJson(text, source, TypeOf<T>(), &value, settings);
    return value;
}

template <class T>
std::string ToJson(const T& value, const WriteSettings& settings = {})
{
    return WriteJson(TypeOf<T>(), &value, settings);
}

template <class T>
T FromJsonValue(const JsonValue& json, std::string_view source, const ReadSettings& settings = {})
{
    return FromJson<T>(ToJson(json), source, settings);
}

template <class T>
JsonValue ToJsonValue(const T& value, const WriteSettings& settings = {})
{
    return FromJson<JsonValue>(ToJson(value, settings), "a written value");
}

} // namespace Engine
