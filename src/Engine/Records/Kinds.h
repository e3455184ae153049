#pragma once

#include "Engine/Records/TypeOf.h"

namespace Engine {

/// A record that may stand where a pointer to one of its bases is declared.
struct RecordKind {
    /// Its "$type".
    std::string_view name;
    const Type* type;
    size_t baseOffset;

    /// Makes a new one that the pointer owns, and gives the whole of it.
    void* CreateIn(const Type& pointerType, void* pointer) const;
    const void* WholeOf(const void* base) const { return static_cast<const char*>(base) - baseOffset; }
};

void AddKind(const BaseClass& base, const Type& kind, std::string name);

/// Lets a `std::shared_ptr<Base>` or `std::unique_ptr<Base>` hold these records, told apart by a "$type" with the bare
/// class name. That goes for every base in their descriptions too, at any depth. Harmless the second time.
template <class Base, class... Derived>
void RegisterKind()
{
    static_assert(std::has_virtual_destructor_v<Base>);
    (AddKind(Describing::BaseOf<Derived, Base>(), TypeOf<Derived>(), TypeOf<Derived>().Name()), ...);
}

/// The same, with a "$type" of its own.
template <class Base, class Derived>
void RegisterKindAs(std::string name)
{
    static_assert(std::has_virtual_destructor_v<Base>);
    AddKind(Describing::BaseOf<Derived, Base>(), TypeOf<Derived>(), std::move(name));
}

std::optional<RecordKind> FindKind(const std::type_info& base, std::string_view name);
std::vector<std::string> NamesOfKinds(const std::type_info& base);

/// Of what a pointer holds. Its name is empty for an object of just the declared type.
RecordKind KindOfObject(const Type& pointerType, const void* object);

} // namespace Engine
