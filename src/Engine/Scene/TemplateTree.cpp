/*
 * Reads a finished description once into a tree of nodes with typed values, and fills scene
 * objects from it as often as needed. Unknown classes, members and settings are thus reported when
 * the template is loaded, not when it is copied. References cannot be resolved that early: their
 * texts are kept in _links by the address of the value they belong to. A Copy looks them up by
 * that address while it copies values, and binds them after all objects exist.
 */
#include "Engine/Scene/TemplateTree.h"

#include "Engine/Core/Suggestions.h"
#include "Engine/Scene/TemplateFile.h"

#include <fmt/core.h>

#include <algorithm>

namespace Engine {
namespace {

// Runs the code and puts the place in front of what goes wrong. Any standard exception leaves here
// as a JsonError.
template <class Code>
decltype(auto) At(std::string_view place, Code code)
{
    try {
        return code();
    } catch (const std::exception& error) {
        throw JsonError(fmt::format("{}: {}", place, error.what()));
    }
}

template <class T>
void ReadInto(T& value, const JsonValue& json, const std::string& place)
{
    value = FromJsonValue<T>(json, place, ReadSettings::Authored());
}

/// "CloseButton" for "_closeButton".
std::string ObjectNameOf(const Member& member)
{
    // The comparison counts as 1 or 0, which is the number of characters to skip.
    std::string name(member.name.substr(member.name.starts_with('_')));
    name[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(name[0])));
    return name;
}

} // namespace

/// One copy in the making. Links are bound last, when all that they may name exists.
class TemplateTree::Copy {
public:
    Copy(const LinkTexts& texts, SceneObject& root) : _texts(texts), _root(root) {}

    // Leaves out the node's name and active state. Children get theirs just before the recursion,
    // and the root gets its own from Template::Instantiate.
    void Fill(SceneObject& object, const Node& node)
    {
        object.SetLayer(node.layer);
        object.SetLocalPose(node.pose);
        object.SetLocalScale(node.scale);
        for (const Part& part : node.parts)
            AddComponent(object, part);
        for (const Node& childNode : node.children) {
            SceneObject& child = SceneObject::Create(childNode.name, &object);
            child.SetActive(childNode.active);
            Fill(child, childNode);
        }
    }

    void Finish()
    {
        // Builders go first, since a link may name an object that they make, such as a "Socket"
        // that no file mentions.
        for (IBuildsChildren* builder : _builders)
            builder->BuildChildren();
        // A link that comes only from a member's name is passed over if no object has that name.
        // If there is one, binding goes ahead, and an object without the right component is an
        // error.
        for (const OpenLink& open : _openLinks)
            if (!open.mayBeMissing || open.object->FindDescendantOrNull(open.link->text))
                At(open.link->place, [&] { open.type->bind(open.address, open.link->text, {*open.object, _root}); });
    }

private:
    // Points into the tree and into the new components, so it is of use only during one Fill.
    struct OpenLink {
        const Type* type;
        void* address;
        const LinkText* link;
        SceneObject* object;
        bool mayBeMissing;
    };

    void AddComponent(SceneObject& object, const Part& part)
    {
        Component& component = object.AddComponent(part.type->Create());
        component.SetEnabled(part.enabled);
        // Members are reached from the start of the whole object, and the Component part may lie
        // elsewhere in it if the class has another base.
        void* whole = part.type->WholeOf(component);

        // `from` is the address in the tree's stored value, under which the text was noted on
        // reading, and `to` is its counterpart in the copy. A link without a text is not bound.
        const LinkVisitor noteLink = [this, &object](const Type& type, void* to, const void* from) {
            if (const auto found = _texts.find(from); found != _texts.end())
                _openLinks.push_back({&type, to, &found->second, &object, false});
        };
        for (const auto& [member, value] : part.values)
            CopyValue(member->type(), member->In(whole), value.get(), noteLink);
        for (const auto& [member, link] : part.namedLinks)
            _openLinks.push_back({&member->type(), member->In(whole), &link, &object, true});

        // All plain values are in place by now, but no link is bound yet, so this step cannot
        // count on references.
        if (part.type->type->afterRead)
            part.type->type->afterRead(whole);
        if (auto* builder = dynamic_cast<IBuildsChildren*>(&component))
            _builders.push_back(builder);
    }

    const LinkTexts& _texts;
    SceneObject& _root;
    std::vector<OpenLink> _openLinks;
    std::vector<IBuildsChildren*> _builders;
};

TemplateTree::TemplateTree(const std::string& file, const JsonValue& description)
{
    ReadNode(_root, description, file, "");
}

void TemplateTree::Fill(SceneObject& root) const
{
    Copy copy(_links, root);
    copy.Fill(root, _root);
    copy.Finish();
}

void TemplateTree::ReadNode(Node& node, const JsonValue& description, const std::string& file, const std::string& path)
{
    const std::string place = PlaceInTemplate(file, path);
    for (const auto& [key, json] : description.AsObject()) {
        if (std::isupper(static_cast<unsigned char>(key[0])))
            node.parts.push_back(ReadPart(key, json, place));
        else if (key != "children")
            ReadSetting(node, key, json, place);
    }
    // Children wait until all settings are read, so that they inherit the layer even if "layer"
    // comes after "children" in the file. A child's own "layer" then overrides it.
    if (const JsonValue* children = description.FindOrNull("children")) {
        node.children = std::vector<Node>(children->AsObject().size());
        for (auto child = node.children.begin(); const auto& [name, json] : children->AsObject()) {
            child->name = name;
            child->layer = node.layer;
            ReadNode(*child++, json, file, PathOfChild(path, name));
        }
    }
}

void TemplateTree::ReadSetting(Node& node, const std::string& key, const JsonValue& json, const std::string& place)
{
    const std::string source = place + ": " + key;
    if (key == "active")
        ReadInto(node.active, json, source);
    else if (key == "layer")
        ReadInto(node.layer, json, source);
    else if (key == "position")
        ReadInto(node.pose.position, json, source);
    else if (key == "rotation")
        ReadInto(node.pose.rotation, json, source);
    else if (key == "scale")
        ReadInto(node.scale, json, source);
    else
        throw JsonError(fmt::format(
            "{}: '{}' is no component, for those begin with a capital, and no setting. {}", place, key,
            Suggest(key, {"base", "active", "layer", "position", "rotation", "scale", "children", "before"})));
}

TemplateTree::Part TemplateTree::ReadPart(const std::string& key, const JsonValue& members, const std::string& place)
{
    // "Bulb#2" gives the class "Bulb". Without a '#' the search yields npos, and the whole key is
    // taken. Errors keep the full key, so they tell which of two components is meant.
    Part part{At(place, [&] { return &ComponentTypeNamed(key.substr(0, key.find('#'))); })};
    const Type& type = *part.type->type;
    const std::string prefix = fmt::format("{}: {}.", place, key);
    for (const auto& [name, json] : members.AsObject()) {
        // The class's own members come first, so one called "enabled" would get the value in place
        // of the component's switch.
        if (const Member* member = type.FindMemberOrNull(name, true))
            part.values.push_back(ReadValue(*member, json, prefix + name));
        else if (LooselyEqual(name, "enabled"))
            ReadInto(part.enabled, json, prefix + name);
        else if (!name.starts_with('$'))
            throw JsonError(fmt::format("{}: {}", place, ExplainUnknownMember(type, name)));
    }
    // Has to follow the loop, because it looks at which members the file has set.
    AddNamedLinks(part, prefix);
    return part;
}

TemplateTree::Value TemplateTree::ReadValue(const Member& member, const JsonValue& json, const std::string& place)
{
    ReadSettings settings = ReadSettings::Authored();
    // Link texts are noted under addresses within this value. Copies are later made from the same
    // address, which is how they find the texts again.
    settings.links = &_links;
    Value value{&member, CreateValue(member.type())};
    ReadJson(ToJson(json), place, member.type(), value.value.get(), settings);
    return value;
}

void TemplateTree::AddNamedLinks(Part& part, const std::string& prefix)
{
    for (const Member& member : part.type->type->members) {
        const bool isReference = member.type().kind == Type::Kind::Link && member.type().pointee;
        // Members are compared by address, so the spelling in the file does not matter. One that
        // the file mentions is never bound by name as well. For Lamp without any entries this adds
        // "MainBulb" for _mainBulb and "Socket" for _socket.
        if (isReference && std::ranges::count(part.values, &member, &Value::member) == 0)
            part.namedLinks.push_back({&member, {ObjectNameOf(member), prefix + std::string(member.name)}});
    }
}

} // namespace Engine
