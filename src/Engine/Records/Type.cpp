#include "Engine/Records/Type.h"

#include "Engine/Core/Suggestions.h"
#include "Engine/Core/TypeName.h"
#include "Engine/Records/JsonValue.h"
#include "Engine/Records/Kinds.h"

#include <fmt/core.h>

#include <algorithm>
#include <cstring>
#include <list>
#include <mutex>
#include <stdexcept>
#include <utility>
#include <vector>

namespace Engine {
namespace {

bool EqualButForCase(std::string_view a, std::string_view b)
{
    const auto lower = [](char letter) { return letter >= 'A' && letter <= 'Z' ? letter - 'A' + 'a' : letter; };
    return std::ranges::equal(a, b, {}, lower, lower);
}

/// Calls `use` with a zero of the integer type that has the size and sign of `type`.
template <class Use>
auto WithIntegerType(const Type& type, Use use)
{
    switch (type.size) {
    case 1: return type.isSigned ? use(int8_t()) : use(uint8_t());
    case 2: return type.isSigned ? use(int16_t()) : use(uint16_t());
    case 4: return type.isSigned ? use(int32_t()) : use(uint32_t());
    default: return type.isSigned ? use(int64_t()) : use(uint64_t());
    }
}

void CopyList(const Type& type, void* to, const void* from, const LinkVisitor& onLink)
{
    const Type& element = type.element();
    const auto [first, count] = type.elements(from);
    char* copies = static_cast<char*>(type.refill(to, count));
    for (size_t offset = 0; offset < count * element.size; offset += element.size)
        CopyValue(element, copies + offset, static_cast<const char*>(first) + offset, onLink);
}

void CopyPointer(const Type& type, void* to, const void* from, const LinkVisitor& onLink)
{
    type.clear(to);
    if (const void* object = type.held(from)) {
        const RecordKind kind = KindOfObject(type, object);
        CopyValue(*kind.type, kind.CreateIn(type, to), kind.WholeOf(object), onLink);
    }
}

} // namespace

std::string Type::Name() const
{
    return TypeName(*id);
}

const Member* Type::FindMemberOrNull(std::string_view name, bool loosely) const
{
    auto found = std::ranges::find(members, name, &Member::name);
    if (found == members.end() && loosely)
        found = std::ranges::find_if(members, [&](const Member& member) { return LooselyEqual(member.name, name); });
    return found == members.end() ? nullptr : &*found;
}

int64_t Type::GetInteger(const void* value) const
{
    return WithIntegerType(*this, [&](auto number) {
        std::memcpy(&number, value, sizeof number);
        return static_cast<int64_t>(number);
    });
}

bool Type::SetInteger(void* value, int64_t number) const
{
    return WithIntegerType(*this, [&]<class Integer>(Integer narrow) {
        if (!std::in_range<Integer>(number))
            return false;
        narrow = static_cast<Integer>(number);
        std::memcpy(value, &narrow, sizeof narrow);
        return true;
    });
}

std::string Type::NameOfValue(int64_t value) const
{
    const auto found = std::ranges::find(enumerators, value, &Enumerator::value);
    return found == enumerators.end() ? std::to_string(value) : found->name;
}

std::optional<int64_t> Type::ValueOfName(std::string_view name) const
{
    std::optional<int64_t> close;
    for (const Enumerator& enumerator : enumerators) {
        if (name == enumerator.name)
            return enumerator.value;
        if (!close && EqualButForCase(name, enumerator.name))
            close = enumerator.value;
    }
    return close;
}

bool LooselyEqual(std::string_view a, std::string_view b)
{
    return EqualButForCase(a.substr(a.starts_with('_')), b.substr(b.starts_with('_')));
}

std::string ExplainUnknownMember(const Type& record, std::string_view name)
{
    std::vector<std::string> names;
    for (const Member& member : record.members)
        names.emplace_back(member.name);
    return fmt::format("{} has no member '{:.60}'. {}", record.Name(), name, Suggest(name, names));
}

AnyValue CreateValue(const Type& type)
{
    if (!type.create)
        throw std::logic_error(type.Name() + " can't be made: it is abstract, or has no default constructor");
    return {type.create(), type.destroy};
}

void CopyValue(const Type& type, void* to, const void* from, const LinkVisitor& onLink)
{
    using enum Type::Kind;
    switch (type.kind) {
    case Bool:
    case Integer:
    case Float:
    case Double:
    case Enum:
    case Vector: std::memcpy(to, from, type.size); break;
    case Text: *static_cast<std::string*>(to) = *static_cast<const std::string*>(from); break;
    case Json: *static_cast<JsonValue*>(to) = *static_cast<const JsonValue*>(from); break;
    case Form: type.assign(to, from); break;
    case List: CopyList(type, to, from, onLink); break;
    case Pointer: CopyPointer(type, to, from, onLink); break;
    case Map:
        type.clear(to);
        type.forEachEntry(from, [&](const void* key, const void* value) {
            CopyValue(type.element(), type.entry(to, key), value, onLink);
        });
        break;
    case Optional:
        type.clear(to);
        if (const void* value = type.held(from))
            CopyValue(type.element(), type.emplace(to), value, onLink);
        break;
    case Record:
        for (const Member& member : type.members)
            CopyValue(member.type(), member.In(to), member.In(from), onLink);
        if (type.afterRead)
            type.afterRead(to);
        break;
    case Link:
        if (onLink)
            onLink(type, to, from);
        break;
    }
}

Type WithInheritedMembers(Type record)
{
    std::vector<Member> members;
    for (const BaseClass& base : record.bases) {
        for (Member member : base.type ? base.type().members : std::span<const Member>()) {
            member.offset += base.offset;
            member.ownerOffset += base.offset;
            members.push_back(member);
        }
    }
    members.insert(members.end(), record.members.begin(), record.members.end());

    static std::mutex mutex;
    static std::list<std::vector<Member>> tables;
    const std::lock_guard lock(mutex);
    record.members = tables.emplace_back(std::move(members));
    return record;
}

} // namespace Engine
