#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Records/Type.h"

#include <boost/describe.hpp>

#include <bit>
#include <vector>

// Makes the table of a type from its description:
//
//     struct CellState { bool CleaningRequired = false; std::optional<std::string> Guest; };
//     BOOST_DESCRIBE_STRUCT(CellState, (), (CleaningRequired, Guest))
//
// Members may be numbers, texts, enumerations, vectors, colours, rotations, poses, bounds, other records, `JsonValue`,
// optionals, lists, sets, maps, shared and unique pointers, and whatever has a `StoredForm`. A public `AfterRead()` is
// called when a record has been read or copied. Any thread may use all of this. See docs/records.md.

namespace Engine {

class JsonValue;

template <class T>
const Type& TypeOf();

/// Says how a member is stored. It stands below the description, outside of any namespace:
///
///     template <>
///     inline constexpr Engine::Stored Engine::StoredAs<&Game::Price::Id> = {.name = "id"};
template <auto Member>
inline constexpr Stored StoredAs;

/// Set it for an enumeration that is always written by name.
template <class Enum>
inline constexpr bool StoredByName = false;

/// Specialise it, in the header of `T`, to store a copyable type as another. What `Read` throws is reported with file
/// and place. `Write` may be left out. A type with several shapes is stored as `JsonValue`.
///
///     template <>
///     struct Engine::StoredForm<Game::Version> {
///         using Stored = std::string;
///         static Game::Version Read(const std::string& text);
///         static std::string Write(const Game::Version& version);
///     };
template <class T>
struct StoredForm {
};

/// Specialised for what is neither a record nor has a `StoredForm`.
template <class T>
struct Describe {
};

template <class T>
concept HasStoredForm = requires
{
    typename StoredForm<T>::Stored;
};

template <class T>
concept Described = boost::describe::has_describe_members<T>::value;

template <class T>
concept Storable = HasStoredForm<T> || Described<T> || requires
{
    Describe<T>::Make();
};

namespace Describing {

template <class Record>
bool Ask(bool (Record::*question)() const, const void* record)
{
    return (static_cast<const Record*>(record)->*question)();
}

template <class T>
Type Basics(Type::Kind kind)
{
    Type type{kind, &typeid(T), sizeof(T)};
    if constexpr (requires { new T(); }) {
        type.create = []() -> void* { return new T(); };
        type.destroy = [](void* value) { delete static_cast<T*>(value); };
    }
    return type;
}

template <class T>
void Assign(void* to, const void* from)
{
    *static_cast<T*>(to) = *static_cast<const T*>(from);
}

template <class Derived, class Base>
BaseClass BaseOf()
{
    // No object is made to find the place: a component can't be made without its services.
    constexpr uintptr_t anywhere = 4096;
    const Base* base = reinterpret_cast<const Derived*>(anywhere);
    BaseClass found{&typeid(Base), reinterpret_cast<uintptr_t>(base) - anywhere, nullptr};
    if constexpr (Described<Base>)
        found.type = TypeOf<Base>;
    return found;
}

template <class Record, class T>
Member MemberAt(const char* name, T Record::*pointer, const Stored& stored)
{
    // GCC and Clang keep the offset in a pointer to a member.
    return {stored.name ? stored.name : name, std::bit_cast<size_t>(pointer), TypeOf<T>, &stored};
}

template <class T, template <class...> class BaseList, class... Bases, template <class...> class List, class... Members>
Type Record(BaseList<Bases...>, List<Members...>)
{
    Type type = Basics<T>(Type::Kind::Record);
    if constexpr (requires(T & record) { record.AfterRead(); })
        type.afterRead = [](void* record) { static_cast<T*>(record)->AfterRead(); };
    if constexpr (sizeof...(Members) > 0) {
        static const Member members[] = {MemberAt<T>(Members::name, Members::pointer, StoredAs<Members::pointer>)...};
        type.members = members;
    }
    if constexpr (sizeof...(Bases) > 0) {
        static const BaseClass bases[] = {BaseOf<T, typename Bases::type>()...};
        type.bases = bases;
        return WithInheritedMembers(type);
    }
    return type;
}

template <class T>
Type Form()
{
    using Form = StoredForm<T>;
    using As = typename Form::Stored;
    Type type = Basics<T>(Type::Kind::Form);
    type.element = TypeOf<As>;
    type.assign = Assign<T>;
    type.fromStored = [](void* to, void* from) { *static_cast<T*>(to) = Form::Read(*static_cast<As*>(from)); };
    if constexpr (requires(const T& value) { Form::Write(value); })
        type.toStored = [](const void* from, void* to) {
            *static_cast<As*>(to) = Form::Write(*static_cast<const T*>(from));
        };
    return type;
}

template <template <class...> class List, class... Values>
std::span<const Enumerator> Enumerators(List<Values...>)
{
    static constexpr Enumerator all[] = {{Values::name, static_cast<int64_t>(Values::value)}..., {}};
    return {all, sizeof...(Values)};
}

template <class Pointer>
Type Owner()
{
    using Held = std::remove_const_t<typename Pointer::element_type>;
    static_assert(Storable<Held> || std::is_polymorphic_v<Held>, "What this pointer holds is not described");
    Type type = Basics<Pointer>(Type::Kind::Pointer);
    type.pointee = &typeid(Held);
    if constexpr (Storable<Held>)
        type.element = TypeOf<Held>;
    type.clear = [](void* pointer) { static_cast<Pointer*>(pointer)->reset(); };
    type.held = [](const void* pointer) -> const void* { return static_cast<const Pointer*>(pointer)->get(); };
    type.own = [](void* pointer, void* object) { static_cast<Pointer*>(pointer)->reset(static_cast<Held*>(object)); };
    type.actualType = [](const void* object) -> const std::type_info& {
        const Held& held = *static_cast<const Held*>(object);
        return typeid(held);
    };
    if constexpr (std::is_copy_assignable_v<Pointer>)
        type.assign = Assign<Pointer>;
    return type;
}

template <class T>
Type Make()
{
    using namespace boost::describe;
    static_assert(Storable<T>, "This type is not described, or the header that describes it is not included");
    if constexpr (HasStoredForm<T>)
        return Form<T>();
    else if constexpr (Described<T>)
        return Record<T>(describe_bases<T, mod_any_access>(), describe_members<T, mod_any_access>());
    else
        return Describe<T>::Make();
}

} // namespace Describing

template <class T>
const Type& TypeOf()
{
    static const Type type = Describing::Make<T>();
    return type;
}

/// For `Stored::writtenIf`: asks a const method of the class that declares the member.
template <auto Question>
bool If(const void* record)
{
    return Describing::Ask(Question, record);
}

/// The name of an enumerator, else its number as text.
template <class Enum>
std::string EnumName(Enum value)
{
    return TypeOf<Enum>().NameOfValue(static_cast<int64_t>(value));
}

template <class Enum>
std::optional<Enum> ParseEnum(std::string_view name)
{
    const auto value = TypeOf<Enum>().ValueOfName(name);
    return value ? std::optional(static_cast<Enum>(*value)) : std::nullopt;
}

/// A copy of all that is described, also of what its pointers own.
template <class T>
T DeepCopy(const T& value)
{
    T copy{};
    CopyValue(TypeOf<T>(), &copy, &value);
    return copy;
}

// These are compiled once, in TypeOf.cpp.
// clang-format off
template <> const Type& TypeOf<bool>();
template <> const Type& TypeOf<int>();
template <> const Type& TypeOf<float>();
template <> const Type& TypeOf<double>();
template <> const Type& TypeOf<std::string>();
template <> const Type& TypeOf<JsonValue>();
template <> const Type& TypeOf<std::vector<bool>>();
/// [1, 2, 3], {"x": 1, "y": 2, "z": 3}, or one number for all axes.
template <> const Type& TypeOf<Vector2>();
template <> const Type& TypeOf<Vector3>();
template <> const Type& TypeOf<Vector4>();
/// Degrees about x, y and z as [0, 90, 0], or about y alone as 90; with four numbers, the quaternion itself.
template <> const Type& TypeOf<Quaternion>();
/// "#RRGGBB", "#RRGGBBAA", [1, 0.5, 0], [1, 0.5, 0, 1] or {"r": 1, "g": 0.5, "b": 0, "a": 1}.
template <> const Type& TypeOf<Color>();
template <> const Type& TypeOf<Pose>();
template <> const Type& TypeOf<Bounds>();
// clang-format on

template <class T>
requires boost::mp11::mp_contains<boost::mp11::mp_list<float, double, std::string, JsonValue, Vector2, Vector3, Vector4,
                                                       Quaternion, Color, Pose, Bounds>,
                                  T>::value struct Describe<T> {
    static Type Make() { return TypeOf<T>(); }
};

template <std::integral T>
struct Describe<T> {
    static Type Make()
    {
        Type type = Describing::Basics<T>(Type::Kind::Integer);
        type.isSigned = std::is_signed_v<T>;
        return type;
    }
};

/// One that is not described is stored by number only.
template <class T>
requires std::is_enum_v<T>
struct Describe<T> {
    static Type Make()
    {
        Type type = Describing::Basics<T>(Type::Kind::Enum);
        type.isSigned = std::is_signed_v<std::underlying_type_t<T>>;
        type.byName = StoredByName<T>;
        if constexpr (boost::describe::has_describe_enumerators<T>::value)
            type.enumerators = Describing::Enumerators(boost::describe::describe_enumerators<T>());
        return type;
    }
};

template <class T>
struct Describe<std::vector<T>> {
    using List = std::vector<T>;
    static Type Make()
    {
        Type type = Describing::Basics<List>(Type::Kind::List);
        type.element = TypeOf<T>;
        type.refill = [](void* list, size_t count) -> void* {
            List(count).swap(*static_cast<List*>(list));
            return static_cast<List*>(list)->data();
        };
        type.elements = [](const void* list) {
            return Type::Elements{static_cast<const List*>(list)->data(), static_cast<const List*>(list)->size()};
        };
        return type;
    }
};

/// `std::map`, `std::unordered_map` or `tsl::ordered_map`, by text, integer or enumeration.
template <class Map>
requires requires
{
    typename Map::mapped_type;
}
struct Describe<Map> {
    using Key = typename Map::key_type;
    static Type Make()
    {
        static_assert(std::is_same_v<Key, std::string> || std::is_integral_v<Key> || std::is_enum_v<Key>);
        Type type = Describing::Basics<Map>(Type::Kind::Map);
        type.key = TypeOf<Key>;
        type.element = TypeOf<typename Map::mapped_type>;
        type.clear = [](void* map) { static_cast<Map*>(map)->clear(); };
        type.entry = [](void* map, const void* key) -> void* {
            return &(*static_cast<Map*>(map))[*static_cast<const Key*>(key)];
        };
        type.forEachEntry = [](const void* map, const Type::EntryVisitor& visit) {
            for (const auto& [key, value] : *static_cast<const Map*>(map))
                visit(&key, &value);
        };
        return type;
    }
};

template <class T>
struct Describe<std::optional<T>> {
    using Optional = std::optional<T>;
    static Type Make()
    {
        Type type = Describing::Basics<Optional>(Type::Kind::Optional);
        type.element = TypeOf<T>;
        type.clear = [](void* optional) { static_cast<Optional*>(optional)->reset(); };
        type.emplace = [](void* optional) -> void* { return &static_cast<Optional*>(optional)->emplace(T()); };
        type.held = [](const void* optional) -> const void* {
            const Optional& value = *static_cast<const Optional*>(optional);
            return value ? &*value : nullptr;
        };
        return type;
    }
};

template <class T>
struct Describe<std::unique_ptr<T>> {
    static Type Make() { return Describing::Owner<std::unique_ptr<T>>(); }
};

template <class T>
struct Describe<std::shared_ptr<T>> {
    static Type Make() { return Describing::Owner<std::shared_ptr<T>>(); }
};

/// A set is stored as a list.
template <class Set>
requires std::is_same_v<typename Set::key_type, typename Set::value_type>
struct StoredForm<Set> {
    using Stored = std::vector<typename Set::value_type>;
    static Set Read(const Stored& list) { return Set(list.begin(), list.end()); }
    static Stored Write(const Set& set) { return Stored(set.begin(), set.end()); }
};

/// A resource, which has a `static std::shared_ptr<const T> Load(path)`, is named by its content path: a
/// `std::shared_ptr<const Sprite>` is stored as "sprites/coin.png". Null or "" is none.
template <class T>
requires requires(const std::string& path, std::shared_ptr<const T> resource)
{
    resource = T::Load(path);
}
struct StoredForm<std::shared_ptr<const T>> {
    using Stored = std::string;
    static std::shared_ptr<const T> Read(const std::string& path)
    {
        if (path.empty())
            return nullptr;
        return T::Load(path);
    }
};

} // namespace Engine
