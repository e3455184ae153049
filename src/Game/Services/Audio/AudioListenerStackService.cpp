/*
 * Moves one listener object to the topmost live target of a stack, every frame and right after
 * each push or pop. The behaviour pushes its object on creation and pops it on destruction.
 */
#include "Game/Services/Audio/AudioListenerStackService.h"

#include "Engine/Audio/AudioListener.h"
#include "Engine/Core/Timers.h"
#include "Engine/Scene/SceneObject.h"

namespace Game {

AudioListenerStackService::AudioListenerStackService() : _listenerObject(SceneObject::Create("AudioListener"))
{
    _listenerObject->AddComponent<AudioListener>();
    _listenerObject->EndWith(*this);
    EveryFrame(*this, [this] { UpdatePosition(); });
}

void AudioListenerStackService::Push(SceneObject& target)
{
    _parentStack.emplace_back(target);
    UpdatePosition();
}

void AudioListenerStackService::Pop(const SceneObject& target)
{
    // A target further down keeps its entry. If it is destroyed there, its reference goes null and
    // UpdatePosition drops it once it comes to the top.
    if (!_parentStack.empty() && _parentStack.back() == &target)
        _parentStack.pop_back();
    UpdatePosition();
}

void AudioListenerStackService::UpdatePosition()
{
    while (!_parentStack.empty() && !_parentStack.back())
        _parentStack.pop_back();
    if (_listenerObject)
        _listenerObject->SetPosition(_parentStack.empty() ? Vector3() : _parentStack.back()->Position());
}

void AudioListenerStackBehaviour::OnCreated()
{
    _service->Push(Object());
}

void AudioListenerStackBehaviour::OnDestroyed()
{
    // The service may have ended before this object does.
    if (_service)
        _service->Pop(Object());
}

} // namespace Game
