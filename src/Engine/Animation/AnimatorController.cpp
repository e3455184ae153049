#include "Engine/Animation/AnimatorController.h"

#include "Engine/Core/Files.h"
#include "Engine/Core/Suggestions.h"
#include "Engine/Records/Json.h"
#include "Engine/Render/Model.h"

#include <fmt/core.h>

#include <sstream>

namespace Engine {
namespace {

/// Checks a controller, and turns the names in it into indexes.
class Resolver {
public:
    explicit Resolver(AnimatorController& controller) : _controller(controller) {}

    void Run()
    {
        for (const auto& [name, kind] : _controller.Parameters)
            _controller.parameters.push_back({name, kind});
        try {
            Resolve(_controller);
            for (AnimatorLayer& layer : _controller.Layers)
                Resolve(layer);
        } catch (const std::exception& error) {
            throw std::runtime_error(fmt::format("{}, {}: {}", _controller.source, _place, error.what()));
        }
    }

private:
    void Resolve(AnimatorLayer& layer)
    {
        _place = "States";
        if (layer.States.empty())
            throw std::runtime_error("A layer needs at least one state");
        for (AnimatorState& state : layer.States) {
            if (layer.FindState(state.Name))
                throw std::runtime_error(fmt::format("Two states are called '{}'", state.Name));
            state.name = state.Name;
        }

        for (AnimatorState& state : layer.States) {
            _place = fmt::format("state '{}'", state.Name);
            Resolve(state);
            Resolve(state.Transitions, layer);
        }
        _place = "AnyState";
        Resolve(layer.AnyState, layer);
    }

    void Resolve(AnimatorState& state)
    {
        if (!state.Blend.empty() && (!state.Clip.empty() || state.BlendBy.empty()))
            throw std::runtime_error("A Blend needs BlendBy, and stands in place of Clip");
        if (!std::ranges::is_sorted(state.Blend, {}, &BlendedClip::At))
            throw std::runtime_error("The clips of a Blend must stand in the order of their values");
        if (state.Speed < 0)
            throw std::runtime_error("Speed can't be negative. Reverse plays a clip backwards.");

        state.clips = state.Clip.empty() ? state.Blend : std::vector<BlendedClip>{{state.Clip}};
        for (BlendedClip& entry : state.clips)
            entry.clip = UseClip(entry.Clip);
        if (!state.BlendBy.empty())
            state.blendBy = ParameterNamed(state.BlendBy);
        if (!state.SpeedBy.empty())
            state.speedBy = ParameterNamed(state.SpeedBy);

        std::ranges::stable_sort(state.Events, {}, &AnimatorEvent::At);
        for (AnimatorEvent& event : state.Events) {
            if (event.At < 0 || event.At > 1)
                throw std::runtime_error(
                    fmt::format("'{}' is at {}, but At is a share from 0 to 1", event.Call, event.At));
            Resolve(event.If);
        }
    }

    void Resolve(std::vector<AnimatorTransition>& transitions, const AnimatorLayer& layer)
    {
        for (AnimatorTransition& transition : transitions) {
            if (transition.If.empty() && !transition.ExitTime)
                throw std::runtime_error(fmt::format("The transition to '{}' needs If or ExitTime", transition.To));
            transition.to = layer.GetState(transition.To);
            Resolve(transition.If);
            transition.hasTrigger = std::ranges::any_of(transition.If, [&](const AnimatorCondition& condition) {
                return _controller.parameters[condition.parameter].kind == AnimatorParameter::Kind::Trigger;
            });
        }
    }

    void Resolve(std::vector<AnimatorCondition>& conditions)
    {
        for (AnimatorCondition& condition : conditions)
            condition.parameter = ParameterNamed(condition.parameterName);
    }

    size_t ParameterNamed(const std::string& name) const
    {
        std::vector<std::string> others;
        for (const auto& parameter : _controller.Parameters) {
            if (parameter.first == name)
                return others.size();
            others.push_back(parameter.first);
        }
        throw std::runtime_error(fmt::format("There is no parameter '{}'. {}", name, Suggest(name, others)));
    }

    size_t UseClip(const std::string& name)
    {
        auto& used = _controller.usedClips;
        for (size_t i = 0; i < used.size(); ++i)
            if (used[i].clip.name == name)
                return i;

        auto& [clip, paths] = used.emplace_back();
        clip.name = name;
        if (const auto authored = _controller.Clips.find(name); authored != _controller.Clips.end())
            for (const auto& [path, keys] : authored->second) {
                clip.tracks.emplace_back(BakeTrack(keys)).node = static_cast<int>(paths.size());
                clip.duration = std::max(clip.duration, keys.empty() ? 0 : keys.back().At);
                paths.push_back(path);
            }
        return used.size() - 1;
    }

    AnimatorController& _controller;
    std::string _place;
};

} // namespace

bool AnimatorCondition::Holds(double value) const
{
    if (test == Test::Less || test == Test::Greater)
        return test == Test::Less ? value < operand : value > operand;
    return (value == operand) == (test == Test::Equal);
}

AnimatorCondition StoredForm<AnimatorCondition>::Read(const std::string& text)
{
    using enum AnimatorCondition::Test;
    if (text.find_first_of(" <>=") == std::string::npos)
        return text.starts_with('!') ? AnimatorCondition{text.substr(1), Equal} : AnimatorCondition{text, NotEqual};

    AnimatorCondition condition;
    std::istringstream words(text);
    std::string sign;
    if (words >> condition.parameterName >> sign >> condition.operand && words.eof())
        for (const auto& [written, test] : {std::pair{"==", Equal}, {"!=", NotEqual}, {"<", Less}, {">", Greater}})
            if (sign == written) {
                condition.test = test;
                return condition;
            }
    throw std::runtime_error(
        fmt::format("'{}' is no condition. Write 'Name', '!Name', or 'Name > 1' with <, >, == or !=.", text));
}

std::optional<size_t> AnimatorLayer::FindState(const NameHash& name) const
{
    for (size_t i = 0; i < States.size(); ++i)
        if (States[i].name == name)
            return i;
    return std::nullopt;
}

size_t AnimatorLayer::GetState(const NameHash& name) const
{
    if (const auto found = FindState(name))
        return *found;
    std::vector<std::string> names;
    for (const AnimatorState& state : States)
        names.push_back(state.Name);
    throw std::runtime_error(fmt::format("There is no state '{}'. {}", name.Text(), Suggest(name.Text(), names)));
}

std::shared_ptr<const AnimatorController> AnimatorController::Load(const std::string& path)
{
    auto controller = std::make_shared<AnimatorController>(
        FromJson<AnimatorController>(Content::Read(path), path, ReadSettings::Authored()));
    controller->source = path;
    Resolver(*controller).Run();
    return controller;
}

std::shared_ptr<const AnimatorController> AnimatorController::ForClipsOf(const Model* model,
                                                                         const std::string& firstClip, bool loop)
{
    auto controller = std::make_shared<AnimatorController>();
    controller->source = "its own _clip";
    controller->States.push_back({.Name = firstClip.empty() ? "AtRest" : firstClip, .Clip = firstClip, .Loop = loop});
    if (model)
        for (const ModelClip& clip : model->Clips())
            if (clip.name != firstClip)
                controller->States.push_back({.Name = clip.name, .Clip = clip.name, .Loop = loop});
    Resolver(*controller).Run();
    return controller;
}

} // namespace Engine
