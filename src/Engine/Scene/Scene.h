#pragma once

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/System.h"
#include "Engine/Scene/SceneObject.h"

namespace Engine {

/// The tree of all scene objects, which end with it. It updates their components; make it before whatever else listens
/// to the update, so that they come first.
class Scene final : public System<Scene> {
public:
    Scene();

    /// The objects without a parent.
    const std::vector<SceneObject*>& Objects() const { return _root.Children(); }

    /// By its path from the top: "Hud/Counters/Dollar".
    SceneObject* FindOrNull(std::string_view path) const { return _root.FindOrNull(path); }

    template <class T>
    T* FindComponentOrNull(Search search = Search::ActiveOnly) const
    {
        return _root.GetComponentInChildrenOrNull<T>(search);
    }

    template <class T>
    std::vector<T*> FindComponents(Search search = Search::ActiveOnly) const
    {
        return _root.GetComponentsInChildren<T>(search);
    }

private:
    friend class Component;
    friend class SceneObject;

    void RunAt(FramePoint point, Link& turns, void (Component::*hook)(), const char* name);

    /// The parent of the objects that seem to have none.
    SceneObject& _root;
    Link _updates;
    Link _lateUpdates;
};

} // namespace Engine
