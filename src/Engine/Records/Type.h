#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>

namespace Engine {

class LinkScope;
struct Type;

/// Types name each other through functions, so that a record may hold a list of its own kind.
using TypeGetter = const Type& (*)();

/// How a member is stored, where that differs from its declaration. See `StoredAs`.
struct Stored {
    const char* name = nullptr;
    bool neverWritten = false;
    /// Given as `If<&Record::HasLevel>`.
    bool (*writtenIf)(const void* record) = nullptr;
    /// For an enumeration, also inside an optional or a list.
    bool byName = false;
};

struct Member {
    /// As stored.
    std::string_view name;
    size_t offset;
    TypeGetter type;
    const Stored* stored;
    /// Where the class that declares it lies inside the record.
    size_t ownerOffset = 0;

    void* In(void* record) const { return static_cast<char*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
};

struct Enumerator {
    const char* name;
    int64_t value;
};

struct BaseClass {
    const std::type_info* id;
    size_t offset;
    /// Null if it is not described.
    TypeGetter type;
};

/// What is known of a type at run time. Reading, writing and copying walk these tables, so there is no code for each
/// record. `TypeOf<T>()` gives it.
struct Type {
    enum class Kind {
        Bool,
        Integer,
        Float,
        Double,
        Text,
        Enum,
        Vector, // of two to four floats
        Json,
        List,
        Map,
        Optional,
        Pointer,
        Record,
        Form, // see `StoredForm`
        Link  // to something else in the same template
    };
    using EntryVisitor = std::function<void(const void* key, const void* value)>;
    struct Elements {
        const void* first;
        size_t count;
    };

    Kind kind;
    const std::type_info* id;
    size_t size;
    /// Null without a default constructor.
    void* (*create)() = nullptr;
    void (*destroy)(void*) = nullptr;
    /// Of a form, and of a pointer that can be shared.
    void (*assign)(void* to, const void* from) = nullptr;

    // Integer and Enum
    bool isSigned = false;
    bool byName = false;
    std::span<const Enumerator> enumerators;

    // Record. Members of its bases come first.
    std::span<const Member> members;
    std::span<const BaseClass> bases;
    void (*afterRead)(void*) = nullptr;

    /// What a list, map, optional or pointer holds, or what a form is stored as. Null for a pointer to an interface.
    TypeGetter element = nullptr;

    // List. `refill` leaves it with so many new elements, and gives the first.
    void* (*refill)(void* list, size_t count) = nullptr;
    Elements (*elements)(const void* list) = nullptr;

    /// Of a map, an optional or a pointer.
    void (*clear)(void*) = nullptr;

    // Map
    TypeGetter key = nullptr;
    void* (*entry)(void* map, const void* key) = nullptr;
    void (*forEachEntry)(const void* map, const EntryVisitor&) = nullptr;

    // Optional and Pointer
    const void* (*held)(const void*) = nullptr;
    void* (*emplace)(void* optional) = nullptr;
    const std::type_info* pointee = nullptr;
    void (*own)(void* pointer, void* object) = nullptr;
    const std::type_info& (*actualType)(const void* object) = nullptr;

    // Form
    void (*fromStored)(void* value, void* stored) = nullptr;
    void (*toStored)(const void* value, void* stored) = nullptr;

    // Link
    void (*bind)(void* link, std::string_view text, const LinkScope& scope) = nullptr;

    /// The bare class name.
    std::string Name() const;

    /// A loose name may differ in case, and leave out a leading underscore.
    const Member* FindMemberOrNull(std::string_view name, bool loosely) const;

    /// Of an integer or an enumeration. `SetInteger` says whether the number fits.
    int64_t GetInteger(const void* value) const;
    bool SetInteger(void* value, int64_t number) const;

    /// The name of an enumerator, else the number as text.
    std::string NameOfValue(int64_t value) const;
    /// Case does not count, unless two names differ in nothing else.
    std::optional<int64_t> ValueOfName(std::string_view name) const;
};

/// Equal but for case and a leading underscore: "CloseButton" and "_closeButton".
bool LooselyEqual(std::string_view a, std::string_view b);

/// For a name that is no member of a record: says so, and what would fit.
std::string ExplainUnknownMember(const Type& record, std::string_view name);

/// A new value of a type that is known only at run time.
using AnyValue = std::unique_ptr<void, void (*)(void*)>;
AnyValue CreateValue(const Type& type);

/// Copies all that is described, and what pointers own. Links are left to `onLink`.
using LinkVisitor = std::function<void(const Type& type, void* to, const void* from)>;
void CopyValue(const Type& type, void* to, const void* from, const LinkVisitor& onLink = {});

/// Puts the members of its bases before the record's own.
Type WithInheritedMembers(Type record);

} // namespace Engine
