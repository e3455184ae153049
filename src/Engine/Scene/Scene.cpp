/*
 * Creates the hidden root that parents the top-level objects, ties its end to the scene, and runs
 * the listed components' `Update` and `LateUpdate` at their frame points.
 */
#include "Engine/Scene/Scene.h"

namespace Engine {

Scene::Scene() : _root(SceneObject::CreateLoose("Scene"))
{
    _root.EndWith(*this);
    RunAt(FramePoint::Update, _updates, &Component::Update, "Update");
    RunAt(FramePoint::LateUpdate, _lateUpdates, &Component::LateUpdate, "LateUpdate");
}

void Scene::RunAt(FramePoint point, Link& turns, void (Component::*hook)(), const char* name)
{
    FrameLoop::At(point).Subscribe(*this, [&turns, hook, name] {
        VisitMembers<Component::Turn>(turns, [&](Component::Turn& turn) { turn.component.Run(hook, name); });
    });
}

} // namespace Engine
