#include "Engine/Records/Json.h"
#include "Engine/Records/Kinds.h"

#include <fmt/core.h>

#include <cmath>
#include <utility>

namespace Engine {
namespace {

using Kind = Type::Kind;

/// How many bytes the character at the start has; 0 if they are no UTF-8.
size_t LengthOfCharacter(std::string_view text)
{
    const auto first = static_cast<unsigned char>(text[0]);
    const size_t length = std::countl_one(first);
    if (length < 2 || length > 4 || length > text.size())
        return 0;
    char32_t code = first & (0x7F >> length);
    for (const unsigned char byte : text.substr(1, length - 1)) {
        if ((byte & 0xC0) != 0x80)
            return 0;
        code = code << 6 | (byte & 0x3F);
    }
    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, 0x10000};
    return code >= smallest[length] && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF) ? length : 0;
}

bool IsNull(const Type& type, const void* value)
{
    return type.kind == Kind::Json ? static_cast<const JsonValue*>(value)->IsNull() : type.held && !type.held(value);
}

class Writer {
public:
    explicit Writer(const WriteSettings& settings) : _settings(settings) {}

    std::string Take() { return std::move(_text); }

    void Write(const Type& type, const void* value, bool byName = false)
    {
        if (IsNull(type, value)) {
            _text += "null";
            return;
        }
        switch (type.kind) {
        case Kind::Bool: WriteBool(*static_cast<const bool*>(value)); break;
        case Kind::Integer: WriteInteger(type, value); break;
        case Kind::Float: WriteNumber(*static_cast<const float*>(value)); break;
        case Kind::Double: WriteNumber(*static_cast<const double*>(value)); break;
        case Kind::Text: WriteText(*static_cast<const std::string*>(value)); break;
        case Kind::Enum: WriteEnum(type, value, byName); break;
        case Kind::Vector: WriteVector({static_cast<const float*>(value), type.size / sizeof(float)}); break;
        case Kind::Json: WriteTree(*static_cast<const JsonValue*>(value)); break;
        case Kind::List: WriteList(type, value, byName); break;
        case Kind::Map: WriteMap(type, value, byName); break;
        case Kind::Optional: Write(type.element(), type.held(value), byName); break;
        case Kind::Pointer: WritePointer(type, type.held(value)); break;
        case Kind::Record: WriteRecord(type, value); break;
        case Kind::Form:
        case Kind::Link: WriteForm(type, value, byName); break;
        }
    }

private:
    void WriteBool(bool value) { _text += value ? "true" : "false"; }

    void WriteInteger(const Type& type, const void* value)
    {
        const int64_t number = type.GetInteger(value);
        _text += type.isSigned ? std::to_string(number) : std::to_string(static_cast<uint64_t>(number));
    }

    template <class Number>
    void WriteNumber(Number number)
    {
        if (!std::isfinite(number)) {
            WriteText(std::isnan(number) ? "NaN" : number > 0 ? "Infinity" : "-Infinity");
            return;
        }
        const std::string digits = fmt::format("{}", number);
        _text += digits;
        if (digits.find_first_of(".e") == digits.npos)
            _text += ".0";
    }

    void WriteText(std::string_view text)
    {
        _text += '"';
        for (size_t i = 0; i < text.size(); ++i) {
            if (static_cast<unsigned char>(text[i]) < 0x80) {
                WriteAscii(text[i]);
            } else if (const size_t length = LengthOfCharacter(text.substr(i))) {
                _text += text.substr(i, length);
                i += length - 1;
            } else {
                _text += "\\ufffd"; // one broken character must not make a whole save unreadable
            }
        }
        _text += '"';
    }

    void WriteAscii(char letter)
    {
        switch (letter) {
        case '"': _text += "\\\""; break;
        case '\\': _text += "\\\\"; break;
        case '\n': _text += "\\n"; break;
        case '\r': _text += "\\r"; break;
        case '\t': _text += "\\t"; break;
        default:
            if (letter < ' ')
                _text += fmt::format("\\u{:04x}", static_cast<int>(letter));
            else
                _text += letter;
        }
    }

    void WriteEnum(const Type& type, const void* value, bool byName)
    {
        const int64_t number = type.GetInteger(value);
        const auto named = std::ranges::find(type.enumerators, number, &Enumerator::value);
        if ((byName || type.byName || _settings.enumsByName) && named != type.enumerators.end())
            WriteText(named->name);
        else
            WriteInteger(type, value);
    }

    void WriteVector(std::span<const float> axes)
    {
        Open('{');
        for (size_t i = 0; i < axes.size(); ++i) {
            BeginMember(std::string_view("xyzw").substr(i, 1));
            WriteNumber(axes[i]);
        }
        Close('}');
    }

    void WriteTree(const JsonValue& json)
    {
        if (json.IsObject()) {
            Open('{');
            for (const auto& [name, member] : json.AsObject()) {
                BeginMember(name);
                WriteTree(member);
            }
            Close('}');
        } else if (json.IsArray()) {
            Open('[');
            for (const JsonValue& element : json.AsArray()) {
                BeginElement();
                WriteTree(element);
            }
            Close(']');
        } else if (json.IsText()) {
            WriteText(json.AsText());
        } else if (json.IsInteger()) {
            _text += std::to_string(json.AsInteger());
        } else if (json.IsNumber()) {
            WriteNumber(json.AsNumber());
        } else if (json.IsBool()) {
            WriteBool(json.AsBool());
        } else {
            _text += "null";
        }
    }

    void WriteList(const Type& type, const void* list, bool byName)
    {
        const Type& element = type.element();
        const auto [first, count] = type.elements(list);
        Open('[');
        for (size_t i = 0; i < count; ++i) {
            BeginElement();
            Write(element, static_cast<const char*>(first) + i * element.size, byName);
        }
        Close(']');
    }

    void WriteMap(const Type& type, const void* map, bool byName)
    {
        const Type& keyType = type.key();
        Open('{');
        type.forEachEntry(map, [&](const void* key, const void* value) {
            if (keyType.kind == Kind::Text)
                BeginMember(*static_cast<const std::string*>(key));
            else
                BeginMember(keyType.NameOfValue(keyType.GetInteger(key)));
            Write(type.element(), value, byName);
        });
        Close('}');
    }

    void WritePointer(const Type& type, const void* object)
    {
        const RecordKind kind = KindOfObject(type, object);
        if (kind.type->kind != Kind::Record) {
            Write(*kind.type, object);
            return;
        }

        Open('{');
        const bool hasIdentity = _settings.identities && type.assign;
        const bool isNew = !hasIdentity || _ids.try_emplace(object, _ids.size() + 1).second;
        if (isNew && !kind.name.empty()) {
            BeginMember("$type");
            WriteText(kind.name);
        }
        if (hasIdentity) {
            BeginMember(isNew ? "$id" : "$ref");
            WriteText(std::to_string(_ids.at(object)));
        }
        if (isNew)
            WriteMembers(*kind.type, kind.WholeOf(object));
        Close('}');
    }

    void WriteRecord(const Type& type, const void* record)
    {
        Open('{');
        WriteMembers(type, record);
        Close('}');
    }

    void WriteMembers(const Type& type, const void* record)
    {
        for (const Member& member : type.members) {
            const Stored& stored = *member.stored;
            const void* owner = static_cast<const char*>(record) + member.ownerOffset;
            if (stored.neverWritten || (stored.writtenIf && !stored.writtenIf(owner)))
                continue;
            if (_settings.omitNulls && IsNull(member.type(), member.In(record)))
                continue;
            BeginMember(member.name);
            Write(member.type(), member.In(record), stored.byName);
        }
    }

    void WriteForm(const Type& type, const void* value, bool byName)
    {
        if (!type.toStored)
            throw JsonError(type.Name() + " can be read, but not written");
        const AnyValue stored = CreateValue(type.element());
        type.toStored(value, stored.get());
        Write(type.element(), stored.get(), byName);
    }

    void Open(char bracket)
    {
        _text += bracket;
        ++_depth;
        _isEmpty = true;
    }

    void Close(char bracket)
    {
        --_depth;
        if (!std::exchange(_isEmpty, false))
            BreakLine();
        _text += bracket;
    }

    void BeginElement()
    {
        if (!std::exchange(_isEmpty, false))
            _text += ',';
        BreakLine();
    }

    void BeginMember(std::string_view name)
    {
        BeginElement();
        WriteText(name);
        _text += _settings.indented ? ": " : ":";
    }

    void BreakLine()
    {
        if (_settings.indented)
            _text.append(1, '\n').append(2 * _depth, ' ');
    }

    const WriteSettings& _settings;
    std::string _text;
    size_t _depth = 0;
    /// Nothing stands yet in the innermost list or object.
    bool _isEmpty = true;
    std::unordered_map<const void*, size_t> _ids;
};

} // namespace

std::string WriteJson(const Type& type, const void* value, const WriteSettings& settings)
{
    Writer writer(settings);
    writer.Write(type, value);
    return writer.Take();
}

} // namespace Engine
