/*
 * Leads a component through its life: created once, started and stopped as often as needed, then
 * destroyed. Callers only change a condition such as `_enabled` or `_leaving`, and `StartOrStop`
 * works out whether a hook is due.
 */
#include "Engine/Scene/Component.h"

#include "Engine/Core/Log.h"
#include "Engine/Scene/Scene.h"

namespace Engine {

void Component::SetEnabled(bool enabled)
{
    _enabled = enabled;
    StartOrStop();
}

void Component::Update()
{
    _update.Leave();
}

void Component::LateUpdate()
{
    _lateUpdate.Leave();
}

void Component::OnMoved()
{
    _watchesMoves = false;
}

void Component::BeforeDispose()
{
    // Set first, so that no hook on the way out can start the component again.
    _leaving = true;
    if (!_object)
        return;
    StartOrStop();
    TellDestroyed();
    std::erase(_object->_components, this);
    _memory.Reset();
}

void Component::CreateIfActive()
{
    if (_created || _leaving || !_object->IsActiveInHierarchy())
        return;
    _created = true;
    Run(&Component::OnCreated, "OnCreated");
}

// Compares what is with what should be, so it does the right thing whatever the hooks before it have done.
void Component::StartOrStop()
{
    const bool shouldRun = _created && _enabled && !_leaving && _object->IsActiveInHierarchy();
    // `_running` changes before the hook is called, so a hook that calls `SetEnabled` compares
    // with the new state and does not repeat itself.
    if (std::exchange(_running, shouldRun) == shouldRun)
        return;

    if (shouldRun) {
        Scene& scene = Scene::Current();
        _update.JoinBefore(scene._updates);
        _lateUpdate.JoinBefore(scene._lateUpdates);
        Run(&Component::OnEnabled, "OnEnabled");
    } else {
        _update.Leave();
        _lateUpdate.Leave();
        Run(&Component::OnDisabled, "OnDisabled");
    }
}

void Component::TellDestroyed()
{
    _leaving = true;
    StartOrStop();
    // The flag is cleared first, so `OnDestroyed` runs once even if this is called again.
    if (std::exchange(_created, false))
        Run(&Component::OnDestroyed, "OnDestroyed");
}

void Component::Run(void (Component::*hook)(), const char* name)
{
    try {
        (this->*hook)();
    } catch (...) {
        Log::Failure(fmt::format("{}::{} on '{}'", TypeName(typeid(*this)), name, _object->Path()));
    }
}

} // namespace Engine
