/*
 * Works a template's file into one finished description, by applying it as changes to an empty
 * object. Where an object has a "base", the finished description of that template takes its place
 * first, and the other entries then change it. Merger goes down the children recursively and
 * carries the path of the current object along, which Fail puts into each error. Bases come
 * through Template::Load, which also catches templates that need themselves.
 */
#include "Engine/Scene/TemplateFile.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Suggestions.h"
#include "Engine/Records/Json.h"
#include "Engine/Scene/Template.h"

#include <fmt/core.h>

#include <algorithm>

namespace Engine {
namespace {

using Object = JsonValue::Object;

Object::iterator FindIn(Object& object, std::string_view name)
{
    return std::ranges::find(object, name, &Object::value_type::first);
}

/// The object that a member holds. It is made if need be.
JsonValue& ObjectAt(JsonValue& parent, std::string_view name)
{
    const auto found = FindIn(parent.AsObject(), name);
    return found != parent.AsObject().end() ? found->second : parent.Set(name, Object());
}

/// Objects are changed member by member, unless they become another kind. All else is replaced.
void ChangeValue(JsonValue& value, const JsonValue& change)
{
    // Without a "$type" a change goes into whatever value it meets. With a different one the old
    // value is replaced whole, so no members of the former kind are left over.
    const bool sameKind = change["$type"].IsNull() || change["$type"] == value["$type"];
    if (!value.IsObject() || !change.IsObject() || !sameKind) {
        value = change;
        return;
    }
    // A member that is missing starts as an empty object, which a plain change such as 5 then
    // replaces.
    for (const auto& [name, member] : change.AsObject())
        ChangeValue(ObjectAt(value, name), member);
}

// Names are compared loosely, as the reader of components does too. So "_watts": 100 changes a
// "watts": 60 from the base in place, where an exact comparison would leave both. A null is stored
// as the member's value here and removes nothing.
void ChangeComponent(JsonValue& component, const Object& changes)
{
    Object& members = component.AsObject();
    for (const auto& [name, change] : changes) {
        const auto found =
            std::ranges::find_if(members, [&](const auto& old) { return LooselyEqual(old.first, name); });
        if (found == members.end())
            members.emplace_back(name, change);
        else
            ChangeValue(found->second, change);
    }
}

class Merger {
public:
    explicit Merger(const std::string& file) : _file(file) {}

    void ChangeObject(JsonValue& object, const JsonValue& changes, const std::string& path) const
    {
        const Object& entries = EntriesOf(changes, path, "An object");
        // This has to come before all other entries, for it overwrites the object. A child that
        // was already there loses its former content when a change gives it a base.
        if (const JsonValue* base = changes.FindOrNull("base"))
            object = DescriptionOf(*base, path);

        // The first letter decides: "Lamp" is a component and is merged member by member, "scale"
        // is a setting and is replaced whole. Null removes either, but only what exists.
        // "children" is tested before null, so a null there is an error and no removal.
        for (const auto& [key, change] : entries) {
            // ChangeChild deals with "before" once the child is in place. The root has no
            // siblings, so there the key stays in and TemplateTree rejects it as an unknown
            // setting.
            if (key == "base" || (key == "before" && !path.empty()) || key.starts_with('$'))
                continue;
            if (key == "children")
                for (const auto& [name, child] : EntriesOf(change, path, "\"children\""))
                    ChangeChild(object, name, child, path);
            else if (change.IsNull())
                object.AsObject().erase(Existing(object.AsObject(), key, path));
            else if (std::isupper(static_cast<unsigned char>(key[0])))
                ChangeComponent(ObjectAt(object, key), EntriesOf(change, path, key));
            else
                object.Set(key, change);
        }
    }

private:
    // For "Shade/MainBulb" this steps into the existing child "Shade" and calls itself with
    // "MainBulb". All names before the last slash must exist. The last one may be new, unless it
    // is to be removed.
    void ChangeChild(JsonValue& parent, const std::string& name, const JsonValue& changes,
                     const std::string& path) const
    {
        JsonValue& children = ObjectAt(parent, "children");
        if (const size_t slash = name.find('/'); slash != name.npos) {
            auto& [next, object] = *Existing(children.AsObject(), name.substr(0, slash), path);
            ChangeChild(object, name.substr(slash + 1), changes, PathOfChild(path, next));
        } else if (changes.IsNull()) {
            children.AsObject().erase(Existing(children.AsObject(), name, path));
        } else {
            ChangeObject(ObjectAt(children, name), changes, PathOfChild(path, name));
            if (const JsonValue* sibling = changes.FindOrNull("before"))
                MoveBefore(children.AsObject(), name, *sibling, path);
        }
    }

    void MoveBefore(Object& children, const std::string& name, const JsonValue& sibling, const std::string& path) const
    {
        if (!sibling.IsText())
            Fail(PathOfChild(path, name), "\"before\" should be the name of a sibling");
        // The child is taken out before the sibling is looked up, since erasing can invalidate
        // positions found earlier. It also means that a child told to stand before itself gets the
        // error for an unknown name.
        const auto old = FindIn(children, name);
        auto child = std::move(*old);
        children.erase(old);
        children.insert(Existing(children, sibling.AsText(), path), std::move(child));
    }

    // Returns a copy, because the caller goes on changing it while the loaded template is shared.
    // An error from the base is put behind the place that names it, so a chain of bases reads from
    // the outer file to the inner.
    JsonValue DescriptionOf(const JsonValue& base, const std::string& path) const
    {
        try {
            return Template::Load(base.AsText())->Description();
        } catch (const std::exception& error) {
            Fail(path, fmt::format("base: {}", error.what()));
        }
    }

    const Object& EntriesOf(const JsonValue& json, const std::string& path, std::string_view what) const
    {
        if (!json.IsObject())
            Fail(path, fmt::format("{} should be {{...}}, but is {:.60}", what, ToJson(json)));
        const Object& entries = json.AsObject();
        // A lookup by name gives one entry, so of two with the same name at least one is not the
        // entry found.
        for (const auto& [name, value] : entries)
            if (json.FindOrNull(name) != &value)
                Fail(path, fmt::format("'{}' stands twice. Give children different names, and add \"#2\" to a second "
                                       "component of one class.",
                                       name));
        return entries;
    }

    // Never returns end(): an unknown name throws, with suggestions from the names that are there.
    Object::iterator Existing(Object& object, const std::string& name, const std::string& path) const
    {
        if (const auto found = FindIn(object, name); found != object.end())
            return found;
        std::vector<std::string> names;
        for (const auto& [known, value] : object)
            names.push_back(known);
        Fail(path, fmt::format("There is no '{}' here. {}", name, Suggest(name, names)));
    }

    [[noreturn]] void Fail(const std::string& path, std::string_view problem) const
    {
        throw JsonError(fmt::format("{}: {}", PlaceInTemplate(_file, path), problem));
    }

    // Only a reference, so the path must outlive the merger.
    const std::string& _file;
};

} // namespace

JsonValue ReadTemplateFile(const std::string& path)
{
    JsonValue description = Object();
    Merger(path).ChangeObject(description, FromJson<JsonValue>(Content::Read(path), path), "");
    return description;
}

std::string PlaceInTemplate(const std::string& file, const std::string& objectPath)
{
    return objectPath.empty() ? file : file + ": " + objectPath;
}

std::string PathOfChild(const std::string& objectPath, const std::string& name)
{
    return objectPath.empty() ? name : objectPath + "/" + name;
}

} // namespace Engine
