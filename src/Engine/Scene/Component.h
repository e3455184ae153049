#pragma once

#include "Engine/Core/Owned.h"
#include "Engine/Core/Ref.h"

namespace Engine {

class SceneObject;

/// A behaviour or a property of a scene object. It ends with its object, or when it is destroyed; its subscriptions,
/// tweens and coroutines end with it. An error in a hook goes to the log.
///
/// It is not attached yet in its constructor, and a template fills its members after that: begin in `OnCreated`.
class Component : public BaseDisposable {
public:
    SceneObject& Object() const { return *_object; }

    /// Unique in this run.
    int InstanceId() const { return _instanceId; }

    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);

    /// Between `OnEnabled` and `OnDisabled`: enabled, on an object that is active with all its parents.
    bool IsRunning() const { return _running; }

    /// Takes it off its object.
    void Destroy() { Dispose(); }

protected:
    /// Once, when its object is first active. The whole tree that it came with exists; parents are told first.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    virtual void OnDisabled() {}

    /// If it was created. All that is destroyed with it has been disabled, and its references are not empty yet.
    virtual void OnDestroyed() {}

    /// While it runs: its object was given another parent, or one of the parents was.
    virtual void OnParentChanged() {}

    /// While it runs: its object has gained or lost a child, or their order or which of them are active has changed.
    virtual void OnChildrenChanged() {}

private:
    friend class Scene;
    friend class SceneObject;

    struct Turn : Link {
        explicit Turn(Component& component) : component(component) {}
        Component& component;
    };

    // These three cost nothing unless they are overridden: here they only sign off.

    /// Every frame while it runs, in the order of enabling.
    virtual void Update();
    virtual void LateUpdate();

    /// While it runs: its place in the world has changed since somebody last asked for it. Only take note here; do not
    /// move, make or destroy anything.
    virtual void OnMoved();

    void BeforeDispose() final;
    void CreateIfActive();
    void StartOrStop();
    void TellDestroyed();
    void Run(void (Component::*hook)(), const char* name);

    SceneObject* _object = nullptr;
    Owned<Component> _memory;
    Turn _update{*this};
    Turn _lateUpdate{*this};
    int _instanceId = 0;
    bool _enabled = true;
    bool _created = false;
    bool _running = false;
    bool _leaving = false;
    bool _watchesMoves = true;
};

} // namespace Engine
