#include "Engine/Records/Kinds.h"

#include "Engine/Core/TypeName.h"

#include <fmt/core.h>

#include <map>
#include <mutex>
#include <shared_mutex>
#include <stdexcept>
#include <typeindex>

namespace Engine {
namespace {

using KindsByName = std::map<std::string, RecordKind, std::less<>>;

std::shared_mutex mutex;
std::map<std::type_index, KindsByName> kindsByBase;

const KindsByName& KindsOf(const std::type_info& base)
{
    static const KindsByName none;
    const auto found = kindsByBase.find(base);
    return found == kindsByBase.end() ? none : found->second;
}

void AddBelow(const BaseClass& base, const Type& kind, const std::string& name)
{
    auto& [key, added] = *kindsByBase[*base.id].try_emplace(name, RecordKind{{}, &kind, base.offset}).first;
    if (added.type != &kind)
        throw std::logic_error(fmt::format("Two kinds of {} are called '{}'", TypeName(*base.id), name));
    if (added.name.empty())
        added.name = key;

    for (const BaseClass& next : base.type ? base.type().bases : std::span<const BaseClass>())
        AddBelow({next.id, base.offset + next.offset, next.type}, kind, name);
}

} // namespace

void* RecordKind::CreateIn(const Type& pointerType, void* pointer) const
{
    char* whole = static_cast<char*>(CreateValue(*type).release());
    pointerType.own(pointer, whole + baseOffset);
    return whole;
}

void AddKind(const BaseClass& base, const Type& kind, std::string name)
{
    const std::unique_lock lock(mutex);
    AddBelow(base, kind, name);
    AddBelow({kind.id, 0, nullptr}, kind, name);
    for (const BaseClass& described : kind.bases)
        AddBelow(described, kind, name);
}

std::optional<RecordKind> FindKind(const std::type_info& base, std::string_view name)
{
    const std::shared_lock lock(mutex);
    const KindsByName& kinds = KindsOf(base);
    const auto found = kinds.find(name);
    return found == kinds.end() ? std::nullopt : std::optional(found->second);
}

std::vector<std::string> NamesOfKinds(const std::type_info& base)
{
    const std::shared_lock lock(mutex);
    std::vector<std::string> names;
    for (const auto& [name, kind] : KindsOf(base))
        names.push_back(name);
    return names;
}

RecordKind KindOfObject(const Type& pointerType, const void* object)
{
    const std::type_info& actual = pointerType.actualType(object);
    if (actual == *pointerType.pointee && pointerType.element)
        return {{}, &pointerType.element(), 0};

    const std::shared_lock lock(mutex);
    for (const auto& [name, kind] : KindsOf(*pointerType.pointee))
        if (*kind.type->id == actual)
            return kind;
    throw std::logic_error(fmt::format("{1} is no known kind of {0}. Call RegisterKind<{0}, {1}>() at the start.",
                                       TypeName(*pointerType.pointee), TypeName(actual)));
}

} // namespace Engine
