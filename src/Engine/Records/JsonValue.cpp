#include "Engine/Records/JsonValue.h"

#include "Engine/Records/Json.h"

#include <fmt/core.h>

#include <stdexcept>
#include <utility>

namespace Engine {

JsonValue::JsonValue() = default;
JsonValue::JsonValue(bool value) : _value(value) {}
JsonValue::JsonValue(double value) : _value(value) {}
JsonValue::JsonValue(const char* text) : _value(std::string(text)) {}
JsonValue::JsonValue(std::string text) : _value(std::move(text)) {}
JsonValue::JsonValue(Array elements) : _value(std::move(elements)) {}
JsonValue::JsonValue(Object members) : _value(std::move(members)) {}
JsonValue::JsonValue(const JsonValue&) = default;
JsonValue::JsonValue(JsonValue&&) noexcept = default;
JsonValue& JsonValue::operator=(const JsonValue&) = default;
JsonValue& JsonValue::operator=(JsonValue&&) noexcept = default;
JsonValue::~JsonValue() = default;

void JsonValue::SetInteger(int64_t value)
{
    _value = value;
}

template <class T>
const T& JsonValue::As(const char* expected) const
{
    if (const T* value = std::get_if<T>(&_value))
        return *value;
    throw std::runtime_error(fmt::format("{:.60} should be {}", ToJson(*this), expected));
}

bool JsonValue::IsNull() const
{
    return std::holds_alternative<std::monostate>(_value);
}

bool JsonValue::IsBool() const
{
    return std::holds_alternative<bool>(_value);
}

bool JsonValue::IsInteger() const
{
    return std::holds_alternative<int64_t>(_value);
}

bool JsonValue::IsNumber() const
{
    return IsInteger() || std::holds_alternative<double>(_value);
}

bool JsonValue::IsText() const
{
    return std::holds_alternative<std::string>(_value);
}

bool JsonValue::IsArray() const
{
    return std::holds_alternative<Array>(_value);
}

bool JsonValue::IsObject() const
{
    return std::holds_alternative<Object>(_value);
}

bool JsonValue::AsBool() const
{
    return As<bool>("true or false");
}

int64_t JsonValue::AsInteger() const
{
    return As<int64_t>("a whole number");
}

double JsonValue::AsNumber() const
{
    return IsInteger() ? static_cast<double>(AsInteger()) : As<double>("a number");
}

const std::string& JsonValue::AsText() const
{
    return As<std::string>("a text");
}

const JsonValue::Array& JsonValue::AsArray() const
{
    return As<Array>("a list");
}

JsonValue::Array& JsonValue::AsArray()
{
    return const_cast<Array&>(std::as_const(*this).AsArray());
}

const JsonValue::Object& JsonValue::AsObject() const
{
    return As<Object>("an object");
}

JsonValue::Object& JsonValue::AsObject()
{
    return const_cast<Object&>(std::as_const(*this).AsObject());
}

const JsonValue* JsonValue::FindOrNull(std::string_view name) const
{
    if (IsObject())
        for (const auto& [key, value] : AsObject())
            if (key == name)
                return &value;
    return nullptr;
}

const JsonValue& JsonValue::operator[](std::string_view name) const
{
    static const JsonValue null;
    const JsonValue* member = FindOrNull(name);
    return member ? *member : null;
}

JsonValue& JsonValue::Set(std::string_view name, JsonValue value)
{
    if (IsNull())
        _value = Object();
    for (auto& [key, member] : AsObject())
        if (key == name)
            return member = std::move(value);
    return AsObject().emplace_back(name, std::move(value)).second;
}

bool JsonValue::operator==(const JsonValue& other) const
{
    return _value == other._value;
}

} // namespace Engine
