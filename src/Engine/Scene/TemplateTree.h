#pragma once

#include "Engine/Records/Json.h"
#include "Engine/Scene/ComponentTypes.h"

namespace Engine {

/// The objects of a template with their authored values, ready to be copied. It holds no components, for making one may
/// need services that do not exist yet.
class TemplateTree {
public:
    TemplateTree(const std::string& file, const JsonValue& description);

    /// Makes an inactive, empty object a copy of the root, and leaves it inactive.
    void Fill(SceneObject& root) const;
    bool IsRootActive() const { return _root.active; }

private:
    class Copy;

    struct Value {
        const Member* member;
        AnyValue value;
    };

    /// A reference that was left out. It takes the child that bears its name, if there is one.
    struct NamedLink {
        const Member* member;
        LinkText link;
    };

    struct Part {
        const ComponentType* type;
        bool enabled = true;
        std::vector<Value> values;
        std::vector<NamedLink> namedLinks;
    };

    struct Node {
        std::string name;
        bool active = true;
        Layer layer;
        Pose pose;
        Vector3 scale{1};
        std::vector<Part> parts;
        std::vector<Node> children;
    };

    void ReadNode(Node& node, const JsonValue& description, const std::string& file, const std::string& path);
    static void ReadSetting(Node& node, const std::string& key, const JsonValue& json, const std::string& place);
    Part ReadPart(const std::string& key, const JsonValue& members, const std::string& place);
    Value ReadValue(const Member& member, const JsonValue& json, const std::string& place);
    static void AddNamedLinks(Part& part, const std::string& prefix);

    Node _root;
    LinkTexts _links;
};

} // namespace Engine
