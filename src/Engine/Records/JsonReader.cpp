#include "Engine/Core/Suggestions.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Records/Json.h"
#include "Engine/Records/JsonSyntax.h"
#include "Engine/Records/Kinds.h"
#include "Engine/Records/SoundParts.h"

#include <fmt/core.h>
#include <simdjson.h>

#include <charconv>
#include <cmath>
#include <cstring>
#include <map>

namespace Engine {
namespace {

using Element = simdjson::dom::element;
using Array = simdjson::dom::array;
using Object = simdjson::dom::object;
using Kind = Type::Kind;

template <class T>
std::optional<T> Get(Element json)
{
    T value;
    return json.get(value) == simdjson::SUCCESS ? std::optional(value) : std::nullopt;
}

template <class Number>
std::optional<Number> ParseNumber(std::string_view text)
{
    Number number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? std::optional(number) : std::nullopt;
}

std::string_view TextOf(Object object, std::string_view name)
{
    std::string_view text;
    return object[name].get(text) == simdjson::SUCCESS ? text : std::string_view();
}

size_t CountOf(Array array)
{
    size_t count = 0; // its own `size` stops counting at 2^24
    for (auto element = array.begin(); element != array.end(); ++element)
        ++count;
    return count;
}

JsonValue TreeOf(Element json)
{
    if (const auto object = Get<Object>(json)) {
        JsonValue::Object members;
        for (const auto [name, value] : *object)
            members.emplace_back(name, TreeOf(value));
        return members;
    }
    if (const auto array = Get<Array>(json)) {
        JsonValue::Array elements;
        for (const Element element : *array)
            elements.push_back(TreeOf(element));
        return JsonValue(std::move(elements));
    }
    if (const auto text = Get<std::string_view>(json))
        return std::string(*text);
    if (const auto integer = Get<int64_t>(json))
        return *integer;
    if (const auto number = Get<double>(json))
        return *number;
    if (const auto flag = Get<bool>(json))
        return *flag;
    return {};
}

/// The way from the top to a value. It lies on the stack, and becomes a text only for an error.
struct Place {
    const Place* parent = nullptr;
    std::string_view name;
    std::optional<size_t> index;

    std::string Text() const
    {
        if (!parent)
            return {};
        const std::string above = parent->Text();
        return index ? fmt::format("{}[{}]", above, *index)
                     : fmt::format("{}{}{}", above, above.empty() ? "" : ".", name);
    }
};

class Reader {
public:
    /// With `damage`, see `ReadSoundParts`.
    Reader(std::string_view source, const ReadSettings& settings, std::vector<std::string>* damage)
        : _source(source), _settings(settings), _damage(damage)
    {
    }

    void Read(Element json, const Type& type, void* to, const Place& place)
    {
        if (json.is_null() && ReadNull(type, to, place))
            return;
        switch (type.kind) {
        case Kind::Bool: *static_cast<bool*>(to) = Expect<bool>(json, place, "true or false"); break;
        case Kind::Integer: ReadInteger(json, type, to, place); break;
        case Kind::Float: *static_cast<float*>(to) = ReadFloat(json, place); break;
        case Kind::Double: *static_cast<double*>(to) = ReadDouble(json, place); break;
        case Kind::Text: ReadText(json, *static_cast<std::string*>(to), place); break;
        case Kind::Enum: ReadEnum(json, type, to, place); break;
        case Kind::Vector: ReadVector(json, {static_cast<float*>(to), type.size / sizeof(float)}, place); break;
        case Kind::Json: *static_cast<JsonValue*>(to) = TreeOf(json); break;
        case Kind::List: ReadList(json, type, to, place); break;
        case Kind::Map: ReadMap(json, type, to, place); break;
        case Kind::Optional: Read(json, type.element(), type.emplace(to), place); break;
        case Kind::Pointer: ReadPointer(json, type, to, place); break;
        case Kind::Record: ReadRecord(json, type, to, place); break;
        case Kind::Form: ReadForm(json, type, to, place); break;
        case Kind::Link: ReadLink(json, to, place); break;
        }
    }

private:
    struct Shared {
        const Type* type;
        AnyValue pointer;
    };

    /// Says whether the type has a way to be nothing.
    static bool ReadNull(const Type& type, void* to, const Place& place)
    {
        switch (type.kind) {
        case Kind::Map:
        case Kind::Optional:
        case Kind::Pointer: type.clear(to); return true;
        case Kind::List: type.refill(to, 0); return true;
        case Kind::Text: static_cast<std::string*>(to)->clear(); return true;
        case Kind::Record: return place.parent != nullptr;
        case Kind::Link: return true;
        default: return false;
        }
    }

    std::optional<int64_t> IntegerOf(Element json) const
    {
        if (const auto integer = Get<int64_t>(json); integer || !_settings.convertScalars)
            return integer;
        if (const auto text = Get<std::string_view>(json))
            return ParseNumber<int64_t>(*text);
        const auto number = Get<double>(json);
        const bool whole = number && std::abs(*number) < 0x1p63 && std::trunc(*number) == *number;
        return whole ? std::optional(static_cast<int64_t>(*number)) : std::nullopt;
    }

    void ReadInteger(Element json, const Type& type, void* to, const Place& place) const
    {
        if (const auto number = IntegerOf(json); number && type.SetInteger(to, *number))
            return;
        const auto large = Get<uint64_t>(json);
        if (!large || type.isSigned || type.size != sizeof *large)
            Mismatch(json, place,
                     fmt::format("a whole number of {} bits{}", type.size * 8, type.isSigned ? "" : ", not negative"));
        std::memcpy(to, &*large, sizeof *large);
    }

    double ReadDouble(Element json, const Place& place) const
    {
        if (const auto number = Get<double>(json))
            return *number;
        // JSON has no numbers for "NaN" and "Infinity": saves hold them as texts. What is authored never needs them.
        if (!_settings.convertScalars)
            Mismatch(json, place, "a finite number, without quotes");
        const auto text = Get<std::string_view>(json);
        const auto number = text ? ParseNumber<double>(*text) : std::nullopt;
        if (!number)
            Mismatch(json, place, "a number");
        return *number;
    }

    float ReadFloat(Element json, const Place& place) const
    {
        const double number = ReadDouble(json, place);
        const auto narrow = static_cast<float>(number);
        if (std::isfinite(number) && !std::isfinite(narrow))
            Mismatch(json, place, "a number below 3.4e38");
        return narrow;
    }

    void ReadText(Element json, std::string& to, const Place& place) const
    {
        if (_settings.convertScalars && (json.is_number() || json.is_bool()))
            to = simdjson::minify(json);
        else
            to = Expect<std::string_view>(json, place, "a text");
    }

    void ReadEnum(Element json, const Type& type, void* to, const Place& place) const
    {
        if (const auto name = Get<std::string_view>(json))
            ReadName(*name, type, to, place);
        else if (const auto number = IntegerOf(json); !number || !type.SetInteger(to, *number))
            Mismatch(json, place, "a name or number of " + type.Name());
    }

    /// The key of a map, or an enumerator.
    void ReadName(std::string_view name, const Type& type, void* to, const Place& place) const
    {
        if (type.kind == Kind::Text) {
            *static_cast<std::string*>(to) = name;
            return;
        }
        auto number = type.ValueOfName(name);
        if (!number)
            number = ParseNumber<int64_t>(name);
        if (number && type.SetInteger(to, *number))
            return;
        if (type.enumerators.empty())
            Fail(place, fmt::format("'{:.60}' should be a whole number of {} bits", name, type.size * 8));

        std::vector<std::string> names;
        for (const Enumerator& enumerator : type.enumerators)
            names.emplace_back(enumerator.name);
        Fail(place, fmt::format("'{:.60}' is no {}. {}", name, type.Name(), Suggest(name, names)));
    }

    void ReadVector(Element json, std::span<float> axes, const Place& place) const
    {
        const std::string_view names = std::string_view("xyzw").substr(0, axes.size());
        if (const auto array = Get<Array>(json); array && array->size() == axes.size()) {
            for (size_t i = 0; const Element element : *array) {
                axes[i] = ReadFloat(element, {&place, {}, i});
                ++i;
            }
        } else if (const auto object = Get<Object>(json)) {
            std::ranges::fill(axes, 0.f);
            for (const auto [name, value] : *object) {
                if (name.size() == 1 && names.find(name) != names.npos)
                    axes[names.find(name)] = ReadFloat(value, {&place, name});
                else if (_settings.refuseUnknownMembers)
                    Fail(place, fmt::format("'{:.60}' is none of the axes {}", name, names));
            }
        } else if (json.is_number()) {
            std::ranges::fill(axes, ReadFloat(json, place));
        } else {
            Mismatch(json, place, fmt::format("a list of {} numbers", axes.size()));
        }
    }

    void ReadList(Element json, const Type& type, void* to, const Place& place)
    {
        const auto array = Expect<Array>(json, place, "a list");
        if (_damage) {
            ReadSoundElements(array, type, to, place);
            return;
        }
        const Type& element = type.element();
        char* elements = static_cast<char*>(type.refill(to, CountOf(array)));
        for (size_t i = 0; const Element value : array) {
            Read(value, element, elements + i * element.size, {&place, {}, i});
            ++i;
        }
    }

    void ReadSoundElements(Array array, const Type& type, void* to, const Place& place)
    {
        std::vector<AnyValue> sound;
        for (size_t i = 0; const Element value : array) {
            AnyValue element = CreateValue(type.element());
            if (TryReadEntry([&] { Read(value, type.element(), element.get(), {&place, {}, i}); }))
                sound.push_back(std::move(element));
            ++i;
        }
        char* elements = static_cast<char*>(type.refill(to, sound.size()));
        for (size_t i = 0; i < sound.size(); ++i)
            CopyValue(type.element(), elements + i * type.element().size, sound[i].get());
    }

    void ReadMap(Element json, const Type& type, void* to, const Place& place)
    {
        const auto object = Expect<Object>(json, place, "an object");
        const AnyValue key = CreateValue(type.key());
        type.clear(to);
        for (const auto [name, value] : object) {
            if (_settings.identities && name == "$id")
                continue;
            if (!_damage) {
                ReadName(name, type.key(), key.get(), place);
                Read(value, type.element(), type.entry(to, key.get()), {&place, name});
                continue;
            }
            const AnyValue element = CreateValue(type.element());
            const bool isSound = TryReadEntry([&] {
                ReadName(name, type.key(), key.get(), place);
                Read(value, type.element(), element.get(), {&place, name});
            });
            if (isSound)
                CopyValue(type.element(), type.entry(to, key.get()), element.get());
        }
    }

    /// Half an entry would be worse than none: what lies directly in it costs it whole.
    template <class Code>
    bool TryReadEntry(Code code)
    {
        const bool wasInEntry = std::exchange(_isInEntry, true);
        const bool isSound = TryRead(code);
        _isInEntry = wasInEntry;
        return isSound;
    }

    template <class Code>
    bool TryRead(Code code)
    {
        try {
            code();
            return true;
        } catch (const JsonError& error) {
            _damage->emplace_back(error.what());
            return false;
        }
    }

    void ReadPointer(Element json, const Type& type, void* to, const Place& place)
    {
        if (type.element && type.element().kind != Kind::Record) {
            const RecordKind plain{{}, &type.element(), 0};
            Read(json, *plain.type, plain.CreateIn(type, to), place);
            return;
        }

        const auto object = Expect<Object>(json, place, "an object");
        const bool shares = _settings.identities && type.assign;
        if (const auto id = shares ? TextOf(object, "$ref") : ""; !id.empty()) {
            const auto shared = _shared.find(id);
            if (shared == _shared.end() || shared->second.type != &type)
                Fail(place, fmt::format("No {} before this has the \"$id\" '{:.60}'", TypeName(*type.pointee), id));
            type.assign(to, shared->second.pointer.get());
            return;
        }

        const RecordKind kind = KindNamed(TextOf(object, "$type"), type, place);
        ReadRecord(json, *kind.type, kind.CreateIn(type, to), place);
        // Only now, for records that own each other in a circle would never be freed.
        if (const auto id = shares ? TextOf(object, "$id") : ""; !id.empty())
            type.assign(_shared.insert_or_assign(id, Shared{&type, CreateValue(type)}).first->second.pointer.get(), to);
    }

    RecordKind KindNamed(std::string_view name, const Type& pointer, const Place& place) const
    {
        if (const auto kind = name.empty() ? std::nullopt : FindKind(*pointer.pointee, name))
            return *kind;
        if (pointer.element && pointer.element().create && (name.empty() || name == pointer.element().Name()))
            return {{}, &pointer.element(), 0};

        const std::string declared = TypeName(*pointer.pointee);
        if (_settings.explainUnknownKind)
            Fail(place, _settings.explainUnknownKind(declared, name));
        const std::string known = Suggest(name, NamesOfKinds(*pointer.pointee));
        if (name.empty())
            Fail(place, fmt::format("A {} needs a \"$type\". {}", declared, known));
        Fail(place, fmt::format("The \"$type\" '{:.60}' is no kind of {}. {}", name, declared, known));
    }

    void ReadRecord(Element json, const Type& type, void* to, const Place& place)
    {
        const Member* const end = type.members.data() + type.members.size();
        const Member* likely = type.members.data(); // mostly they come in the order of their description
        for (auto [name, value] : Expect<Object>(json, place, "an object")) {
            // Where they are written with identities, a property may stand under the name of its storage: "<Name>…".
            if (_settings.identities && name.starts_with('<'))
                name = name.substr(1, name.find('>') - 1);
            const Member* member =
                likely != end && likely->name == name ? likely : type.FindMemberOrNull(name, _settings.looseNames);
            if (member) {
                likely = member + 1;
                const auto read = [&] { ReadMember(value, member->type(), member->In(to), {&place, name}); };
                if (!_damage || _isInEntry)
                    read();
                else if (!TryRead(read))
                    CopyValue(member->type(), member->In(to), member->In(CreateValue(type).get()));
            } else if (_settings.refuseUnknownMembers && !name.starts_with('$')) {
                Fail(place, ExplainUnknownMember(type, name));
            }
        }
        if (type.afterRead)
            WithPlace(place, [&] { type.afterRead(to); });
    }

    void ReadMember(Element json, const Type& type, void* to, const Place& place)
    {
        if (json.is_null() && _settings.nullKeepsDefault)
            return;
        // What its owner's constructor put into it is replaced, not filled up.
        if (type.kind == Kind::Record && type.create && json.is_object())
            ResetMembers(type, to);
        Read(json, type, to, place);
    }

    static void ResetMembers(const Type& type, void* record)
    {
        const AnyValue fresh = CreateValue(type);
        for (const Member& member : type.members)
            CopyValue(member.type(), member.In(record), member.In(fresh.get()));
    }

    void ReadForm(Element json, const Type& type, void* to, const Place& place)
    {
        const AnyValue stored = CreateValue(type.element());
        Read(json, type.element(), stored.get(), place);
        WithPlace(place, [&] { type.fromStored(to, stored.get()); });
    }

    void ReadLink(Element json, void* to, const Place& place) const
    {
        if (!_settings.links)
            Fail(place, "Only a template can refer to scene objects");
        (*_settings.links)[to] = {std::string(Expect<std::string_view>(json, place, "a path")), Where(place)};
    }

    template <class T>
    T Expect(Element json, const Place& place, std::string_view expected) const
    {
        T value;
        if (json.get(value) != simdjson::SUCCESS)
            Mismatch(json, place, expected);
        return value;
    }

    template <class Code>
    void WithPlace(const Place& place, Code code) const
    {
        try {
            code();
        } catch (const std::exception& error) {
            Fail(place, error.what());
        }
    }

    std::string Where(const Place& place) const
    {
        return place.parent ? fmt::format("{}: {}", _source, place.Text()) : std::string(_source);
    }

    [[noreturn]] void Mismatch(Element json, const Place& place, std::string_view expected) const
    {
        throw JsonError(fmt::format("{} is {:.60}, but should be {}", Where(place), simdjson::minify(json), expected));
    }

    [[noreturn]] void Fail(const Place& place, std::string_view problem) const
    {
        throw JsonError(fmt::format("{}: {}", Where(place), problem));
    }

    std::string_view _source;
    const ReadSettings& _settings;
    std::vector<std::string>* _damage;
    std::map<std::string_view, Shared> _shared;
    bool _isInEntry = false;
};

void ParseAndRead(std::string_view text, std::string_view source, const Type& type, void* value,
                  const ReadSettings& settings, std::vector<std::string>* damage)
{
    constexpr std::string_view byteOrderMark = "\xEF\xBB\xBF";
    if (text.starts_with(byteOrderMark))
        text.remove_prefix(byteOrderMark.size());

    simdjson::dom::parser parser;
    Element json;
    auto error = parser.allocate(text.size(), DeepestNesting);
    if (!error)
        error = text.empty() ? simdjson::EMPTY : parser.parse(text.data(), text.size()).get(json);
    if (error)
        throw JsonError(fmt::format("{} is no valid JSON: {}", source,
                                    FindSyntaxError(text).value_or(simdjson::error_message(error))));
    Reader(source, settings, damage).Read(json, type, value, {});
}

} // namespace

void ReadJson(std::string_view text, std::string_view source, const Type& type, void* value,
              const ReadSettings& settings)
{
    ParseAndRead(text, source, type, value, settings, nullptr);
}

std::vector<std::string> ReadSoundParts(std::string_view text, std::string_view source, const Type& type, void* value,
                                        const ReadSettings& settings)
{
    std::vector<std::string> damage;
    ParseAndRead(text, source, type, value, settings, &damage);
    return damage;
}

} // namespace Engine
