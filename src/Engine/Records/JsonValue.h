#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Engine {

/// JSON of any shape, as a tree. Objects keep the order of their members. Json.h reads, writes and converts it.
class JsonValue {
public:
    using Array = std::vector<JsonValue>;
    using Object = std::vector<std::pair<std::string, JsonValue>>;

    JsonValue();
    JsonValue(bool value);
    template <std::integral Integer>
    JsonValue(Integer value) : JsonValue()
    {
        SetInteger(static_cast<int64_t>(value));
    }
    JsonValue(double value);
    JsonValue(const char* text);
    JsonValue(std::string text);
    JsonValue(Array elements);
    JsonValue(Object members);

    // Not inline, or everybody who includes this would compile the variant.
    JsonValue(const JsonValue&);
    JsonValue(JsonValue&&) noexcept;
    JsonValue& operator=(const JsonValue&);
    JsonValue& operator=(JsonValue&&) noexcept;
    ~JsonValue();

    bool IsNull() const;
    bool IsBool() const;
    bool IsInteger() const;
    /// Also true for an integer.
    bool IsNumber() const;
    bool IsText() const;
    bool IsArray() const;
    bool IsObject() const;

    // These throw if it is something else.
    bool AsBool() const;
    int64_t AsInteger() const;
    double AsNumber() const;
    const std::string& AsText() const;
    const Array& AsArray() const;
    Array& AsArray();
    const Object& AsObject() const;
    Object& AsObject();

    /// Null if it is no object, or has no such member.
    const JsonValue* FindOrNull(std::string_view name) const;
    /// The null value in those cases.
    const JsonValue& operator[](std::string_view name) const;

    /// Replaces or adds a member. A null value becomes an object first.
    JsonValue& Set(std::string_view name, JsonValue value);

    bool operator==(const JsonValue& other) const;

private:
    void SetInteger(int64_t value);

    template <class T>
    const T& As(const char* expected) const;

    std::variant<std::monostate, bool, int64_t, double, std::string, Array, Object> _value;
};

} // namespace Engine
