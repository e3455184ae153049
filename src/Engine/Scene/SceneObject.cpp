/*
 * Keeps the tree of scene objects consistent although component hooks may change it in the middle
 * of an operation. A change is written into the tree first, then the components it concerns are
 * gathered and told, and `_parent`, `_leaving` or `IsRunning` is looked at again after hooks that
 * may have altered it. Activity spreads from parent to child and is stored per object, while world
 * places are worked out on demand and cached behind `_moved`. Destruction disables a tree, tells
 * it, then takes it apart; `_leaving` marks what can no longer be moved or added to.
 */
#include "Engine/Scene/SceneObject.h"

#include "Engine/Core/Suggestions.h"
#include "Engine/Scene/Scene.h"

#include <fmt/core.h>

#include <algorithm>
#include <stdexcept>

namespace Engine {
namespace {

int lastInstanceId = 0;

Vector3 Divided(Vector3 vector, Vector3 scale)
{
    for (int axis = 0; axis < 3; ++axis)
        vector[axis] = scale[axis] == 0 ? 0 : vector[axis] / scale[axis];
    return vector;
}

} // namespace

/// The components that a change concerns. They are gathered first and told afterwards, because a hook may change the
/// tree in any way. Nested changes share one stack, so that showing and hiding allocates nothing.
class SceneObject::Affected {
public:
    Affected() = default;
    Affected(const Affected&) = delete;
    // Cuts the shared stack back to where this one began, so instances must end in the reverse
    // order of their making, as locals do. A copy would cut it a second time, hence copying is
    // deleted.
    ~Affected() { _stack.resize(_first); }

    // The whole shared stack, not just this part: callers may only append, since entries before
    // `_first` belong to changes still under way further out.
    std::vector<Component*>& List() { return _stack; }

    template <class Tell>
    void ForEach(Tell tell)
    {
        // By index, because a nested change may grow the stack and move its memory. If this part
        // is 0 to 2, a hook's own change begins at 3 and is cut back to 3 before the loop goes on.
        for (size_t i = _first, end = _stack.size(); i < end; ++i)
            tell(*_stack[i]);
    }

    void RunOnRunning(void (Component::*hook)(), const char* name)
    {
        ForEach([&](Component& component) {
            if (component.IsRunning())
                component.Run(hook, name);
        });
    }

private:
    static inline std::vector<Component*> _stack;
    const size_t _first = _stack.size();
};

SceneObject::SceneObject(std::string name) : _instanceId(++lastInstanceId), _name(std::move(name)) {}

SceneObject& SceneObject::CreateLoose(std::string name)
{
    auto memory = Owned<SceneObject>::Adopt(new SceneObject(std::move(name)));
    SceneObject& object = *memory;
    object._memory = std::move(memory);
    return object;
}

SceneObject& SceneObject::Create(std::string name, SceneObject* parent)
{
    SceneObject& home = parent ? *parent : Scene::Current()._root;
    SceneObject& object = CreateLoose(std::move(name));
    // Taken over directly, as a new object has no components yet that would have to be told. If
    // the home is leaving, `Attach` destroys the object at once, and the caller gets a reference
    // to one that has ended.
    object._activeInHierarchy = home._activeInHierarchy;
    object.Attach(home);
    return object;
}

void SceneObject::DestroyChildren()
{
    for (SceneObject* child : std::vector(_children))
        child->Destroy();
}

void SceneObject::BeforeDispose()
{
    // A hook may still take a child elsewhere until that child is told. From then on it is leaving, and stays: it would
    // live on with components that never run again.
    const auto tell = [](const auto& tell, SceneObject& object) -> void {
        for (Component* component : std::vector(object._components))
            component->TellDestroyed();
        for (SceneObject* child : std::vector(object._children))
            if (child->_parent == &object && !std::exchange(child->_leaving, true))
                tell(tell, *child);
    };

    // Else a parent is being destroyed, and does this for its whole tree.
    if (!std::exchange(_leaving, true)) {
        // With `_leaving` set, `SpreadActivity` works out false for the object and so for what is
        // below it. The tree is thus disabled before the first component is told that it is
        // destroyed.
        RefreshActivity();
        tell(tell, *this);
    }
    EndTree();
}

void SceneObject::EndTree()
{
    // Components first: their coroutines unwind while the children are still there.
    for (Component* component : std::exchange(_components, {}))
        component->Dispose();
    for (SceneObject* child : std::vector(_children)) {
        if (child->_parent != this) // a hook has taken it elsewhere
            continue;
        child->Dispose();
        child->Detach(); // it may be in the middle of its own end, which outlasts this one
    }
    Detach();
    _memory.Reset();
}

std::string SceneObject::Path() const
{
    return Parent() ? Parent()->Path() + "/" + _name : _name;
}

void SceneObject::SetActive(bool active)
{
    if (std::exchange(_active, active) == active)
        return;
    RefreshActivity();
    if (_parent)
        _parent->TellChildrenChanged();
}

void SceneObject::RefreshActivity()
{
    Affected affected;
    SpreadActivity(affected.List());
    // Two passes, so that the gathered components are created before the first of them is enabled,
    // and a hook that runs on enabling finds the others created.
    affected.ForEach([](Component& component) { component.CreateIfActive(); });
    affected.ForEach([](Component& component) { component.StartOrStop(); });
}

void SceneObject::SpreadActivity(std::vector<Component*>& changed)
{
    const bool active = _active && !_leaving && (!_parent || _parent->_activeInHierarchy);
    // What lies below depends on this value and on switches that have not changed, so an unchanged
    // value ends the walk. Switching on a child of an inactive parent gathers nothing: it was
    // false and stays false.
    if (std::exchange(_activeInHierarchy, active) == active)
        return;
    changed.insert(changed.end(), _components.begin(), _components.end());
    for (SceneObject* child : _children)
        child->SpreadActivity(changed);
}

void SceneObject::TellChildrenChanged()
{
    Affected affected;
    affected.List().insert(affected.List().end(), _components.begin(), _components.end());
    affected.RunOnRunning(&Component::OnChildrenChanged, "OnChildrenChanged");
}

void SceneObject::Attach(SceneObject& parent)
{
    if (parent._leaving) { // what is added to something that has ended ends at once
        Destroy();
        return;
    }
    _parent = &parent;
    parent._children.push_back(this);
    MarkMoved();
    parent.TellChildrenChanged();
}

void SceneObject::Detach()
{
    // The link is cut on both sides before the old parent's hook runs, so the hook sees the new
    // state and may attach the object elsewhere.
    if (SceneObject* parent = std::exchange(_parent, nullptr)) {
        std::erase(parent->_children, this);
        parent->TellChildrenChanged();
    }
}

void SceneObject::SetParent(SceneObject* parent, Keep keep)
{
    SceneObject& home = parent ? *parent : Scene::Current()._root;
    if (&home == _parent || _leaving)
        return;
    // An object is also below itself, so this rejects the object and its descendants alike; either
    // would close the tree into a ring.
    if (home.IsBelow(*this))
        throw std::logic_error(fmt::format("'{}' can't be put below '{}', which is part of it", Path(), home.Path()));

    // Worked out while the old parent still counts. The fields are set without `MarkMoved`, which
    // `Attach` calls later. A world scale of 4 under a home scaled by 2 becomes a local scale of
    // 2.
    if (keep == Keep::WorldPose) {
        const WorldPlace world = World();
        _localPosition = home.InverseTransformPoint(Vector3(world.matrix[3]));
        _localRotation = glm::conjugate(home.Rotation()) * world.rotation;
        _localScale = Divided(world.scale, home.Scale());
    }
    Detach();
    if (_leaving || _parent) // the old parent's hook has destroyed it, or found it another place
        return;
    Attach(home);

    Affected affected;
    // Gathered before the activity is refreshed, so components that those hooks add are not told
    // of a move that came before them. Those that get stopped are skipped.
    Collect(affected.List(), Search::ActiveOnly);
    RefreshActivity();
    affected.RunOnRunning(&Component::OnParentChanged, "OnParentChanged");
}

bool SceneObject::IsBelow(const SceneObject& other) const
{
    return this == &other || (_parent && _parent->IsBelow(other));
}

int SceneObject::SiblingIndex() const
{
    return _parent ? static_cast<int>(std::ranges::find(_parent->_children, this) - _parent->_children.begin()) : 0;
}

void SceneObject::SetSiblingIndex(int index)
{
    if (!_parent)
        return;
    std::vector<SceneObject*>& siblings = _parent->_children;
    std::erase(siblings, this);
    // The object is already out, so the size is that of the others: among three siblings, index 9
    // is clamped to 2, the last place, and -1 to 0.
    siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
    _parent->TellChildrenChanged();
}

SceneObject* SceneObject::FindOrNull(std::string_view path)
{
    const size_t slash = path.find('/');
    const std::string_view name = path.substr(0, slash);

    SceneObject* next = nullptr;
    if (name == ".")
        next = this;
    else if (name == "..")
        next = Parent();
    else if (const auto child = std::ranges::find(_children, name, &SceneObject::_name); child != _children.end())
        next = *child;

    return next && slash != path.npos ? next->FindOrNull(path.substr(slash + 1)) : next;
}

SceneObject& SceneObject::Find(std::string_view path)
{
    if (SceneObject* found = FindOrNull(path))
        return *found;

    const size_t slash = path.rfind('/');
    // If an earlier step is missing too, the inner call throws for that one. For "a/hiden/c" it is
    // "a/hiden", whose parent "a" is found, so the error speaks of 'hiden' and lists the children
    // of "a".
    const SceneObject& parent = slash == path.npos ? *this : Find(path.substr(0, slash));
    const std::string_view name = path.substr(slash + 1);
    std::vector<std::string> names;
    for (const SceneObject* child : parent._children)
        names.push_back(child->_name);
    throw std::runtime_error(fmt::format("'{}' has no child '{}'. {}", parent.Path(), name, Suggest(name, names)));
}

SceneObject* SceneObject::FindDescendantOrNull(std::string_view name)
{
    for (SceneObject* child : _children)
        if (SceneObject* found = child->_name == name ? child : child->FindDescendantOrNull(name))
            return found;
    return nullptr;
}

void SceneObject::SetLocalPosition(Vector3 position)
{
    if (std::exchange(_localPosition, position) != position)
        MarkMoved();
}

void SceneObject::SetLocalRotation(Quaternion rotation)
{
    if (std::exchange(_localRotation, rotation) != rotation)
        MarkMoved();
}

void SceneObject::SetLocalScale(Vector3 scale)
{
    if (std::exchange(_localScale, scale) != scale)
        MarkMoved();
}

void SceneObject::SetLocalPose(const Pose& pose)
{
    SetLocalPosition(pose.position);
    SetLocalRotation(pose.rotation);
}

void SceneObject::SetPosition(Vector3 position)
{
    SetLocalPosition(Parent() ? _parent->InverseTransformPoint(position) : position);
}

void SceneObject::SetRotation(Quaternion rotation)
{
    SetLocalRotation(Parent() ? glm::conjugate(_parent->Rotation()) * rotation : rotation);
}

void SceneObject::SetPose(const Pose& pose)
{
    SetPosition(pose.position);
    SetRotation(pose.rotation);
}

// The parents' transforms are undone first, from the top down, then this object's position,
// rotation and scale. The conjugate is the inverse as long as the rotation has unit length.
Vector3 SceneObject::InverseTransformPoint(Vector3 world) const
{
    const Vector3 inParent = Parent() ? _parent->InverseTransformPoint(world) : world;
    return Divided(glm::conjugate(_localRotation) * (inParent - _localPosition), _localScale);
}

void SceneObject::WorkOutWorld() const
{
    const glm::mat3 axes = glm::mat3_cast(_localRotation);
    const Matrix local(Vector4(axes[0] * _localScale.x, 0), Vector4(axes[1] * _localScale.y, 0),
                       Vector4(axes[2] * _localScale.z, 0), Vector4(_localPosition, 1));
    if (Parent()) {
        const WorldPlace& parent = _parent->World();
        _world = {parent.matrix * local, parent.rotation * _localRotation, parent.scale * _localScale};
    } else {
        _world = {local, _localRotation, _localScale};
    }
    _moved = false;
}

// Below an object that is marked, all are: asking for the place of one asks for those of its parents.
void SceneObject::MarkMoved()
{
    // Moves that follow before anyone asks for the place stop here, so `OnMoved` comes once for
    // the lot.
    if (std::exchange(_moved, true))
        return;
    for (SceneObject* child : _children)
        child->MarkMoved();
    for (Component* component : _components)
        if (component->_watchesMoves && component->_running)
            component->OnMoved();
}

Component& SceneObject::AddComponent(Owned<Component> memory)
{
    Component& component = *memory;
    component._object = this;
    component._instanceId = ++lastInstanceId;
    component._memory = std::move(memory);
    if (_leaving) {
        component.Destroy();
        return component;
    }
    _components.push_back(&component);
    component.CreateIfActive();
    component.StartOrStop();
    return component;
}

// The cast yields a `T*` turned into `void*`, so the result must be turned back into that same
// type and no other.
void* SceneObject::FirstHere(Cast cast) const
{
    for (Component* component : _components)
        if (void* match = cast(component))
            return match;
    return nullptr;
}

void* SceneObject::FirstBelow(Cast cast, Search search) const
{
    if (void* match = FirstHere(cast))
        return match;
    // `_active` is the child's own switch, so a search that begins below an inactive parent still
    // finds components.
    for (const SceneObject* child : _children)
        if (child->_active || search == Search::IncludeInactive)
            if (void* match = child->FirstBelow(cast, search))
                return match;
    return nullptr;
}

void* SceneObject::FirstAbove(Cast cast) const
{
    void* match = FirstHere(cast);
    return match || !_parent ? match : _parent->FirstAbove(cast);
}

void* SceneObject::Required(void* component, const std::type_info& type, const char* where) const
{
    if (!component)
        throw std::runtime_error(fmt::format("There is no {} {} '{}'", TypeName(type), where, Path()));
    return component;
}

void SceneObject::Collect(std::vector<Component*>& components, Search search) const
{
    components.insert(components.end(), _components.begin(), _components.end());
    for (const SceneObject* child : _children)
        if (child->_active || search == Search::IncludeInactive)
            child->Collect(components, search);
}

} // namespace Engine
