#include "Engine/Animation/Animator.h"

#include "Engine/Animation/AnimationSystem.h"
#include "Engine/Animation/LayerPlayer.h"
#include "Engine/Core/Log.h"
#include "Engine/Render/Frustum.h"
#include "Engine/Render/ModelView.h"
#include "Engine/Scene/Links.h"

namespace Engine {
namespace {

// Metres. What is just out of view still casts its shadow into it, and the camera moves after the animators.
constexpr float ViewMargin = 2;

// A long advance goes in slices, so that it passes through the states that frames would have passed through.
constexpr float SliceSeconds = 0.05f;
constexpr float MostSlices = 200;

} // namespace

struct Animator::Machine {
    Machine(std::shared_ptr<const AnimatorController> used, SceneObject& object, ModelView* view)
        : controller(std::move(used)), rig(*controller, object, view), parameters(controller->parameters)
    {
        layers.emplace_back(*controller, rig, parameters, rig.JointsBelow(controller->Mask, object));
        for (const AnimatorLayer& layer : controller->Layers)
            layers.emplace_back(layer, rig, parameters, rig.JointsBelow(layer.Mask, object));
    }

    const AnimatorState& StateNamed(const NameHash& name) const
    {
        return controller->States[controller->GetState(name)];
    }

    void ShowPose()
    {
        static Rig::Posture posture; // kept, so that posing allocates nothing
        posture = rig.Rest();
        for (const LayerPlayer& layer : layers)
            layer.Cover(posture);
        rig.Show(posture);
        poseIsStale = false;
    }

    std::shared_ptr<const AnimatorController> controller;
    Rig rig;
    std::vector<AnimatorParameter> parameters;
    std::vector<LayerPlayer> layers;
    bool poseIsStale = true;
};

Animator::Animator() = default;
Animator::Animator(const std::string& controller) : _controller(AnimatorController::Load(controller)) {}
Animator::Animator(std::string clip, bool loop) : _clip(std::move(clip)), _loop(loop) {}
Animator::~Animator() = default;

void Animator::OnEnabled()
{
    AnimationSystem::Current().Add(*this);
}

void Animator::OnDisabled()
{
    _turn.Leave();
    if (!Object().IsActiveInHierarchy())
        Rebind();
}

Animator::Machine& Animator::GetMachine()
{
    if (_machine)
        return *_machine;
    if (!_view) {
        _view = Object().GetComponentInChildrenOrNull<ModelView>(Search::IncludeInactive);
        if (_view)
            _view->OnModelChanged().Subscribe(*this, [this] { FollowModel(); });
    }
    const Model* model = _view ? _view->GetModelOrNull() : nullptr;
    _machine = std::make_unique<Machine>(
        _controller ? _controller : AnimatorController::ForClipsOf(model, _clip, _loop), Object(), _view.Get());
    return *_machine;
}

// The new model carries on where the old one was.
void Animator::FollowModel()
{
    const std::unique_ptr<Machine> old = std::move(_machine);
    if (!old)
        return;
    Machine& machine = GetMachine();
    machine.parameters = old->parameters;
    for (size_t i = 0; i < old->layers.size(); ++i) {
        const AnimatorLayer& layer = i == 0 ? *machine.controller : machine.controller->Layers[i - 1];
        if (const auto state = layer.FindState(old->layers[i].State().name))
            machine.layers[i].Play(layer.States[*state], old->layers[i].NormalizedTime());
    }
}

const std::vector<AnimatorParameter>& Animator::Parameters()
{
    return GetMachine().parameters;
}

NameHash Animator::CurrentState()
{
    return GetMachine().layers.front().State().name;
}

float Animator::NormalizedTime()
{
    return static_cast<float>(GetMachine().layers.front().NormalizedTime());
}

float Animator::StateLength(const NameHash& state)
{
    const Machine& machine = GetMachine();
    return machine.layers.front().LengthOf(machine.StateNamed(state));
}

void Animator::Play(const NameHash& state, float normalizedTime)
{
    Machine& machine = GetMachine();
    machine.layers.front().Play(machine.StateNamed(state), normalizedTime);
    machine.poseIsStale = true;
}

void Animator::Advance(float seconds)
{
    GetMachine().poseIsStale = true;
    Run(seconds * _speed, true);
}

void Animator::Rebind()
{
    if (!_machine)
        return;
    _machine->parameters = _machine->controller->parameters;
    for (LayerPlayer& layer : _machine->layers)
        layer.Reset();
    _machine->poseIsStale = true;
}

std::vector<const ModelClip*> Animator::Clips()
{
    const Machine& machine = GetMachine();
    std::vector<const ModelClip*> clips;
    for (size_t clip = 0; clip < machine.controller->usedClips.size(); ++clip)
        clips.push_back(&machine.rig.Clip(clip));
    return clips;
}

void Animator::Step(float seconds, const Frustum* view)
{
    GetMachine();
    const bool seen = _culling == AnimatorCulling::AlwaysAnimate || IsSeenIn(view);
    if (seen || _culling == AnimatorCulling::SkipPose)
        Run(seconds * _speed, seen);
}

bool Animator::IsSeenIn(const Frustum* view) const
{
    if (!view || !_view)
        return true;
    const Bounds bounds = _view->WorldBounds();
    return view->Touches({bounds.center, bounds.size + 2 * ViewMargin});
}

void Animator::Run(float seconds, bool showPose)
{
    Machine& machine = *_machine;
    std::vector<const AnimatorEvent*> events;
    const float slices = std::min(std::ceil(seconds / SliceSeconds), MostSlices);
    for (int slice = 0; static_cast<float>(slice) < slices; ++slice)
        for (LayerPlayer& layer : machine.layers)
            machine.poseIsStale |= layer.Advance(seconds / slices, events);
    if (showPose && machine.poseIsStale)
        machine.ShowPose();
    if (events.empty())
        return;

    // Events come last, for their receivers may do anything: swap the model, or destroy the object.
    const auto keptAlive = machine.controller;
    for (const AnimatorEvent* event : events) {
        if (Disposed())
            return;
        if (!InvokeCallback(Object(), event->Call, {event->Int, event->Float, event->Text}) &&
            IsFirstWarningAbout(event->Call))
            Log::Warning("{} calls '{}', but no component of '{}' has that callback", keptAlive->source, event->Call,
                         Object().Path());
    }
}

AnimatorParameter* Animator::FindParameterOrWarn(const NameHash& name)
{
    for (AnimatorParameter& parameter : GetMachine().parameters)
        if (parameter.name == name)
            return &parameter;
    if (IsFirstWarningAbout(name))
        Log::Warning("The animator of '{}' ({}) has no parameter '{}'", Object().Path(),
                     _controller ? _controller->source : "no controller", name.Text());
    return nullptr;
}

void Animator::Set(const NameHash& name, double value)
{
    AnimatorParameter* parameter = FindParameterOrWarn(name);
    if (parameter && std::exchange(parameter->value, value) != value)
        for (LayerPlayer& layer : _machine->layers)
            layer.NoteChangedParameters();
}

double Animator::Get(const NameHash& name)
{
    const AnimatorParameter* parameter = FindParameterOrWarn(name);
    return parameter ? parameter->value : 0;
}

bool Animator::IsFirstWarningAbout(const NameHash& name)
{
    if (std::ranges::find(_warnedAbout, name) != _warnedAbout.end())
        return false;
    _warnedAbout.push_back(name);
    return true;
}

} // namespace Engine
