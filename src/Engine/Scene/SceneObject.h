#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scene/Component.h"
#include "Engine/Scene/Layer.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

/// What an object keeps when it gets another parent.
enum class Keep { LocalPose, WorldPose };

/// Which objects below another a search looks at. It always looks at the one where it begins.
enum class Search { ActiveOnly, IncludeInactive };

/// A named place in the scene's tree, with components. It belongs to its parent: hold it by a `Ref`, and tie it to
/// whatever else it should not outlive with `EndWith`.
class SceneObject final : public BaseDisposable {
public:
    /// An empty, active object: the last child of `parent`, or without a parent.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);

    /// Ends it with all its components and children, now: all are disabled, then all are told, then every `Ref` to them
    /// is empty. Their memory lasts until the frame has ended. Harmless the second time; `Dispose` does the same.
    void Destroy() { Dispose(); }
    void DestroyChildren();

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }

    /// The names from the top down to this one: "Hud/Counters/Dollar".
    std::string Path() const;

    /// Unique in this run.
    int InstanceId() const { return _instanceId; }

    Layer GetLayer() const { return _layer; }
    void SetLayer(Layer layer) { _layer = layer; }

    /// Its own switch.
    bool IsActive() const { return _active; }
    bool IsActiveInHierarchy() const { return _activeInHierarchy; }
    void SetActive(bool active);

    // The tree

    /// Null at the top.
    SceneObject* Parent() const { return _parent && _parent->_parent ? _parent : nullptr; }
    void SetParent(SceneObject* parent, Keep keep);

    /// Also true for itself.
    bool IsBelow(const SceneObject& other) const;

    /// A destroyed or moved child leaves this list at once: walk over a copy if the loop does that.
    const std::vector<SceneObject*>& Children() const { return _children; }
    int SiblingIndex() const;
    /// Beyond the end means last.
    void SetSiblingIndex(int index);

    /// By its path from here, active or not: "Panel/CloseButton". ".." is the parent, "." this object.
    SceneObject* FindOrNull(std::string_view path);
    SceneObject& Find(std::string_view path);

    /// The first of that name at any depth below, active or not, in hierarchy order.
    SceneObject* FindDescendantOrNull(std::string_view name);

    // The place, relative to the parent

    Vector3 LocalPosition() const { return _localPosition; }
    Quaternion LocalRotation() const { return _localRotation; }
    Vector3 LocalScale() const { return _localScale; }
    void SetLocalPosition(Vector3 position);
    void SetLocalRotation(Quaternion rotation);
    void SetLocalScale(Vector3 scale);
    void SetLocalPose(const Pose& pose);

    // The place in the world. It is worked out when somebody asks, and kept until the object or a parent moves.

    const Matrix& LocalToWorld() const { return World().matrix; }
    Vector3 Position() const { return Vector3(LocalToWorld()[3]); }
    Quaternion Rotation() const { return World().rotation; }
    Pose GetPose() const { return {Position(), Rotation()}; }
    /// Exact unless a turned object lies below an unevenly scaled one.
    Vector3 Scale() const { return World().scale; }
    Vector3 Forward() const { return Rotation() * Axis::Forward; }
    Vector3 Right() const { return Rotation() * Axis::Right; }

    void SetPosition(Vector3 position);
    void SetRotation(Quaternion rotation);
    void SetPose(const Pose& pose);

    Vector3 TransformPoint(Vector3 local) const { return Vector3(LocalToWorld() * Vector4(local, 1)); }
    /// Zero along an axis that is scaled to nothing.
    Vector3 InverseTransformPoint(Vector3 world) const;

    // Components. `T` may be a class, a base class or an interface. Searches go depth first, in hierarchy order.

    template <class T, class... Args>
    T& AddComponent(Args&&... args)
    {
        return static_cast<T&>(AddComponent(Make<T>(std::forward<Args>(args)...)));
    }

    /// On an active object, it is created and enabled inside the call.
    Component& AddComponent(Owned<Component> component);

    const std::vector<Component*>& Components() const { return _components; }

    template <class T>
    T* GetComponentOrNull() const
    {
        return static_cast<T*>(FirstHere(As<T>));
    }

    template <class T>
    T& GetComponent() const
    {
        return *static_cast<T*>(Required(FirstHere(As<T>), typeid(T), "on"));
    }

    template <class T>
    T* GetComponentInChildrenOrNull(Search search = Search::ActiveOnly) const
    {
        return static_cast<T*>(FirstBelow(As<T>, search));
    }

    template <class T>
    T& GetComponentInChildren(Search search = Search::ActiveOnly) const
    {
        return *static_cast<T*>(Required(FirstBelow(As<T>, search), typeid(T), "on or below"));
    }

    /// On this object, else on the nearest parent that has one.
    template <class T>
    T* GetComponentInParentOrNull() const
    {
        return static_cast<T*>(FirstAbove(As<T>));
    }

    template <class T>
    std::vector<T*> GetComponents() const
    {
        std::vector<T*> all;
        for (Component* component : _components)
            if (T* match = dynamic_cast<T*>(component))
                all.push_back(match);
        return all;
    }

    template <class T>
    std::vector<T*> GetComponentsInChildren(Search search = Search::ActiveOnly) const
    {
        std::vector<Component*> components;
        Collect(components, search);
        std::vector<T*> all;
        for (Component* component : components)
            if (T* match = dynamic_cast<T*>(component))
                all.push_back(match);
        return all;
    }

private:
    friend class Component;
    friend class Scene;
    friend class Template;
    class Affected;

    struct WorldPlace {
        Matrix matrix;
        Quaternion rotation;
        Vector3 scale;
    };

    using Cast = void* (*)(Component*);

    template <class T>
    static void* As(Component* component)
    {
        return dynamic_cast<std::remove_const_t<T>*>(component);
    }

    explicit SceneObject(std::string name);
    static SceneObject& CreateLoose(std::string name);

    void BeforeDispose() override;
    void EndTree();

    void Attach(SceneObject& parent);
    void Detach();
    void RefreshActivity();
    void SpreadActivity(std::vector<Component*>& changed);
    void TellChildrenChanged();

    const WorldPlace& World() const
    {
        if (_moved)
            WorkOutWorld();
        return _world;
    }
    void WorkOutWorld() const;
    void MarkMoved();

    void* FirstHere(Cast cast) const;
    void* FirstBelow(Cast cast, Search search) const;
    void* FirstAbove(Cast cast) const;
    void* Required(void* component, const std::type_info& type, const char* where) const;
    void Collect(std::vector<Component*>& components, Search search) const;

    Vector3 _localPosition;
    Quaternion _localRotation;
    Vector3 _localScale{1};
    mutable bool _moved = true;
    bool _active = true;
    bool _activeInHierarchy = true;
    bool _leaving = false;
    Layer _layer;
    SceneObject* _parent = nullptr;
    std::vector<SceneObject*> _children;
    std::vector<Component*> _components;
    mutable WorldPlace _world;
    int _instanceId;
    std::string _name;
    Owned<SceneObject> _memory;
};

} // namespace Engine
